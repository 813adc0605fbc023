import { Dimensions, StyleSheet, Text, TextInput, type TextProps } from 'react-native';

import { IS_DEV } from '../app-info';
import { sim } from '../sim';

interface Drawn {
  render: (props: TextProps, ref: unknown) => unknown;
}

/** Under trial a browser enlarges texts as Android does for a member who has set their phone so. */
export function playTextSize(): void {
  const { fontScale } = sim;
  if (!IS_DEV || !fontScale) return;

  const { get } = Dimensions;
  Dimensions.get = (of) => ({ ...get.call(Dimensions, of), fontScale });
  // Told first: a change of the window's size comes with the browser's own scale.
  Dimensions.addEventListener('change', ({ window }) => (window.fontScale = fontScale));

  for (const element of [Text, TextInput] as unknown as Drawn[]) {
    const { render } = element;
    element.render = (props, ref) => render(enlarged(props, fontScale), ref);
  }
}

function enlarged(props: TextProps, scale: number): TextProps {
  const { allowFontScaling = true, maxFontSizeMultiplier, style } = props;
  if (!allowFontScaling) return props;
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  return {
    ...props,
    style: [
      style,
      fontSize !== undefined && { fontSize: fontSize * Math.min(scale, maxFontSizeMultiplier ?? scale) },
      // Android's lines know no limit.
      lineHeight !== undefined && { lineHeight: lineHeight * scale },
    ],
  };
}
