import { EyeIcon } from 'phosphor-react-native/src/icons/Eye';
import { QuotesIcon } from 'phosphor-react-native/src/icons/Quotes';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { gameIcon } from '@/games/chat/kit/icons';
import { ArcDraw, arcLengthFrom } from '@/ui/glyphs/ArcDraw';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { D, fadeIn, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

import type { HubGame } from './hub-status';

const SIZE = 96;
/** Two arcs that turn towards each other. */
const ARCS = [
  { d: 'M16 56 A34 34 0 0 1 40 15', length: arcLengthFrom(34, 16, 56, 40, 15) },
  { d: 'M80 40 A34 34 0 0 1 56 81', length: arcLengthFrom(34, 80, 40, 56, 81) },
];

const ICONS: Record<HubGame, GlyphComponent> = {
  glance: EyeIcon,
  said: QuotesIcon,
  tot: gameIcon('this_or_that'),
  xo: gameIcon('xo'),
  bottle: gameIcon('bottle'),
};

export function GameArt({ game, index }: { game: HubGame; index: number }) {
  const { c } = useTheme();
  const rm = useRm();
  const delay = 120 + 40 * index;
  return (
    <Animated.View
      aria-hidden
      entering={fadeIn(rm, { duration: D.slow, delay })}
      style={[styles.tile, { backgroundColor: c.fill }]}
    >
      <View style={StyleSheet.absoluteFill}>
        <Svg width={SIZE} height={SIZE}>
          {ARCS.map((arc) => (
            <ArcDraw key={arc.d} {...arc} delay={delay + D.base} stroke={c.fg3} strokeWidth={2} />
          ))}
        </Svg>
      </View>
      <Icon as={ICONS[game]} size={32} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: { width: SIZE, height: SIZE, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
});
