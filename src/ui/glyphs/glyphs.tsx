import { createContext, use, type FunctionComponent, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';

import type { GlyphWeight } from '../Icon';
import { labelled } from '../labelled';
import { resolveColor, useTheme, type ColorRef } from '../theme';
import {
  DG_NAMES,
  DRAWN,
  measureDrawing,
  type DgName,
  type MeasureName,
  type Paint,
  type Part,
} from './drawings';

export type { DgName } from './drawings';

const Knock = createContext<ColorRef>('canvas');

/** Names the surface under the glyphs inside it, which their cut-outs show. */
export function DgKnock({ color, children }: { color: ColorRef; children: ReactNode }) {
  return <Knock value={color}>{children}</Knock>;
}

type Colors = Record<Paint, string>;

function DrawnPart({ part, colors }: { part: Part; colors: Colors }) {
  // Only what the part sets itself: an undefined attribute would hide the inherited one.
  const paint = {
    ...(part.f && { fill: colors[part.f] }),
    ...(part.s && { stroke: colors[part.s] }),
    ...(part.sw !== undefined && { strokeWidth: part.sw }),
    ...(part.so !== undefined && { strokeOpacity: part.so }),
    ...(part.da && { strokeDasharray: part.da }),
  };
  if (part.p) return <Path d={part.p} {...paint} />;
  if (part.c) {
    const [cx, cy, r] = part.c;
    return <Circle cx={cx} cy={cy} r={r} {...paint} />;
  }
  const [x, y, width, height, radius] = part.r!;
  return <Rect x={x} y={y} width={width} height={height} rx={radius} {...paint} />;
}

interface DgSvgProps {
  name: DgName;
  size: number;
  tint: string;
  knock: string;
  accent: string;
  active: boolean;
  /** Draws a measure glyph from this value instead of its table drawing. */
  value?: number;
}

function DgSvg({ name, size, tint, knock, accent, active, value }: DgSvgProps) {
  const colors: Colors = { c: tint, k: knock, a: accent, n: 'none' };
  const drawing =
    value === undefined
      ? DRAWN[name][active ? 'a' : 'r']
      : measureDrawing(name as MeasureName, value, active);
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={tint}
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {drawing.map((part, i) => (
        <DrawnPart key={i} part={part} colors={colors} />
      ))}
    </Svg>
  );
}

interface GlyphProps {
  size?: number;
  active?: boolean;
  color?: ColorRef;
  /** In right-to-left layouts; "send" and "weight" mirror unless told otherwise. */
  flipRtl?: boolean;
  /** Without a label the glyph is hidden from the screen reader. */
  label?: string;
}

function Glyph({
  name,
  value,
  size = 24,
  active = false,
  color = 'fg',
  flipRtl,
  label,
}: GlyphProps & { name: DgName; value?: number }) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const knock = use(Knock);
  const mirrors = flipRtl ?? (name === 'send' || name === 'weight');
  return (
    <View
      {...labelled('image', label)}
      style={[{ width: size, height: size }, mirrors && isRTL && styles.mirrored]}
    >
      <DgSvg
        name={name}
        size={size}
        tint={resolveColor(c, color)}
        knock={resolveColor(c, knock)}
        accent={c.accent}
        active={active}
        value={value}
      />
    </View>
  );
}

export function Dg(props: GlyphProps & { name: DgName }) {
  return <Glyph {...props} />;
}

/** The height or weight glyph drawn from a value between 0 and 1. */
export function DgMeasure(props: GlyphProps & { name: MeasureName; value: number }) {
  return <Glyph {...props} />;
}

interface IconInputs {
  size?: number | string;
  /** A resolved colour, not a role. */
  color?: string;
  weight?: GlyphWeight;
}

function iconOf(name: DgName): FunctionComponent<IconInputs> {
  function DrawnIcon({ size = 24, color, weight }: IconInputs) {
    const { c } = useTheme();
    const { isRTL } = useI18n();
    const knock = use(Knock);
    const drawing = (
      <DgSvg
        name={name}
        size={typeof size === 'string' ? parseFloat(size) || 24 : size}
        tint={color ?? c.fg}
        knock={resolveColor(c, knock)}
        accent={c.accent}
        active={weight === 'fill'}
      />
    );
    return name === 'weight' && isRTL ? <View style={styles.mirrored}>{drawing}</View> : drawing;
  }
  DrawnIcon.displayName = `Dg.${name}`;
  return DrawnIcon;
}

/** The glyphs as icon components, to stand in the same tables as those of the icon set. */
export const DG = Object.fromEntries(DG_NAMES.map((name) => [name, iconOf(name)])) as Record<
  DgName,
  FunctionComponent<IconInputs>
>;

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
