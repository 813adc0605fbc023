import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Grabber } from '@/ui/controls/Grabber';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { Sheet } from '@/ui/overlay/Sheet';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const CHOICES = ['unsafe', 'profile', 'block', 'hide'] as const;
export type ReportChoice = (typeof CHOICES)[number];

interface ReportMenuProps {
  open: boolean;
  name: string;
  onClose: () => void;
  /** The menu doesn't close itself. */
  onChoose: (choice: ReportChoice) => void;
}

export function ReportMenu({ open, name, onClose, onChoose }: ReportMenuProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <Sheet open={open} onClose={onClose} label={t('j4.card.report')} testID="report-menu">
      <Grabber style={styles.grabber} />
      <View accessibilityRole="menu" accessibilityLabel={t('j4.card.report')}>
        {CHOICES.map((choice) => (
          <PressableScale
            key={choice}
            accessibilityRole="menuitem"
            onPress={() => onChoose(choice)}
            testID={`report-${choice}`}
            style={[styles.row, { borderColor: c.divider }]}
          >
            <SafetyMark tone={choice === 'unsafe' ? 'advice' : 'quiet'} />
            <Txt v="rowLabel" style={styles.label}>
              {t(`j4.report.${choice}`)}
            </Txt>
          </PressableScale>
        ))}
      </View>
      <Txt v="caption" color="fg3">
        {t('j4.report.notTold', { name })}
      </Txt>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  grabber: { alignSelf: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 52, borderBottomWidth: 1 },
  label: { flex: 1 },
});
