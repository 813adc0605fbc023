import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import type { NearbyArea } from '@/core/wire/nearby';
import { hasText } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { lengthToBox, RING_PILL, ringLabels, toBox, type Box } from '../map-model';

interface RingsProps {
  area: NearbyArea;
  map: Box | null | undefined;
  box: Box;
  part: 'circles' | 'pills';
}

/** The member's area and the distance rings around it, or the rings' labels, which lie above the pins. */
export function Rings({ area, map, box, part }: RingsProps) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const { x, y } = toBox(area, map, box);
  const rings = area.rings.map(({ band, r }) => ({ band, r: lengthToBox(r, map, box) }));

  if (part === 'circles')
    return (
      <Svg {...box} aria-hidden style={[StyleSheet.absoluteFill]}>
        <Circle
          cx={x}
          cy={y}
          r={lengthToBox(area.r, map, box)}
          fill={c.fg}
          fillOpacity={dark ? 0.16 : 0.12}
        />
        {rings.map(({ band, r }) => (
          <Circle
            key={band}
            cx={x}
            cy={y}
            r={r}
            fill="none"
            stroke={c.fg2}
            strokeWidth={1.4}
            strokeDasharray="5 6"
            strokeOpacity={0.85}
          />
        ))}
      </Svg>
    );

  const labels = ringLabels(
    { x, y },
    rings.map(({ r }) => r),
    box,
  );
  return labels.map((label, i) => {
    const { band } = rings[i];
    const key = `j4.nearby.ring.${band}`;
    if (!label || !hasText(key)) return null;
    return (
      <View key={band} style={[styles.holder, { left: label.x, top: label.y }]}>
        <View
          testID={`nearby-ring-${band}`}
          style={[styles.pill, { backgroundColor: c.canvas, borderColor: c.edge }]}
        >
          <Txt size={12} lh={18} color="fg2" numberOfLines={1}>
            {t(key)}
          </Txt>
        </View>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  holder: { position: 'absolute', ...RING_PILL, alignItems: 'center', pointerEvents: 'none' },
  pill: {
    height: RING_PILL.height,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: RING_PILL.height / 2,
  },
});
