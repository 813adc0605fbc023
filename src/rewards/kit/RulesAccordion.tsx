import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { Dg } from '@/ui/glyphs/glyphs';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import { TextLink } from '@/ui/links';
import { unfold, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface RulesAccordionProps {
  title: string;
  lines: string[];
  /** The link to everything else there is to ask. */
  more: string;
  onMore: () => void;
  testID?: string;
}

export function RulesAccordion({ title, lines, more, onMore, testID }: RulesAccordionProps) {
  const { c } = useTheme();
  const rm = useRm();
  const [open, setOpen] = useState(false);
  const toggle = () => setOpen(!open);

  return (
    <View>
      <View style={styles.head}>
        <PressableScale
          accessibilityLabel={title}
          accessibilityState={{ expanded: open }}
          onPress={toggle}
          testID={testID}
          style={styles.title}
        >
          <Dg name="info" size={20} color="fg2" />
          <Txt v="rowLabel" style={styles.fill}>
            {title}
          </Txt>
        </PressableScale>
        <TextLink kind="rowAction" label={more} onPress={onMore} />
        {/* The title does the same for the screen reader and the keyboard. */}
        <PressableScale aria-hidden focusable={false} hitSlop={8} onPress={toggle} style={styles.caret}>
          <View style={open && styles.turned}>
            <DownChevron size={16} />
          </View>
        </PressableScale>
      </View>
      {open && (
        <Animated.View entering={unfold(rm)} style={styles.lines}>
          {lines.map((line) => (
            <View key={line} style={styles.line}>
              <View style={[styles.dot, { backgroundColor: c.fg3 }]} />
              <Txt size={13} lh={22} color="fg2" style={styles.fill}>
                {line}
              </Txt>
            </View>
          ))}
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 46 },
  fill: { flex: 1 },
  caret: { padding: 4 },
  turned: { transform: [{ rotate: '180deg' }] },
  lines: { gap: 8, paddingHorizontal: 4, paddingBottom: 8, transformOrigin: 'top' },
  line: { flexDirection: 'row', gap: 10 },
  dot: { width: 5, height: 5, borderRadius: 2.5, marginTop: 9 },
});
