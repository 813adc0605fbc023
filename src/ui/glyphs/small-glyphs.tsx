import Svg, { Circle, Path } from 'react-native-svg';

import type { ElementReaction } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';

import { resolveColor, useTheme, type ColorRef } from '../theme';

interface SmallGlyphProps {
  size?: number;
  color?: ColorRef;
}

const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** Points to the start side. */
export function BackChevron({ size = 24, color = 'fg' }: SmallGlyphProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path
        {...line}
        d={isRTL ? 'M9 5 L16 12 L9 19' : 'M15 5 L8 12 L15 19'}
        stroke={resolveColor(c, color)}
        strokeWidth={1.8}
      />
    </Svg>
  );
}

/** Points to the end side. */
export function RowChevron({ size = 12, color = 'fg3' }: SmallGlyphProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  return (
    <Svg width={size} height={size} viewBox="0 0 12 12">
      <Path
        {...line}
        d={isRTL ? 'M7.5 3 L4.5 6 L7.5 9' : 'M4.5 3 L7.5 6 L4.5 9'}
        stroke={resolveColor(c, color)}
        strokeWidth={1.6}
      />
    </Svg>
  );
}

export function DownChevron({ size = 12, color = 'fg3' }: SmallGlyphProps) {
  const { c } = useTheme();
  return (
    <Svg width={size} height={size} viewBox="0 0 12 12">
      <Path {...line} d="M3 4.5 L6 7.5 L9 4.5" stroke={resolveColor(c, color)} strokeWidth={1.6} />
    </Svg>
  );
}

interface PrivacyGlyphProps {
  width?: number;
  color?: ColorRef;
  dotColor?: ColorRef;
}

/** Two arcs that rise towards each other, with a dot between their feet. */
export function PrivacyGlyph({ width = 22, color = 'fg3', dotColor = color }: PrivacyGlyphProps) {
  const { c } = useTheme();
  return (
    <Svg width={width} height={(width * 20) / 24} viewBox="0 0 24 20">
      <Path
        {...line}
        d="M3.5 16 A9 9 0 0 1 10 6.6 M20.5 16 A9 9 0 0 0 14 6.6"
        stroke={resolveColor(c, color)}
        strokeWidth={1.8}
      />
      <Circle cx={12} cy={14.6} r={2.8} fill={resolveColor(c, dotColor)} />
    </Svg>
  );
}

export function LocationGlyph({
  size = 22,
  color = 'fg2',
  dotColor = 'fg',
}: SmallGlyphProps & { dotColor?: ColorRef }) {
  const { c } = useTheme();
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path {...line} d="M5 16 A9 9 0 0 1 19 16" stroke={resolveColor(c, color)} strokeWidth={1.8} />
      <Circle cx={12} cy={12} r={3} fill={resolveColor(c, dotColor)} />
    </Svg>
  );
}

export function PlayGlyph({ size = 24, color = 'fg' }: SmallGlyphProps) {
  const { c } = useTheme();
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path d="M8 5 L19 12 L8 19 Z" fill={resolveColor(c, color)} />
    </Svg>
  );
}

const reactions: Record<ElementReaction, { arc?: string; dot: { cx: number; cy: number; r: number } }> = {
  noticed: { dot: { cx: 12, cy: 12, r: 3 } },
  curious: { arc: 'M5 16 A8 8 0 0 1 17 7', dot: { cx: 18, cy: 16, r: 2.4 } },
  warm: { arc: 'M5 16 A8 8 0 0 1 19 16', dot: { cx: 12, cy: 12.5, r: 3 } },
  laugh: { arc: 'M5 10 A7 7 0 0 0 19 10', dot: { cx: 12, cy: 6, r: 2.4 } },
  agree: { arc: 'M4 13 A8 8 0 0 0 20 13', dot: { cx: 12, cy: 8, r: 2.4 } },
  thanks: { arc: 'M6 17 A7 7 0 0 1 18 17', dot: { cx: 12, cy: 16, r: 2.4 } },
};

interface ReactionGlyphProps {
  kind: ElementReaction;
  size?: number;
  coralDot?: boolean;
}

export function ReactionGlyph({ kind, size = 22, coralDot = false }: ReactionGlyphProps) {
  const { c } = useTheme();
  // A newer service may know more reactions than this build.
  const { arc, dot } = reactions[kind] ?? reactions.noticed;
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      {arc && <Path {...line} d={arc} stroke={c.fg2} strokeWidth={1.8} />}
      <Circle {...dot} fill={coralDot ? c.accent : c.fg2} />
    </Svg>
  );
}
