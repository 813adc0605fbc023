import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import type { Lang } from '@/core/prefs';
import { DotSpring } from '@/ui/DotSpring';
import { Icon } from '@/ui/Icon';
import { D, E, rise, RM_FADE, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import { LangScope } from './LangScope';

/** The same whatever the language of the app. */
const CARDS = {
  fa: {
    name: 'فارسی',
    size: 30,
    meta: 'راست به چپ · تقویم شمسی · تومان',
    bubbles: ['سلام! خوبی؟', 'مرسی، تو چطوری؟'],
    arrow: ArrowLeftIcon,
    delay: 120,
  },
  en: {
    name: 'English',
    size: 28,
    meta: 'Left to right · Gregorian · USD',
    bubbles: ['Hi! How are you?', 'Good, you?'],
    arrow: ArrowRightIcon,
    delay: 160,
  },
} as const;

/** The dot of the phone's own language waits until the cards have come in. */
const DOT_AFTER = 700;

interface LangCardProps {
  lang: Lang;
  /** For the screen reader, in the language of the app. */
  label: string;
  state: 'idle' | 'chosen' | 'other';
  dot: boolean;
  onPress: () => void;
}

/** Introduces a language in that language. */
export function LangCard({ lang, label, state, dot, onPress }: LangCardProps) {
  const { c } = useTheme();
  const rm = useRm();
  const { name, size, meta, bubbles, arrow, delay } = CARDS[lang];
  const chosen = state === 'chosen';
  const opacity = useTiming(state === 'other' ? 0.5 : 1, {
    duration: rm ? RM_FADE : D.base,
    easing: E.move,
  });
  const faded = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  return (
    <Animated.View entering={rise(rm, { delay })}>
      <Animated.View style={faded}>
        <PressableScale
          accessibilityRole="radio"
          accessibilityLabel={label}
          accessibilityState={{ checked: chosen || (state === 'idle' && dot), disabled: state !== 'idle' }}
          disabled={state !== 'idle'}
          onPress={onPress}
          testID={`lang-${lang}`}
          style={[
            styles.card,
            chosen
              ? { backgroundColor: c.selected, borderColor: c.fg, borderWidth: 2 }
              : { backgroundColor: c.raised, borderColor: c.edge, borderWidth: 1, padding: 17 },
          ]}
        >
          <LangScope lang={lang} style={styles.inside}>
            <View style={styles.head}>
              <Txt size={size} lh={size * 1.2} weight={800} style={styles.fill}>
                {name}
              </Txt>
              <Icon as={arrow} size={22} color="fg3" />
            </View>
            <Txt size={12.5} lh={20} color="fg3" numberOfLines={1}>
              {meta}
            </Txt>
            <View style={styles.bubbles}>
              <Bubble text={bubbles[0]} color={c.canvas} style={{ borderBottomEndRadius: 4 }} />
              <Bubble
                text={bubbles[1]}
                color={chosen ? c.raised : c.selected}
                style={{ borderBottomStartRadius: 4 }}
              />
            </View>
          </LangScope>
        </PressableScale>
      </Animated.View>
      {dot && (
        <View style={[styles.pad, { backgroundColor: c.canvas }]}>
          <DotSpring key={state} size={18} color={c.accent} delay={state === 'idle' ? DOT_AFTER : 0} />
        </View>
      )}
    </Animated.View>
  );
}

function Bubble({ text, color, style }: { text: string; color: string; style: object }) {
  return (
    <View style={[styles.bubble, { backgroundColor: color }, style]}>
      <Txt size={12.5} lh={20} numberOfLines={1}>
        {text}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 142, padding: 16, borderRadius: 26 },
  inside: { minHeight: 108 },
  head: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  bubbles: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 'auto' },
  bubble: { minHeight: 28, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 14, flexShrink: 1 },
  pad: {
    position: 'absolute',
    top: -13,
    start: 12,
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
