import { ArrowsLeftRightIcon } from 'phosphor-react-native/src/icons/ArrowsLeftRight';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useMemberQuery } from '@/core/member-query';
import type { TotAnswers } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { Icon } from '@/ui/Icon';
import { fadeIn, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { totRecord } from './play-api';
import { totBothLine, totChip, totChoices } from './tot';

/** The this-or-that answers that the member shares with a person. */
export function TotBothRow({ shared }: { shared: string[] }) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const rm = useRm();
  const { data } = useMemberQuery({ ...totRecord.query, enabled: shared.length > 0 });
  const line = data && totBothLine(lang, shared, data.answers);
  if (!line) return null;
  return (
    <Animated.View
      entering={fadeIn(rm, { delay: 200 })}
      testID="j8-tot-both"
      style={[styles.row, styles.both, { backgroundColor: c.fill }]}
    >
      <Icon as={ArrowsLeftRightIcon} size={18} />
      <Txt size={13.5} lh={21} style={styles.line}>
        {line}
      </Txt>
    </Animated.View>
  );
}

/** The member's own answers, on their own card. */
export function TotAnswersRow({ answers }: { answers: TotAnswers | null }) {
  const { lang } = useI18n();
  const chips = totChoices(answers).map((option) => totChip(lang, option));
  if (!chips.length) return null;
  return (
    <View testID="j8-tot-answers" style={styles.row}>
      <Icon as={ArrowsLeftRightIcon} size={16} color="fg2" />
      <Txt size={13} lh={20} weight={500} color="fg2" style={styles.line}>
        {chips.join(' · ')}
      </Txt>
    </View>
  );
}

export function TotAnswersFoot() {
  const { t } = useI18n();
  return (
    <Txt v="caption" color="fg3" align="center" testID="j8-tot-own-foot">
      {t('j8.tot.ownFoot')}
    </Txt>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  both: { minHeight: 43, borderRadius: 14, paddingHorizontal: 12, paddingVertical: 10 },
  line: { flex: 1 },
});
