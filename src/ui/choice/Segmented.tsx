import { View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { D, E, useRm } from '../motion';
import { PressableScale } from '../PressableScale';
import { typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';
import { useTiming } from '../use-timing';

import { indexOfValue, pick, type Option } from './options';

const INSET = 4;

interface SegmentedProps<V extends string> {
  options: readonly Option<V>[];
  value: V;
  onChange: (value: V) => void;
  label: string;
  width?: number;
  testID?: string;
}

export function Segmented<V extends string>({
  options,
  value,
  onChange,
  label,
  width = 188,
  testID,
}: SegmentedProps<V>) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const rm = useRm();
  const thumb = (width - 2 * INSET) / options.length;
  const place = useTiming(indexOfValue(options, value), { duration: rm ? 0 : D.base, easing: E.move });
  const animated = useAnimatedStyle(() => ({
    transform: [{ translateX: place.get() * thumb * (isRTL ? -1 : 1) }],
  }));

  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={label}
      testID={testID}
      style={{
        flexDirection: 'row',
        width,
        minHeight: 44,
        padding: INSET,
        borderRadius: 999,
        backgroundColor: c.fill,
      }}
    >
      <Animated.View
        style={[
          {
            position: 'absolute',
            top: INSET,
            bottom: INSET,
            start: INSET,
            width: thumb,
            borderRadius: 999,
            backgroundColor: c.raised,
            pointerEvents: 'none',
          },
          animated,
        ]}
      />
      {options.map((option) => {
        const checked = option.value === value;
        return (
          <PressableScale
            key={option.value}
            accessibilityRole="radio"
            accessibilityState={{ checked }}
            accessibilityLabel={option.label}
            onPress={() => pick(checked, () => onChange(option.value))}
            hitSlop={{ top: INSET, bottom: INSET }}
            style={{ flex: 1, minHeight: 36, alignItems: 'center', justifyContent: 'center' }}
          >
            <Txt
              maxFontSizeMultiplier={typeRules.tightScale}
              size={13}
              lh={20}
              weight={checked ? 700 : 500}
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
