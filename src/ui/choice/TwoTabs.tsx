import { View } from 'react-native';

import { PressableScale } from '../PressableScale';
import { typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';

import type { Option } from './options';

interface TwoTabsProps<V extends string> {
  options: readonly Option<V>[];
  value: V;
  onChange: (value: V) => void;
  testID?: string;
}

export function TwoTabs<V extends string>({ options, value, onChange, testID }: TwoTabsProps<V>) {
  const { c } = useTheme();
  return (
    <View
      accessibilityRole="tablist"
      testID={testID}
      style={{
        flexDirection: 'row',
        gap: 4,
        minHeight: 54,
        padding: 4,
        borderRadius: 14,
        borderWidth: 1,
        borderColor: c.edge,
        backgroundColor: c.raised,
      }}
    >
      {options.map((option) => {
        const selected = option.value === value;
        return (
          <PressableScale
            key={option.value}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            onPress={() => onChange(option.value)}
            style={{
              flex: 1,
              minHeight: 44,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: 10,
              backgroundColor: selected ? c.fill : undefined,
            }}
          >
            <Txt
              maxFontSizeMultiplier={typeRules.cellScale}
              size={14}
              lh={22}
              weight={selected ? 700 : 500}
              color={selected ? 'fg' : 'fg3'}
              align="center"
            >
              {option.label}
            </Txt>
          </PressableScale>
        );
      })}
    </View>
  );
}
