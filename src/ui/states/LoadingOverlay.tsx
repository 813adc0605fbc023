import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { ArcLoader } from '../controls/loaders';
import { useReturnFocus } from '../focus-return';
import { D, DL, E } from '../motion';
import { Portal } from '../overlay/portal';
import { ThemeProvider, useTheme } from '../theme';
import { Txt } from '../Txt';

/** Takes every touch while the app waits. The back button still works: the owner decides what it does. */
export function LoadingOverlay({ visible }: { visible: boolean }) {
  // A portal leaves the owner's tree, and with it a scheme that the owner forces.
  const { scheme } = useTheme();
  useReturnFocus(visible);
  return visible ? (
    <Portal modal>
      <ThemeProvider force={scheme}>
        <Cover />
      </ThemeProvider>
    </Portal>
  ) : null;
}

function Cover() {
  const { c } = useTheme();
  const { t } = useI18n();
  const opacity = useSharedValue(0);
  useEffect(() => {
    opacity.set(withDelay(DL.loaderAfter, withTiming(1, { duration: D.base, easing: E.cssEaseOut })));
  }, [opacity]);
  const shown = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  return (
    <Animated.View
      accessibilityViewIsModal
      aria-modal
      style={[StyleSheet.absoluteFill, styles.cover, { backgroundColor: c.loadingOverlay }, shown]}
    >
      <ArcLoader size={52} label={t('common.loading')} appearAfter={0} />
      <Txt v="hint" color="fg2">
        {t('j9.loading')}
      </Txt>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: { alignItems: 'center', justifyContent: 'center', gap: 12 },
});
