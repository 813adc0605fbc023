import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { labelled } from '../labelled';
import { useTheme } from '../theme';

interface VerifiedBadgeProps {
  size?: number;
  /** null = decorative; absent = "Verified". */
  label?: string | null;
  /** The ring's colour on a photo. */
  ring?: string;
  /** The colour of the dot; "error" for a selfie that was refused. */
  tone?: 'verified' | 'error';
}

export function VerifiedBadge({ size = 17, label, ring, tone = 'verified' }: VerifiedBadgeProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const dot = Math.round(size * 0.4);
  return (
    <View
      {...labelled('image', label === undefined ? t('common.verified') : label)}
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: 1.5,
        borderColor: ring ?? c.fg2,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <View style={{ width: dot, height: dot, borderRadius: dot / 2, backgroundColor: c[tone] }} />
    </View>
  );
}
