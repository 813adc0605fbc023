import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { DL, rise, useRm } from '../motion';
import { Txt, type TxtProps } from '../Txt';

interface CountRiseProps extends Pick<
  TxtProps,
  | 'v'
  | 'color'
  | 'align'
  | 'size'
  | 'lh'
  | 'weight'
  | 'style'
  | 'accessibilityLabel'
  | 'maxFontSizeMultiplier'
> {
  value: number;
  delay?: number;
}

/** A number that rises into place whenever it changes. */
export function CountRise({ value, delay = 0, v = 'balance', ...text }: CountRiseProps) {
  const { num } = useI18n();
  const rm = useRm();
  return (
    <Animated.View key={value} entering={rise(rm, { ...DL.count, delay })}>
      <Txt {...text} v={v} tabular>
        {num(value)}
      </Txt>
    </Animated.View>
  );
}
