import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { labelled } from './labelled';
import { D, E, RM_FADE, useRm } from './motion';
import { resolveColor, useTheme, type ColorRef } from './theme';
import { useTiming } from './use-timing';

export type GlyphWeight = 'regular' | 'bold' | 'fill';

/** Anything that draws one glyph: the app's own set and the outline icon set alike. */
export type GlyphComponent = ComponentType<{ size?: number; color?: string; weight?: GlyphWeight }> & {
  /** Of an outline icon, on a grid of 256 by 256. */
  paths?: Record<GlyphWeight, string>;
};

/** For a sign without a body, which the icon set fills by a box around it: this one fills out in bold. */
export function lineGlyph(Glyph: GlyphComponent): GlyphComponent {
  const LineGlyph: GlyphComponent = ({ weight, ...glyph }) => (
    <Glyph {...glyph} weight={weight === 'fill' ? 'bold' : weight} />
  );
  LineGlyph.paths = Glyph.paths;
  return LineGlyph;
}

interface IconProps {
  as: GlyphComponent;
  size?: number;
  color?: ColorRef;
  weight?: GlyphWeight;
  /** Mirrors the glyph in right-to-left layouts. */
  flipRtl?: boolean;
  /** Without a label the icon is hidden from the screen reader. */
  label?: string;
}

export function Icon({
  as: Glyph,
  size = 24,
  color = 'fg',
  weight = 'regular',
  flipRtl = false,
  label,
}: IconProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  return (
    <View
      {...labelled('image', label)}
      style={[{ width: size, height: size }, flipRtl && isRTL && styles.mirrored]}
    >
      <Glyph size={size} color={resolveColor(c, color)} weight={weight} />
    </View>
  );
}

interface IconSelectProps {
  as: GlyphComponent;
  size?: number;
  color?: ColorRef;
  selected: boolean;
  /** Time to become selected, in ms. */
  duration?: number;
}

/** Turns the regular drawing into the filled one when its control becomes selected. */
export function IconSelect({
  as: Glyph,
  size = 24,
  color = 'fg',
  selected,
  duration = D.base,
}: IconSelectProps) {
  const { c } = useTheme();
  const rm = useRm();
  const progress = useTiming(selected ? 1 : 0, {
    duration: rm ? RM_FADE : selected ? duration : D.retract,
    easing: selected ? E.turn : E.leave,
  });

  const regular = useAnimatedStyle(() => ({ opacity: 1 - progress.get() }));
  const filled = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ rotate: `${rm ? 0 : -90 * (1 - progress.get())}deg` }],
  }));

  const tint = resolveColor(c, color);
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      <Animated.View style={[StyleSheet.absoluteFill, regular]}>
        <Glyph size={size} color={tint} weight="regular" />
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, filled]}>
        <Glyph size={size} color={tint} weight="fill" />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
