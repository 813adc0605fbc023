import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { TextLink } from '../links';
import { typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';

import { useFadeRise } from './use-fade-rise';

interface StatusStripProps {
  /** Stands before the text, such as a pending ring. */
  lead: ReactNode;
  text: string;
  action?: { label: string; onPress: () => void };
  soft?: boolean;
}

/** One line on how something stands. */
export function StatusStrip({ lead, text, action, soft = false }: StatusStripProps) {
  const { c } = useTheme();
  const enter = useFadeRise();
  return (
    <Animated.View
      accessibilityRole="text"
      style={[
        styles.strip,
        soft
          ? { backgroundColor: c.fill }
          : { backgroundColor: c.raised, borderWidth: 1, borderColor: c.edge },
        enter,
      ]}
    >
      {lead}
      <Txt size={13} lh={22} maxFontSizeMultiplier={typeRules.tightScale} style={styles.text}>
        {text}
      </Txt>
      {action && <TextLink kind="rowAction" {...action} style={styles.action} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 16,
  },
  text: { flex: 1 },
  action: { minWidth: 48 },
});
