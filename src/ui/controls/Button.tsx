import { isValidElement, useEffect, useState, type ReactElement, type Ref } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon, type GlyphComponent } from '../Icon';
import { DL } from '../motion';
import { PressableScale, touchSlop } from '../PressableScale';
import { typeRules, useTheme, type ColorRole, type FontWeight, type TypeVariant } from '../theme';
import { Txt } from '../Txt';

import { ArcLoader } from './loaders';

interface Kind {
  fill?: ColorRole;
  pressed?: ColorRole;
  border?: ColorRole;
  label: ColorRole;
}

const kinds = {
  coral: { fill: 'accent', pressed: 'accentPressed', label: 'accentOn' },
  ink: { fill: 'inkButton', label: 'onInkButton' },
  outline: { border: 'outline', label: 'fg' },
  neutral: { fill: 'edge', label: 'fg' },
  brick: { border: 'error', label: 'errorText' },
} satisfies Record<string, Kind>;

export type ButtonKind = keyof typeof kinds;
export type ButtonSize = 52 | 48 | 44 | 36;

interface Size {
  radius: number;
  pad: number;
  glyph: number;
  variant: TypeVariant;
  width: ButtonWidth;
}

type ButtonWidth = 'full' | 'hug' | 'flex';

const sizes: Record<ButtonSize, Size> = {
  52: { radius: 16, pad: 20, glyph: 20, variant: 'button52', width: 'full' },
  48: { radius: 16, pad: 20, glyph: 20, variant: 'button48', width: 'full' },
  44: { radius: 14, pad: 16, glyph: 18, variant: 'button44', width: 'hug' },
  36: { radius: 999, pad: 14, glyph: 16, variant: 'button36', width: 'hug' },
};

const widths: Record<ButtonWidth, ViewStyle> = {
  full: { alignSelf: 'stretch' },
  // Fits its content in a column and keeps to the middle of a row.
  hug: { alignSelf: 'center' },
  flex: { flex: 1 },
};

const sides = { start: 'flex-start', center: 'center', end: 'flex-end' } as const;

export interface ButtonProps {
  label: string;
  onPress: () => void;
  kind?: ButtonKind;
  size?: ButtonSize;
  width?: ButtonWidth;
  align?: keyof typeof sides;
  icon?: ReactElement | GlyphComponent;
  loading?: boolean;
  disabled?: boolean;
  /** Can't be used yet, but keeps its full look. */
  notYet?: boolean;
  /** The compact form within a row. */
  rowAction?: boolean;
  labelSize?: number;
  labelWeight?: FontWeight;
  /** In a bar that has to stay low, whatever the phone's text size. */
  low?: boolean;
  /** Replaces the label colour of the kind. */
  tone?: ColorRole;
  accessibilityHint?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

export function Button({
  label,
  onPress,
  kind = 'coral',
  size = 52,
  width = sizes[size].width,
  align,
  icon,
  loading = false,
  disabled = false,
  notYet = false,
  rowAction = false,
  labelSize,
  labelWeight,
  low = false,
  tone,
  accessibilityHint,
  testID,
  style,
  ref,
}: ButtonProps) {
  const { c } = useTheme();
  const [pressed, setPressed] = useState(false);

  const look: Kind = kinds[kind];
  const { radius, pad, glyph, variant } = sizes[size];
  const small = size === 36 && look.border !== undefined;
  const border = small ? 'edge' : look.border;
  const fill = (pressed && look.pressed) || look.fill;
  const ink = tone ?? look.label;
  const height = small ? 38 : size;
  const idle = disabled || loading || notYet;

  return (
    <PressableScale
      ref={ref}
      accessibilityLabel={label}
      accessibilityHint={accessibilityHint}
      accessibilityState={{ disabled: idle, busy: loading }}
      disabled={idle}
      onPress={onPress}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      hitSlop={touchSlop(height)}
      needsOffscreenAlphaCompositing={disabled}
      testID={testID}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: kind === 'outline' && size === 48 ? 10 : 8,
          minHeight: height,
          paddingVertical: 4,
          paddingHorizontal: rowAction ? 14 : pad,
          borderRadius: rowAction && size === 44 ? 12 : radius,
          backgroundColor: fill && c[fill],
          opacity: disabled ? 0.45 : 1,
        },
        border && { borderWidth: 1, borderColor: c[border] },
        widths[width],
        align && { alignSelf: sides[align] },
        style,
      ]}
    >
      <Lead icon={icon} loading={loading} color={ink} size={glyph} />
      <Txt
        v={kind === 'outline' && size === 48 ? 'button48Outline' : variant}
        size={labelSize ?? (rowAction ? 13 : undefined)}
        weight={labelWeight ?? (rowAction ? 600 : small ? 400 : undefined)}
        color={ink}
        align="center"
        numberOfLines={2}
        maxFontSizeMultiplier={low ? typeRules.tightScale : typeRules.cellScale}
        style={{ flexShrink: 1 }}
      >
        {label}
      </Txt>
    </PressableScale>
  );
}

interface LeadProps {
  icon: ButtonProps['icon'];
  loading: boolean;
  color: ColorRole;
  size: number;
}

function Lead({ icon, loading, color, size }: LeadProps) {
  const { c } = useTheme();
  const slow = useSlow(loading);
  if (!slow && !icon) return null;
  let content = icon;
  if (slow) content = <ArcLoader size={16} color={c[color]} appearAfter={0} />;
  else if (!isValidElement(icon)) content = <Icon as={icon as GlyphComponent} size={size} color={color} />;
  return <View aria-hidden>{content as ReactElement}</View>;
}

/** A quick answer shows no loader and doesn't move the label to make room for one. */
function useSlow(loading: boolean): boolean {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    if (!loading) return;
    const timer = setTimeout(() => setSlow(true), DL.loaderAfter);
    return () => {
      clearTimeout(timer);
      setSlow(false);
    };
  }, [loading]);
  return slow;
}
