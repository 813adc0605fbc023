import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import type { TypeChoice } from './text-style';
import { text, useTheme, type ColorRef } from './theme';
import { Txt } from './Txt';

/** Width of a Persian digit's cell as a share of the size: the widest digits just fit. */
const CELL = 0.6;

interface TickingProps extends Omit<TypeChoice, 'tabular'> {
  /** Digits and the signs between them. */
  children: string;
  color?: ColorRef;
  testID?: string;
}

/**
 * A number that changes before the eye, as a clock does, and keeps its width. The typeface's own Persian digits
 * of one width stand far apart, and letter spacing has no effect on that script: each gets a cell instead.
 */
export function Ticking({ children, testID, ...look }: TickingProps) {
  const { lang } = useI18n();
  const { fontScale } = useTheme();
  if (lang !== 'fa') {
    return (
      <Txt {...look} tabular align="center" testID={testID}>
        {children}
      </Txt>
    );
  }
  const size = (look.size ?? text[look.v ?? 'body'].size) * Math.min(2, fontScale);
  return (
    <View
      accessible
      accessibilityLabel={children}
      testID={testID}
      style={{ flexDirection: 'row-reverse', justifyContent: 'center' }}
    >
      {[...children].map((sign, place) => (
        <View key={place} style={/[۰-۹]/.test(sign) && { width: size * CELL, alignItems: 'center' }}>
          {/* In a list, so that no mark of direction comes between the digits. */}
          <Txt {...look} align="center" style={/[۰-۹]/.test(sign) && { width: size }}>
            {[sign]}
          </Txt>
        </View>
      ))}
    </View>
  );
}
