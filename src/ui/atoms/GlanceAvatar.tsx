import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { ArcDraw } from '../glyphs/ArcDraw';
import { labelled } from '../labelled';
import { RoundPhoto } from '../Photo';
import { useTheme, type ColorRole } from '../theme';

const PHOTOS: Record<number, number> = {
  48: 38,
  50: 40,
  52: 42,
  58: 48,
  62: 52,
  64: 54,
  82: 70,
  84: 72,
  86: 74,
  98: 84,
  108: 96,
  110: 96,
  126: 110,
  128: 116,
  146: 130,
  160: 150,
  166: 150,
  216: 200,
};

/** Diameter of the photo in a box of this size. */
function photoFor(box: number): number {
  const gap = Math.min(8, Math.max(5, Math.round(box * 0.06)));
  return PHOTOS[box] ?? box - 2 * gap;
}

/** Width of the ring round a box of this size. */
function strokeFor(box: number): number {
  return Math.max(1.6, Math.round(box * 0.032 * 10) / 10);
}

const tones = { soft: 'selectedEdgeSoft', fg: 'fg', fg2: 'fg2' } satisfies Record<string, ColorRole>;

interface GlanceAvatarProps {
  /** Side of the square it stands in. */
  box: number;
  source?: string | null;
  tone?: keyof typeof tones;
  animate?: boolean;
  delay?: number;
  /** A dot on the ring for somebody the member has just matched with. */
  newMutual?: boolean | 'ink';
  label?: string;
}

/** A person's face with a quarter ring. The ring keeps its place in both reading directions. */
export function GlanceAvatar({
  box,
  source,
  tone = 'soft',
  animate = true,
  delay = 0,
  newMutual = false,
  label,
}: GlanceAvatarProps) {
  const { c } = useTheme();
  const photo = photoFor(box);
  const stroke = strokeFor(box);
  const mid = box / 2;
  const r = mid - stroke / 2;
  const dot = 0.1655 * box;
  return (
    <View
      {...labelled('image', label)}
      style={{ width: box, height: box, alignItems: 'center', justifyContent: 'center' }}
    >
      <RoundPhoto uri={source} size={photo} />
      <View style={StyleSheet.absoluteFill}>
        <Svg width={box} height={box}>
          <ArcDraw
            d={`M${mid} ${stroke / 2} A${r} ${r} 0 0 1 ${box - stroke / 2} ${mid}`}
            length={(Math.PI * r) / 2}
            delay={delay}
            drawn={!animate}
            stroke={c[tones[tone]]}
            strokeWidth={stroke}
          />
          {newMutual && (
            <Circle cx={dot} cy={dot} r={0.055 * box} fill={newMutual === 'ink' ? c.fg : c.accent} />
          )}
        </Svg>
      </View>
    </View>
  );
}
