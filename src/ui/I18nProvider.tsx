import { LocaleProvider } from 'expo-router';
import { useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type EasingFunctionFactory,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { currentLang, useLangValue, usePrefs } from '@/core/prefs';
import type { Lang } from '@/i18n/translate';
import { createI18n, I18nContext } from '@/i18n/use-i18n';
import { takingTurns } from '@/platform/taking-turns';
import { DirRoot } from '@/platform/view/dir-root';

import { D, E } from './motion';
import { useTheme } from './theme';

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Language and direction of everything in it; a switch happens live, behind a short veil. */
export function I18nProvider({ children }: { children: ReactNode }) {
  const lang = useLangValue();
  const { c } = useTheme();
  const [veiled, setVeiled] = useState(false);
  const [inTurn] = useState(takingTurns);
  const opacity = useSharedValue(0);
  const veil = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  // Settles when the fade is cut off as well: the veil takes every touch and must not stay.
  const fade = (to: 0 | 1, easing: EasingFunctionFactory) =>
    new Promise<void>((resolve) => {
      const done = () => resolve();
      const config = { duration: D.fast, easing, reduceMotion: ReduceMotion.Never };
      opacity.set(withTiming(to, config, () => scheduleOnRN(done)));
    });

  // In turn: the language asked for last stays, and none takes the veil off another.
  const switchLanguage = (target: Lang) =>
    inTurn(async () => {
      const { setLang } = usePrefs.getState();
      if (target === currentLang()) return setLang(target);
      setVeiled(true);
      await fade(1, E.leave);
      setLang(target);
      await nextFrame();
      await nextFrame();
      await fade(0, E.turn);
      setVeiled(false);
    });

  const i18n = createI18n(lang, switchLanguage);

  return (
    <I18nContext value={i18n}>
      <LocaleProvider direction={i18n.dir}>
        <DirRoot lang={lang} dir={i18n.dir}>
          {children}
          {veiled && <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: c.canvas }, veil]} />}
        </DirRoot>
      </LocaleProvider>
    </I18nContext>
  );
}
