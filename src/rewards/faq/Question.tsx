import { CalendarXIcon } from 'phosphor-react-native/src/icons/CalendarX';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { CoinsIcon } from 'phosphor-react-native/src/icons/Coins';
import { HourglassIcon } from 'phosphor-react-native/src/icons/Hourglass';
import { MoneyIcon } from 'phosphor-react-native/src/icons/Money';
import { SunHorizonIcon } from 'phosphor-react-native/src/icons/SunHorizon';
import { TimerIcon } from 'phosphor-react-native/src/icons/Timer';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { FaqKey } from '@/i18n/faq-keys';
import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { layoutAnimation } from '@/ui/layout-animation';
import { D, E, unfold, useRm } from '@/ui/motion';
import { PressableScale, touchSlop } from '@/ui/PressableScale';
import { Hairline } from '@/ui/rows/Hairline';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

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
  const question = t(`j11b.faq.q.${name}`);
  return (
    <View style={styles.row}>
      <PressableScale
        accessibilityLabel={question}
        accessibilityState={{ expanded: open }}
        hitSlop={touchSlop(36)}
        onPress={onToggle}
        testID={`faq-${name}`}
        style={styles.head}
      >
        <QuestionTile key={String(open)} glyph={GLYPHS[name]} open={open} />
        <Txt size={14.5} weight={open ? 700 : 600} style={styles.question}>
          {question}
        </Txt>
        <View style={open && styles.turned}>
          <DownChevron size={14} />
        </View>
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
const UPRIGHT = layoutAnimation(
  { opacity: 0.4, transform: [{ rotate: '-90deg' }] },
  { opacity: 1, transform: [{ rotate: '0deg' }] },
  { easing: E.turn, duration: D.base },
);

function QuestionTile({ glyph, open }: { glyph: GlyphComponent; open: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <Animated.View
      entering={open && !rm ? UPRIGHT : undefined}
      style={[styles.tile, { backgroundColor: open ? c.fg : c.fill }]}
    >
      <Icon as={glyph} size={20} color={open ? 'canvas' : 'fg'} weight={open ? 'fill' : 'regular'} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 10, gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 36 },
  question: { flex: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
  answer: { paddingStart: 48, transformOrigin: 'top' },
  tile: { width: 36, height: 36, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
