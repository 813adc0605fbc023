import { router } from 'expo-router';
import { useDeferredValue } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { AboutChips } from '@/about-me/AboutChips';
import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { promptQuestion } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { LocationGlyph } from '@/ui/glyphs/small-glyphs';
import { fadeIn, rise, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { CardHead } from '../CardHead';
import { PhotoCarousel } from '../PhotoCarousel';
import { TotBothRow } from '../play/tot-rows';
import { PromptCard } from '../PromptCard';
import { VoiceSection } from '../VoiceCard';
import { factsOf } from './facts';

const FACT_DELAYS = [0, 40, 80, 160, 200];

interface PersonDetailsProps {
  person: ProfileCard;
  /** Says that the member has answered this person already. */
  responded: boolean;
  onReport: () => void;
  /** Without it nothing has a sparkle. */
  onInterest?: (element: InterestElement) => void;
}

/** All that a person shows of themselves. */
export function PersonDetails({ person, responded, onReport, onInterest }: PersonDetailsProps) {
  const { t } = useI18n();
  const { id, firstName, photos } = person;
  // The screen opens without waiting for what is mostly below its edge.
  const opened = useDeferredValue(true, false);
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      <CardHead card={person} onReport={onReport} />
      <Facts person={person} />
      <AboutChips about={person.about} variant="details" />
      <TotBothRow shared={person.totShared} />
      {photos.length > 0 && (
        <PhotoCarousel
          photos={photos}
          height={230}
          onOpen={(index) =>
            router.navigate({ pathname: '/viewer', params: { id, i: String(index), from: 'person' } })
          }
          onInterest={onInterest && ((photo) => onInterest({ kind: 'photo', ref: photo.id }))}
          testID="person-photos"
        />
      )}
      {responded && (
        <View testID="person-responded" style={styles.responded}>
          <LocationGlyph size={18} dotColor="fg2" />
          <Txt size={13} lh={20} color="fg2" style={styles.line}>
            {t('j7.glances.responded', { name: firstName })}
          </Txt>
        </View>
      )}
      {opened && <Answers person={person} onInterest={onInterest} />}
    </ScrollView>
  );
}

function Answers({ person, onInterest }: Pick<PersonDetailsProps, 'person' | 'onInterest'>) {
  const { t, lang } = useI18n();
  const rm = useRm();
  return (
    <Animated.View entering={fadeIn(rm)} style={styles.answers}>
      {person.prompts.map(({ key, answer }) => {
        const question = promptQuestion(lang, key);
        return (
          question && (
            <PromptCard
              key={key}
              question={question}
              answer={answer}
              onInterest={onInterest && (() => onInterest({ kind: 'prompt', ref: key }))}
              testID={`person-prompt-${key}`}
            />
          )
        );
      })}
      <VoiceSection
        card={person}
        active
        onInterest={onInterest && (() => onInterest({ kind: 'voice', ref: 'intro' }))}
        testID="person-voice"
      />
      <Txt v="caption" color="fg3" align="center" testID="person-hidden-note" style={styles.note}>
        {t('j4.details.hiddenNote')}
      </Txt>
    </Animated.View>
  );
}

function Facts({ person }: { person: ProfileCard }) {
  const { lang } = useI18n();
  const rm = useRm();
  const facts = factsOf(lang, person);
  const stacked = useLargeText();
  if (!facts.length) return null;
  return (
    <View style={[styles.facts, stacked && styles.stacked]}>
      {facts.map(({ label, value }, i) => (
        <Animated.View
          key={label}
          entering={rise(rm, { delay: FACT_DELAYS[i] })}
          style={!stacked && styles.fact}
        >
          <Card accessible padding={12} gap={0} radius={14} style={styles.tile}>
            <Txt v="caption" color="fg3">
              {label}
            </Txt>
            <Txt size={14} lh={22} weight={500}>
              {value}
            </Txt>
          </Card>
        </Animated.View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingHorizontal: 18, paddingBottom: 24 },
  answers: { gap: 12 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  stacked: { flexDirection: 'column', flexWrap: 'nowrap' },
  fact: { width: '48.8%' },
  tile: { flexGrow: 1 },
  responded: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { flex: 1 },
  note: { marginTop: 4 },
});
