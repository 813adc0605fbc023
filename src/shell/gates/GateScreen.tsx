import { useEffect, useEffectEvent, type ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { coverHardwareBack, exitApp } from '@/platform/back-button';
import { EmptyWordmark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { TextLink } from '@/ui/links';
import { D, fadeIn, rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const TITLE_AFTER = 900;
const BODY_AFTER = 960;

interface Action {
  label: string;
  testID: string;
  onPress: () => void;
}

interface GateScreenProps {
  scene: ReactElement;
  title: string;
  body: string;
  primary?: Action;
  link?: Action;
  testID: string;
  /** True when it took the press; else the app closes. */
  onBack?: () => boolean;
}

/** A full-screen stop with an illustration, one way on and nothing beneath. */
export function GateScreen({ scene, title, body, primary, link, testID, onBack }: GateScreenProps) {
  const { c } = useTheme();
  const rm = useRm();
  const { top, bottom } = useSafeAreaInsets();

  const back = useEffectEvent(() => {
    if (!onBack?.()) exitApp();
  });
  useEffect(() => coverHardwareBack(() => back()), []);

  return (
    <View
      testID={testID}
      accessibilityViewIsModal
      aria-modal
      style={[styles.screen, { backgroundColor: c.canvas, paddingTop: top, paddingBottom: bottom }]}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <Animated.View entering={fadeIn(rm)}>
          <EmptyWordmark />
        </Animated.View>
        {scene}
        <Animated.View
          entering={rise(rm, { duration: D.base, delay: rm ? 0 : TITLE_AFTER })}
          style={styles.text}
        >
          <Txt size={20} weight={700} lh={32} align="center" accessibilityRole="header">
            {title}
          </Txt>
        </Animated.View>
        <Animated.View
          entering={rise(rm, { duration: D.base, delay: rm ? 0 : BODY_AFTER })}
          style={styles.text}
        >
          <Txt size={14} lh={26} color="fg2" align="center">
            {body}
          </Txt>
        </Animated.View>
        {primary && (
          <View style={styles.primary}>
            <Button {...primary} />
          </View>
        )}
        {link && <TextLink {...link} />}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    paddingHorizontal: 32,
    paddingVertical: 16,
  },
  text: { alignSelf: 'stretch' },
  primary: { alignSelf: 'stretch', marginTop: 6 },
});
