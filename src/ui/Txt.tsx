import type { ReactNode, Ref } from 'react';
import { Platform, StyleSheet, Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';

import { keepSigns, pinDirection, type Dir } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';

import { enlarged, typeFixes, typeStyle, type TypeChoice } from './text-style';
import { resolveColor, useTheme, type ColorRef } from './theme';

const MOST = 2;

export type TextAlign = 'start' | 'center' | 'end';

export interface TxtProps
  extends Omit<TextProps, 'style' | 'children' | 'maxFontSizeMultiplier'>, TypeChoice {
  /** How far the phone's text size may enlarge this text, which then can't hold another. */
  maxFontSizeMultiplier?: number;
  color?: ColorRef;
  align?: TextAlign;
  /** For a text that runs in its own direction; `align` still goes by the interface. */
  writing?: Dir;
  style?: StyleProp<TextStyle>;
  children?: ReactNode;
  ref?: Ref<Text>;
}

/** Every text of the app. */
export function Txt({
  v,
  size,
  lh,
  weight,
  tabular,
  color = 'fg',
  align = 'start',
  writing,
  maxFontSizeMultiplier: most = MOST,
  style,
  children,
  ...rest
}: TxtProps) {
  const { c, fontScale } = useTheme();
  const { lang, dir } = useI18n();
  const runs = writing ?? dir;
  const type = typeStyle({ v, size, lh, weight, tabular }, lang);
  // Android limits the letters but not their lines, so a text that may grow less is enlarged here.
  const own = most < MOST;
  return (
    <Text
      allowFontScaling={!own}
      maxFontSizeMultiplier={most}
      textBreakStrategy={align === 'center' ? 'balanced' : undefined}
      accessibilityLabel={androidLabel(children, Platform.OS)}
      {...rest}
      {...(Platform.OS === 'web' ? { dir: runs } : liveRegion(rest['aria-live']))}
      style={[
        styles.base,
        // Balanced, a text of one line would wrap after all.
        align === 'center' && rest.numberOfLines !== 1 && styles.balanced,
        own ? enlarged(type, Math.min(most, fontScale)) : type,
        { color: resolveColor(c, color), textAlign: sideOf(align, dir), writingDirection: runs },
        style,
        typeFixes(StyleSheet.flatten(style), lang),
      ]}
    >
      {typeof children === 'string' ? pinned(children, runs) : children}
    </Text>
  );
}

/** The phone reads "left" as the start side, the browser as the left. */
function sideOf(align: TextAlign, dir: Dir): 'left' | 'right' | 'center' {
  if (align === 'center') return align;
  const mirrored = Platform.OS === 'web' && dir === 'rtl';
  return (align === 'start') !== mirrored ? 'left' : 'right';
}

export function pinned(string: string, dir: Dir): string {
  // Android measures a line of several words a little short and would cut off the last one.
  const room = Platform.OS === 'android' && string.includes(' ') ? '\u200a' : '';
  // No line begins with a dash or a dot between two facts.
  const held = string.replaceAll(/ ([—·]) /g, '\u00a0$1 ');
  // There every line is a paragraph, with a direction of its own.
  const lines = held.split('\n').map((line) => pinDirection(dir === 'rtl' ? keepSigns(line) : line, dir));
  return lines.join('\n') + room;
}

/** The phone's text, unlike its views, knows no aria-live. */
const liveRegion = (live: TextProps['aria-live']): TextProps => ({
  accessibilityLiveRegion: live === 'off' ? 'none' : live,
});

/** The text as it was written: TalkBack would stumble over the marks added for the drawing. */
function androidLabel(children: ReactNode, platform: string): string | undefined {
  return platform === 'android' && typeof children === 'string' ? children : undefined;
}

const styles = StyleSheet.create({
  base: {
    includeFontPadding: false,
    textAlignVertical: 'center',
    // In the browser no word stands alone on the last line, and no underline breaks at Persian dots.
    textWrapStyle: 'pretty',
    textUnderlineOffset: '0.35em',
  } as object,
  // Centred lines are of about the same length; here for the browser, above for the phone.
  balanced: { textWrap: 'balance' } as object,
});
