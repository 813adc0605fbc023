import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { EmptyWordmark } from '@/ui/brand';
import { fadeIn, rise, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';

const TITLE_AFTER = 900;
const BODY_AFTER = 960;

export interface StopMessageProps {
  /** An illustration of 220 by 150 points. */
  scene: ReactElement;
  title: string;
  body: string;
}

/** Says why the road ends here. The words wait until the illustration has been seen. */
export function StopMessage({ scene, title, body }: StopMessageProps) {
  const { lang } = useI18n();
  const rm = useRm();
  return (
    <View style={styles.column}>
      <Animated.View entering={fadeIn(rm)}>
        <EmptyWordmark />
      </Animated.View>
      {scene}
      <Animated.View entering={rise(rm, { delay: TITLE_AFTER })} style={styles.text}>
        <Txt v="stateTitle" align="center" accessibilityRole="header">
          {title}
        </Txt>
      </Animated.View>
      <Animated.View entering={rise(rm, { delay: BODY_AFTER })} style={styles.text}>
        <Txt size={14} lh={lang === 'fa' ? 25.9 : 22.4} color="fg2" align="center">
          {body}
        </Txt>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', alignItems: 'center', gap: 14 },
  text: { alignSelf: 'stretch' },
});
