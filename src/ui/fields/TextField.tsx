import { useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, TextInput, View, type TextInputProps } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { auto, ltr, type Dir } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';

import { PrivacyGlyph } from '../glyphs/small-glyphs';
import { AlertTxt } from '../live';
import { D, E, RM_FADE, useRm } from '../motion';
import { useSeen } from '../sight';
import { fontWeight, typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';
import { useTiming } from '../use-timing';

import { useInputLook } from './input-look';
import { ErrorRing, FIELD_RADIUS } from './rings';

interface TextFieldProps extends Omit<
  TextInputProps,
  'style' | 'value' | 'onChangeText' | 'accessibilityLabel' | 'accessibilityHint'
> {
  label?: string;
  value: string;
  onChangeText: (text: string) => void;
  /** Fixed text in front of the input, such as a calling code. */
  prefix?: string;
  /** Left to right in both languages. */
  ltr?: boolean;
  tabular?: boolean;
  error?: string;
  /** A quiet line under the field while there is no error. */
  reassurance?: string;
  trailing?: ReactNode;
  /** What was typed stands out. */
  strong?: boolean;
  ref?: Ref<TextInput>;
}

/** A labelled field of one line. */
export function TextField({
  label,
  value,
  prefix,
  ltr: leftToRight = false,
  tabular = false,
  error,
  reassurance,
  trailing,
  strong = false,
  placeholder,
  testID,
  onFocus,
  onBlur,
  ref,
  ...input
}: TextFieldProps) {
  const { c, dark, card } = useTheme();
  const i18n = useI18n();
  const dir = leftToRight ? 'ltr' : i18n.dir;
  const look = useInputLook(dir);
  const [focused, setFocused] = useState(false);
  const whole = useSeen(focused || !!error);
  const bold = strong && value !== '';

  return (
    <View ref={whole} style={{ gap: 8 }}>
      {label && (
        <Txt id={testID && `${testID}-label`} size={13} lh={20} weight={500} color="fg2">
          {label}
        </Txt>
      )}
      <View
        style={[
          styles.box,
          { flexDirection: dir === i18n.dir ? 'row' : 'row-reverse' },
          { backgroundColor: c.field, borderColor: c.edge },
          !dark && { boxShadow: card.boxShadow },
        ]}
      >
        <ErrorRing on={!!error} />
        {prefix && (
          <>
            <Txt size={16} lh={26} color="fg2" maxFontSizeMultiplier={typeRules.cellScale}>
              {ltr(prefix)}
            </Txt>
            <View style={{ width: 1, height: 22, backgroundColor: c.edge }} />
          </>
        )}
        <TextInput
          {...look.props}
          {...input}
          ref={ref}
          value={value}
          // It may be in Persian where what is typed runs left to right.
          placeholder={placeholder && auto(placeholder)}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          accessibilityLabel={label}
          accessibilityHint={error}
          testID={testID}
          style={[
            look.style,
            { fontSize: 17, paddingVertical: 14, paddingHorizontal: 0 },
            bold && { fontWeight: fontWeight(900), letterSpacing: 1.5 },
            tabular && { fontVariant: ['tabular-nums'] },
          ]}
        />
        {trailing}
        <View style={[StyleSheet.absoluteFill, styles.underlineClip]}>
          <Underline shown={focused} color={error ? c.error : c.fg} dir={dir} />
        </View>
      </View>
      {error ? (
        <AlertTxt v="hint" style={styles.error}>
          {error}
        </AlertTxt>
      ) : (
        reassurance && (
          <View style={{ flexDirection: 'row', gap: 6 }}>
            <PrivacyGlyph width={16} />
            <Txt size={12.5} lh={20} color="fg3" style={{ flex: 1 }}>
              {reassurance}
            </Txt>
          </View>
        )
      )}
    </View>
  );
}

/** Grows from the side where the text starts. */
function Underline({ shown, color, dir }: { shown: boolean; color: string; dir: Dir }) {
  const rm = useRm();
  const progress = useTiming(shown ? 1 : 0, {
    duration: rm ? RM_FADE : shown ? D.base : D.retract,
    easing: shown ? E.turn : E.leave,
  });
  const animated = useAnimatedStyle(() => ({
    opacity: rm ? progress.get() : 1,
    transform: [{ scaleX: rm ? 1 : progress.get() }],
  }));
  return (
    <Animated.View
      style={[
        styles.underline,
        { backgroundColor: color, transformOrigin: dir === 'rtl' ? 'right' : 'left' },
        animated,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  // As high as the reassurance that it replaces, so that nothing below moves.
  error: { minHeight: 20 },
  box: {
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: FIELD_RADIUS,
  },
  // Only the underline is cut to the corners: the error ring lies over the border, outside of any clip.
  underlineClip: { borderRadius: FIELD_RADIUS - 1, overflow: 'hidden', pointerEvents: 'none' },
  underline: { position: 'absolute', bottom: 0, start: 0, end: 0, height: 2 },
});
