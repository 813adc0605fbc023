import { CalendarXIcon } from 'phosphor-react-native/src/icons/CalendarX';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { CoinsIcon } from 'phosphor-react-native/src/icons/Coins';
import { HourglassIcon } from 'phosphor-react-native/src/icons/Hourglass';
import { MoneyIcon } from 'phosphor-react-native/src/icons/Money';
import { SunHorizonIcon } from 'phosphor-react-native/src/icons/SunHorizon';
import { TimerIcon } from 'phosphor-react-native/src/icons/Timer';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import type { FaqKey } from '@/i18n/faq-keys';
import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { D, E, unfold, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { Hairline } from '@/ui/rows/Hairline';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

const GLYPHS: Record<FaqKey, GlyphComponent> = {
  what_for: CoinsIcon,
  not_counted: HourglassIcon,
  two_minutes: TimerIcon,
  skip_day: SunHorizonIcon,
  not_locked: ClockIcon,
  expire: CalendarXIcon,
  cash: MoneyIcon,
  privacy: DG['eye-off'],
};

interface QuestionProps {
  name: FaqKey;
  answer: string;
  open: boolean;
  onToggle: () => void;
}

export function Question({ name, answer, open, onToggle }: QuestionProps) {
  const { t } = useI18n();
  const rm = useRm();
  const turn = useTiming(open ? 1 : 0, { duration: rm ? 0 : D.base, easing: E.turn });
  const caret = useAnimatedStyle(() => ({ transform: [{ rotate: `${180 * turn.get()}deg` }] }));
  const question = t(`j11b.faq.q.${name}`);
  return (
    <View style={styles.row}>
      <PressableScale
        accessibilityLabel={question}
        accessibilityState={{ expanded: open }}
        onPress={onToggle}
        testID={`faq-${name}`}
        style={styles.head}
      >
        <QuestionTile glyph={GLYPHS[name]} open={open} />
        <Txt size={14.5} weight={open ? 700 : 600} style={styles.question}>
          {question}
        </Txt>
        <Animated.View style={caret}>
          <DownChevron size={14} />
        </Animated.View>
      </PressableScale>
      {open && (
        <Animated.View entering={unfold(rm)} style={styles.answer}>
          <Txt size={14} color="fg2">
            {answer}
          </Txt>
        </Animated.View>
      )}
      <Hairline />
    </View>
  );
}

/** Turns upright as its question opens. */
function QuestionTile({ glyph, open }: { glyph: GlyphComponent; open: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const progress = useTiming(open ? 1 : 0, { duration: open && !rm ? D.base : 0, easing: E.turn });
  const turning = useAnimatedStyle(() => {
    const p = open && !rm ? progress.get() : 1;
    return { opacity: 0.4 + 0.6 * p, transform: [{ rotate: `${-90 * (1 - p)}deg` }] };
  });
  return (
    <Animated.View style={[styles.tile, { backgroundColor: open ? c.fg : c.fill }, turning]}>
      <Icon as={glyph} size={20} color={open ? 'canvas' : 'fg'} weight={open ? 'fill' : 'regular'} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 10, gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 36 },
  question: { flex: 1 },
  answer: { paddingStart: 48, transformOrigin: 'top' },
  tile: { width: 36, height: 36, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
