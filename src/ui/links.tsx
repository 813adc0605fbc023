import type { ReactNode, Ref } from 'react';
import { Text, type StyleProp, type View, type ViewStyle } from 'react-native';

import { Dg } from './glyphs/glyphs';
import { PressableScale, touchSlop } from './PressableScale';
import { fontWeight, typeRules, useTheme, type ColorRole } from './theme';
import { Txt, type TextAlign } from './Txt';

interface LinkLook {
  height: number;
  padV: number;
  padH: number;
  size: number;
  lh: number;
  weight: number;
  color: ColorRole;
}

const secondary: LinkLook = { height: 42, padV: 10, padH: 12, size: 14, lh: 22, weight: 400, color: 'fg2' };

const looks = {
  secondary,
  underlined: secondary,
  why: { height: 40, padV: 10, padH: 8, size: 13, lh: 20, weight: 400, color: 'fg2' },
  skip: { height: 38, padV: 8, padH: 8, size: 14, lh: 22, weight: 400, color: 'fg2' },
  rowAction: { height: 36, padV: 7, padH: 4, size: 13, lh: 22, weight: 600, color: 'fg' },
  quiet: { height: 36, padV: 8, padH: 8, size: 12.5, lh: 20, weight: 400, color: 'fg3' },
} satisfies Record<string, LinkLook>;

const sides = { start: 'flex-start', center: 'center', end: 'flex-end' } as const;

interface TextLinkProps {
  label: string;
  onPress: () => void;
  kind?: keyof typeof looks;
  align?: TextAlign;
  disabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** A link that stands alone. */
export function TextLink({
  label,
  onPress,
  kind = 'secondary',
  align = 'center',
  disabled = false,
  testID,
  style,
  ref,
}: TextLinkProps) {
  const look = looks[kind];
  return (
    <PressableScale
      ref={ref}
      accessibilityRole="link"
      accessibilityLabel={label}
      onPress={onPress}
      disabled={disabled}
      hitSlop={touchSlop(look.height)}
      testID={testID}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          alignSelf: sides[align],
          // Its text, not its touch area, stands in line with the column.
          marginStart: align === 'start' ? -look.padH : undefined,
          gap: 6,
          minHeight: look.height,
          paddingVertical: look.padV,
          paddingHorizontal: look.padH,
          opacity: disabled ? 0.45 : 1,
        },
        style,
      ]}
    >
      {kind === 'why' && <Dg name="info" size={16} color={look.color} />}
      <Txt
        size={look.size}
        lh={look.lh}
        weight={look.weight}
        color={look.color}
        align={align}
        maxFontSizeMultiplier={kind === 'rowAction' ? typeRules.tightScale : undefined}
        style={[{ flexShrink: 1 }, kind === 'underlined' && { textDecorationLine: 'underline' }]}
      >
        {label}
      </Txt>
    </PressableScale>
  );
}

/** A link within the sentence of a Txt. */
export function InlineLink({ children, onPress }: { children: ReactNode; onPress: () => void }) {
  const { c } = useTheme();
  return (
    <Text
      accessibilityRole="link"
      onPress={onPress}
      suppressHighlighting
      style={{ color: c.fg, fontWeight: fontWeight(700), textDecorationLine: 'underline' }}
    >
      {children}
    </Text>
  );
}
