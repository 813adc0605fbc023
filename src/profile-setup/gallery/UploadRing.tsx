import { View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { onPhoto } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const SIZE = 34;
const RADIUS = 15;
const LENGTH = 2 * Math.PI * RADIUS;

/** How much of a photo is sent, from 0 to 1. */
export function UploadRing({ fraction }: { fraction: number }) {
  const { t } = useI18n();
  const percent = Math.round(Math.min(1, Math.max(0, fraction)) * 100);
  const ring = {
    cx: SIZE / 2,
    cy: SIZE / 2,
    r: RADIUS,
    stroke: onPhoto.mark,
    strokeWidth: 2.5,
    fill: 'none',
  };
  return (
    <View
      accessible
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={{ alignItems: 'center', gap: 4 }}
    >
      <Svg width={SIZE} height={SIZE}>
        <Circle {...ring} strokeOpacity={0.3} />
        <Circle
          {...ring}
          strokeLinecap="round"
          strokeDasharray={[LENGTH, LENGTH]}
          strokeDashoffset={LENGTH * (1 - percent / 100)}
          strokeOpacity={percent ? 1 : 0}
          transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
        />
      </Svg>
      <Txt size={12} weight={700} tabular color={onPhoto.mark} align="center">
        {t('j3.photos.percent', { n: percent })}
      </Txt>
    </View>
  );
}
