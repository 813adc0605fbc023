import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { StyleSheet, View } from 'react-native';

import { MetaItem } from '@/cards/BandLine';
import { MetaLine } from '@/cards/MetaRow';
import { BirthdayPill, BirthdayPillFoot } from '@/cards/play/pills';
import { totAnswered } from '@/cards/play/tot';
import { TotAnswersFoot, TotAnswersRow } from '@/cards/play/tot-rows';
import { usePersonProfile } from '@/core/deck/discover-api';
import type { ProfileCard } from '@/core/wire/discover';
import { NO_PET } from '@/core/wire/profile-options';
import { goalText, monthName, nameIn, useJobLabel, useLabels } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { jobIcon, PETS } from '@/profile-setup/options';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { ValuePill } from '@/ui/atoms/ValuePill';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { ArcLoader } from '@/ui/controls/loaders';
import { DG, DgKnock } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { Photo } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { nameAge } from '../lines';
import { isUnreadable } from '../unreadable';
import { AnswerCard } from './hub-cards';

/** The member's own card, as the service hands it to others. */
export function Preview({ ownId }: { ownId: string }) {
  const { t } = useI18n();
  const card = usePersonProfile(ownId);
  if (isUnreadable(card)) {
    return (
      <View style={styles.waiting}>
        <Txt color="errorText" align="center" accessibilityRole="alert">
          {t('common.errorGeneric')}
        </Txt>
        <TextLink kind="underlined" label={t('common.retry')} onPress={() => void card.refetch()} />
      </View>
    );
  }
  if (card.data) return <CardBody card={card.data} />;
  return (
    <View style={styles.waiting}>
      <ArcLoader size={34} />
    </View>
  );
}

function CardBody({ card }: { card: ProfileCard }) {
  const { lang } = useI18n();
  const labels = useLabels();
  const goal = goalText(lang, 'j3.intent.line', card.goal);
  const interests = card.interestSubs.flatMap((sub) => labels.interest(sub) ?? []);
  const pin = (
    <DgKnock color="inkButton">
      <Icon as={DG.nearby} size={14} weight="fill" color="onInkButton" />
    </DgKnock>
  );

  return (
    <View testID="profile-preview" style={styles.column}>
      <View style={styles.name}>
        <View style={styles.wrap}>
          <Txt v="nameDetail" accessibilityRole="header">
            {nameAge(lang, card.firstName, card.age)}
          </Txt>
          {card.verified && <VerifiedBadge size={18} />}
          {card.birthdayToday && <BirthdayPill delay={200} />}
        </View>
        {goal && (
          <Txt size={14} lh={22} color="fg2">
            {goal}
          </Txt>
        )}
      </View>
      <TotAnswersRow answers={card.totAnswers} />
      <Facts card={card} />
      {card.places.length > 0 && (
        <View style={styles.wrap}>
          {card.places.map((place) => (
            <ValuePill key={place.id} label={nameIn(lang, place)} lead={pin} style={styles.place} />
          ))}
        </View>
      )}
      <Framed uri={card.photos.at(0)?.url ?? null} />
      <Foot card={card} />
      {card.prompts.map(({ key, answer }) => (
        <AnswerCard key={key} question={labels.prompt(key)} answer={answer} />
      ))}
      {card.photos.slice(1).map(({ id, url }) => (
        <Framed key={id} uri={url} />
      ))}
      {interests.length > 0 && (
        <View style={styles.wrap}>
          {interests.map((label) => (
            <ValuePill key={label} kind="outline" label={label} />
          ))}
        </View>
      )}
    </View>
  );
}

function Facts({ card }: { card: ProfileCard }) {
  const { t } = useI18n();
  const labels = useLabels();
  const jobLabel = useJobLabel();
  const { job, relationship } = card;

  const work = job?.key !== 'undisclosed' && jobLabel(job);
  const month = monthName(card);
  const status =
    relationship === 'friendship_first'
      ? t('j3.rel.chip.friendship_first')
      : relationship !== 'undisclosed' && labels.relationship(relationship);
  const kept = card.pets.filter((pet) => !NO_PET.has(pet));
  const pets = kept.flatMap((pet) => PETS.find(({ key }) => key === pet) ?? []);

  return (
    <MetaLine
      animate
      items={[
        job && work ? <MetaItem key="job" icon={jobIcon(job.key)} label={work} /> : null,
        month ? (
          <MetaItem key="born" icon={CalendarBlankIcon} label={t('j3.preview.born', { month })} />
        ) : null,
        status ? <StatusPill key="status" kind="status" label={status} /> : null,
        ...pets.map(({ key, icon }) => <MetaItem key={key} icon={icon} label={t(`j3.pets.${key}`)} />),
      ]}
    />
  );
}

function Framed({ uri }: { uri: string | null }) {
  const { c } = useTheme();
  return (
    <View style={[styles.frame, { backgroundColor: c.well }]}>
      <Photo uri={uri} />
    </View>
  );
}

function Foot({ card }: { card: ProfileCard }) {
  const { t } = useI18n();
  if (card.birthdayToday) return <BirthdayPillFoot />;
  if (totAnswered(card.totAnswers)) return <TotAnswersFoot />;
  return (
    <Txt size={12.5} lh={20} color="fg3" align="center">
      {t('j3.preview.caption')}
    </Txt>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', paddingTop: 32 },
  column: { gap: 10 },
  name: { gap: 4 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  place: { minHeight: 28 },
  frame: { height: 330, borderRadius: 22, overflow: 'hidden' },
});
