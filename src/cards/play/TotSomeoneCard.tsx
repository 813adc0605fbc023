import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { GameFace, TotOption } from '@/core/wire/play';
import { goalText } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { IconSelect } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { fadeIn, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { LentBar } from '../ActionBar';
import { faceName } from './face-lines';
import { PlayFrame } from './PlayFrame';
import { totAnswer, totPair } from './tot';
import { TOT_ICONS } from './icons';
import { useLentBar, useTotSomeone } from './use-tot-someone';

interface TotSomeoneCardProps {
  /** After a pass or an interest. */
  onDone: () => void;
  onBar?: (bar: LentBar | null) => void;
}

/** The member answers a question that this person has answered, and then sees whether they agree. */
export function TotSomeoneCard({ onDone, onBar }: TotSomeoneCardProps) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const { card, chosen, reveal, choose } = useTotSomeone();
  const gate = useLentBar(card?.person, onDone, onBar);
  const pair = card && totPair(card.pair);
  if (!pair) return gate;

  const name = card.person.firstName;
  return (
    <PlayFrame top={t('j8.someone.top')} lead={<Someone person={card.person} />} testID="j8-tot-card">
      <View>
        <Txt size={13} lh={20} color="fg3">
          {t('j8.someone.answered', { name })}
        </Txt>
        <Txt v="screenTitleSm" accessibilityRole="header">
          {t(`j8.tot.q.${pair.key}`)}
        </Txt>
      </View>
      <View accessibilityRole="radiogroup" style={styles.options}>
        {pair.options.map((option) => (
          <Option key={option} option={option} chosen={chosen} onPress={() => choose(option)} />
        ))}
      </View>
      <View aria-live="polite" style={styles.foot}>
        {reveal ? (
          <Animated.View entering={fadeIn(rm)} testID="j8-tot-card-reveal">
            <Txt v="answer" align="center">
              {t(reveal.same ? 'j8.someone.same' : 'j8.someone.diff', {
                name,
                answer: totAnswer(lang, reveal.theirs),
              })}
            </Txt>
          </Animated.View>
        ) : (
          <Txt v="caption" color="fg3" align="center">
            {t('j8.someone.foot')}
          </Txt>
        )}
      </View>
      {gate}
    </PlayFrame>
  );
}

function Someone({ person }: { person: GameFace }) {
  const { lang } = useI18n();
  const goal = goalText(lang, 'j4.card.goal', person.goal);
  return (
    <View style={styles.person}>
      <RoundPhoto uri={person.photoUrl} size={48} />
      <View style={styles.shrinks}>
        <View style={styles.name}>
          <Txt size={18} lh={28} weight={700} numberOfLines={1} style={styles.shrinks}>
            {faceName(lang, person)}
          </Txt>
          <VerifiedBadge size={16} />
        </View>
        {goal && (
          <Txt size={13} lh={20} color="fg2">
            {goal}
          </Txt>
        )}
      </View>
    </View>
  );
}

function Option({
  option,
  chosen,
  onPress,
}: {
  option: TotOption;
  chosen: TotOption | null;
  onPress: () => void;
}) {
  const theme = useTheme();
  const { lang } = useI18n();
  const checked = chosen === option;
  const ink = checked ? 'onInkButton' : chosen ? 'fg3' : 'fg';
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked, disabled: !!chosen }}
      disabled={!!chosen}
      onPress={onPress}
      testID={`j8-tot-card-${option}`}
      style={[
        styles.option,
        checked ? flatLook(theme, 'inkButton', 'inkButton') : flatLook(theme, 'canvas', 'edge'),
      ]}
    >
      <IconSelect as={TOT_ICONS[option]} size={28} color={ink} selected={checked} />
      <Txt size={15} lh={24} weight={700} color={ink} align="center">
        {totAnswer(lang, option)}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  options: { flexDirection: 'row', gap: 10 },
  option: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 96,
    padding: 12,
    borderRadius: 18,
  },
  foot: { minHeight: 38, justifyContent: 'center' },
});
