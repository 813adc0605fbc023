import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { D, E } from '../motion';
import { PressableScale } from '../PressableScale';
import { Hairline } from '../rows/Hairline';
import { typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';

import { indexOfValue, pick, type Option } from './options';
import { hopHeight, useHop } from './use-hop';

const DOT = 6;
const timing = () => ({ duration: D.retract, easing: E.move });

interface UnderlineTabsProps<V extends string> {
  options: readonly (Option<V> & { testID?: string })[];
  value: V;
  onChange: (value: V) => void;
  testID?: string;
}

/** Tabs of equal width; a dot hops to the selected one. */
export function UnderlineTabs<V extends string>({ options, value, onChange, testID }: UnderlineTabsProps<V>) {
  const [width, setWidth] = useState(0);
  return (
    <View
      accessibilityRole="tablist"
      testID={testID}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={{ flexDirection: 'row' }}
    >
      {options.map((option) => {
        const selected = option.value === value;
        return (
          <PressableScale
            key={option.value}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            onPress={() => pick(selected, () => onChange(option.value))}
            testID={option.testID}
            style={styles.tab}
          >
            <Txt
              maxFontSizeMultiplier={typeRules.cellScale}
              size={13.5}
              lh={21}
              weight={selected ? 700 : 500}
              color={selected ? 'fg' : 'fg3'}
              align="center"
            >
              {option.label}
            </Txt>
          </PressableScale>
        );
      })}
      <Hairline />
      {width > 0 && <TabDot index={indexOfValue(options, value)} tabWidth={width / options.length} />}
    </View>
  );
}

function TabDot({ index, tabWidth }: { index: number; tabWidth: number }) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const { from, to, progress } = useHop(index, timing);
  const animated = useAnimatedStyle(() => {
    const p = progress.get();
    const tab = from.get() + (to.get() - from.get()) * p;
    const x = (tab + 0.5) * tabWidth - DOT / 2;
    return { transform: [{ translateX: isRTL ? -x : x }, { translateY: hopHeight(p) }] };
  });
  return (
    <Animated.View
      style={[
        {
          position: 'absolute',
          bottom: 4,
          start: 0,
          width: DOT,
          height: DOT,
          borderRadius: DOT / 2,
          backgroundColor: c.fg,
          pointerEvents: 'none',
        },
        animated,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  // The padding keeps large text off the dot.
  tab: { flex: 1, minHeight: 44, paddingVertical: 11, alignItems: 'center', justifyContent: 'center' },
});
