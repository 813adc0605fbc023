import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { labelled } from '@/ui/labelled';
import { useTheme } from '@/ui/theme';

export type DeliveryStatus = 'sending' | 'sent' | 'read';

interface StatusDotProps {
  status: DeliveryStatus;
  color: string;
  style?: StyleProp<ViewStyle>;
}

export function StatusDot({ status, color, style }: StatusDotProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const looks = {
    sending: { borderWidth: 1, borderColor: color },
    sent: { backgroundColor: color },
    read: { backgroundColor: c.verified },
  };
  return <View {...labelled('image', t(`j5.status.${status}`))} style={[styles.dot, looks[status], style]} />;
}

const styles = StyleSheet.create({ dot: { width: 6, height: 6, borderRadius: 3 } });
