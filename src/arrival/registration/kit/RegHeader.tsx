import { StyleSheet, View } from 'react-native';

import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { BackButton } from '@/ui/controls/headers';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { NUMBERED_STEPS, STEP_COUNT, stepNumber, type NumberedStep } from '../rules';

export const STEP_LABELS: Record<NumberedStep, TextKey> = {
  phone: 'j1.reg.step.phone',
  code: 'j1.reg.step.code',
  agreements: 'j1.reg.step.agreements',
  birth_date: 'j1.reg.step.birthDate',
  basics: 'j1.reg.step.basics',
};

interface RegHeaderProps {
  step: NumberedStep;
  /** In place of one screen back. */
  onBack?: () => void;
}

/** How far the registration has come. */
export function RegHeader({ step, onBack }: RegHeaderProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const n = stepNumber(step);
  return (
    <View>
      <View style={styles.row}>
        <BackButton onPress={onBack} testID="reg-back" />
        <View
          accessible
          accessibilityRole="progressbar"
          accessibilityLabel={t('j1.reg.stepOf', { n, total: STEP_COUNT })}
          aria-valuemin={0}
          aria-valuemax={STEP_COUNT}
          aria-valuenow={n}
          style={styles.bar}
        >
          {NUMBERED_STEPS.map((numbered, i) => (
            <View key={numbered} style={[styles.segment, { backgroundColor: i < n ? c.fg : c.selected }]} />
          ))}
        </View>
      </View>
      <Txt size={12} lh={20} color="fg2" testID="reg-step">
        {t('j1.reg.stepLine', { n, total: STEP_COUNT, name: t(STEP_LABELS[step]) })}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  bar: { flex: 1, flexDirection: 'row', gap: 4 },
  segment: { flex: 1, height: 4, borderRadius: 2 },
});
