import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { DotSpring } from '@/ui/DotSpring';
import { feedback } from '@/ui/feedback';
import { Dg, type DgName } from '@/ui/glyphs/glyphs';
import { D, E, PRESS, useRm } from '@/ui/motion';
import type { TabKey } from '@/ui/tab-reselect';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export interface TabItem {
  key: TabKey;
  label: string;
  glyph: DgName;
  unread: boolean;
  /** Says what is new; read out in place of the label. */
  unreadLabel?: string;
  testID: string;
}

interface TabBarProps {
  items: TabItem[];
  active: TabKey;
  onSelect: (key: TabKey) => void;
  bottomInset: number;
}

export function TabBar({ items, active, onSelect, bottomInset }: TabBarProps) {
  const { c } = useTheme();
  const [pulse, setPulse] = useState(0);
  const press = (key: TabKey) => {
    if (key === active) setPulse((n) => n + 1);
    else feedback('select');
    onSelect(key);
  };
  return (
    <View
      accessibilityRole="tablist"
      style={[
        styles.bar,
        { backgroundColor: c.canvas, borderTopColor: c.divider, paddingBottom: bottomInset },
      ]}
    >
      {items.map((item) => {
        const on = item.key === active;
        return (
          <TabCell
            key={item.key}
            item={item}
            on={on}
            pulse={on ? pulse : 0}
            onPress={() => press(item.key)}
          />
        );
      })}
    </View>
  );
}

interface TabCellProps {
  item: TabItem;
  on: boolean;
  /** A new value plays the active dot again. */
  pulse: number;
  onPress: () => void;
}

function TabCell({ item, on, pulse, onPress }: TabCellProps) {
  const { c } = useTheme();
  const rm = useRm();
  const scale = useSharedValue(1);
  const shrink = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const { label, glyph, unread, unreadLabel, testID } = item;

  return (
    <Pressable
      accessibilityRole="tab"
      accessibilityState={{ selected: on }}
      aria-selected={on}
      accessibilityLabel={(unread && unreadLabel) || label}
      testID={testID}
      onPress={onPress}
      onPressIn={() => {
        if (!rm) scale.set(withTiming(PRESS.tabScale, { duration: D.instant, easing: E.move }));
      }}
      onPressOut={() => scale.set(rm ? 1 : withTiming(1, { duration: D.fast, easing: E.move }))}
      style={styles.cell}
    >
      <Animated.View style={[styles.content, shrink]}>
        <View>
          <Dg name={glyph} size={26} active={on} color={on ? 'fg' : 'fg3'} />
          {unread && <View style={[styles.unread, { backgroundColor: c.fg, borderColor: c.canvas }]} />}
        </View>
        <Txt
          maxFontSizeMultiplier={typeRules.cellScale}
          size={11.5}
          lh={18}
          weight={on ? 700 : 500}
          color={on ? 'fg' : 'fg3'}
          align="center"
        >
          {label}
        </Txt>
        <DotSpring size={4} color={c.fg} show={on} replay={pulse} />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderTopWidth: 1 },
  cell: { flex: 1, minHeight: 56, paddingVertical: 2, alignItems: 'center', justifyContent: 'center' },
  content: { alignItems: 'center', gap: 2 },
  unread: {
    position: 'absolute',
    top: -1,
    end: -3,
    width: 13,
    height: 13,
    borderRadius: 6.5,
    borderWidth: 2,
  },
});
