import type { ViewStyle } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { layoutAnimation } from '../layout-animation';
import { D, E, fadeIn, rise } from '../motion';
import { useTheme } from '../theme';

const SIDES = {
  ltr: { mine: 'flex-end', theirs: 'flex-start' },
  rtl: { mine: 'flex-start', theirs: 'flex-end' },
} as const;

/** Own bubbles stand on the right and the other's on the left, in both languages. */
export const useSide = () => SIDES[useI18n().dir];

const TAIL = 4;

/** The tail points outwards in both languages. By start and end: Android swaps left and right corners. */
export function useBubbleCorners(own: boolean): ViewStyle {
  const atEnd = own !== useI18n().isRTL;
  return {
    borderRadius: 14,
    ...(atEnd ? { borderBottomEndRadius: TAIL } : { borderBottomStartRadius: TAIL }),
  };
}

export function useBubbleColors(own: boolean): { bg: string; fg: string; border: string } {
  const { c, dark } = useTheme();
  if (own) return { bg: c.inverse, fg: c.onInverse, border: dark ? c.edge : 'transparent' };
  return { bg: dark ? c.raised : c.well, fg: c.fg, border: 'transparent' };
}

/** Ground, border and corners of a text or a voice note. */
export function useBubbleBox(own: boolean, failed = false): ViewStyle {
  const { c } = useTheme();
  const { bg, border } = useBubbleColors(own);
  const corners = useBubbleCorners(own);
  return {
    ...corners,
    backgroundColor: bg,
    borderWidth: failed ? 1.5 : 1,
    borderColor: failed ? c.error : border,
  };
}

export const receivedEnter = (rm: boolean) => rise(rm, { duration: D.exitShort });

export function sendEnter(rm: boolean) {
  if (rm) return fadeIn(rm);
  return layoutAnimation(
    { opacity: 0.4, transform: [{ translateY: 60 }, { scale: 0.96 }] },
    { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] },
    { easing: E.turn, duration: D.base },
  );
}
