import { Platform, type TextStyle } from 'react-native';

import type { Dir } from '@/i18n/bidi';

import { FONT_FAMILY, fontWeight, typeRules, useTheme } from '../theme';

/** What all text inputs have in common, for a text that runs in `dir`. */
export function useInputLook(dir: Dir) {
  const { c } = useTheme();
  const style: TextStyle = {
    flex: 1,
    // The browser gives an input a width of its own.
    minWidth: 0,
    fontFamily: FONT_FAMILY,
    fontWeight: fontWeight(400),
    color: c.fg,
    textAlign: dir === 'rtl' ? 'right' : 'left',
    writingDirection: dir,
    includeFontPadding: false,
    // Every field shows its focus itself.
    ...(Platform.OS === 'web' && { outlineStyle: 'none' as 'solid' }),
  };
  const props = {
    maxFontSizeMultiplier: typeRules.cellScale,
    placeholderTextColor: c.placeholder,
    cursorColor: c.fg,
    selectionColor: c.selectedEdgeSoft,
    underlineColorAndroid: 'transparent',
    ...(Platform.OS === 'web' && { dir }),
  } as const;
  return { props, style };
}

/** For a control beside an input: a mouse press on it leaves the focus in the input. */
export const keepsFocus =
  Platform.OS === 'web'
    ? { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() }
    : null;
