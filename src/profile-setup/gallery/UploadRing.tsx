import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { ProgressRing } from '@/ui/ProgressRing';
import { onPhoto } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** How much of a photo is sent, from 0 to 1. */
export function UploadRing({ fraction }: { fraction: number }) {
  const { t } = useI18n();
  const percent = Math.round(Math.min(1, Math.max(0, fraction)) * 100);
  return (
    <View
      accessible
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={{ alignItems: 'center', gap: 4 }}
    >
      <ProgressRing size={34} radius={15} width={2.5} share={percent / 100} on="photo" />
      <Txt size={12} weight={700} tabular color={onPhoto.mark} align="center">
        {t('j3.photos.percent', { n: percent })}
      </Txt>
    </View>
  );
}
