import { StyleSheet, View, type ViewStyle } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { BadgeState } from './verification-api';
import { VerificationBadge } from './VerificationBadge';

interface VerificationPillProps {
  state: BadgeState;
  /** In place of the state's own words. */
  label?: string;
  testID?: string;
  style?: ViewStyle;
}

export function VerificationPill({ state, label, testID, style }: VerificationPillProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const text = label ?? t(`j2b.pill.${state}`);
  return (
    <View
      accessible
      accessibilityLabel={text}
      testID={testID}
      style={[styles.pill, { borderColor: c.edge }, style]}
    >
      <VerificationBadge state={state} size={14} />
      <Txt v="pill">{text}</Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    minHeight: 26,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 999,
  },
});
