import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { ArcLoader } from '../controls/loaders';
import { DotSpring } from '../DotSpring';
import { focusWithKeyboard } from '../keyboard-focus';
import { E, RM_FADE, useRm } from '../motion';
import { PressableScale } from '../PressableScale';
import { useSeen } from '../sight';
import { useTheme } from '../theme';
import { useTiming } from '../use-timing';

import { keepsFocus } from './input-look';
import { OtpBox } from './OtpBox';
import { codeFrom } from './otp-code';

export type OtpStatus = 'idle' | 'verifying' | 'success' | 'error';

export interface OtpInputHandle {
  /** Brings the keyboard back, too, when it was put away. */
  focus: () => void;
  clear: () => void;
}

interface OtpInputProps {
  /** ASCII digits. */
  value: string;
  onChange: (code: string) => void;
  status?: OtpStatus;
  length?: number;
  /** Stands in the boxes in place of the value: a rejected code, until the next digit. */
  shown?: string;
  testID?: string;
  ref?: Ref<OtpInputHandle>;
}

/** Boxes for a one-time code, drawn over one hidden input. */
export function OtpInput({
  value,
  onChange,
  status = 'idle',
  length = 6,
  shown,
  testID,
  ref,
}: OtpInputProps) {
  const { c, dark, card } = useTheme();
  const { t, digits, isRTL } = useI18n();
  const input = useRef<TextInput>(null);
  const refocusing = useRef(false);
  const [focused, setFocused] = useState(false);

  const focus = () => focusWithKeyboard(input.current, () => (refocusing.current = true));
  useImperativeHandle(ref, () => ({ focus, clear: () => onChange('') }));

  const boxes = useSeen(focused);
  const code = shown || value;
  const caret = focused && status === 'idle' ? code.length : -1;
  const answered = status === 'verifying' || status === 'success';

  return (
    <View ref={boxes} style={styles.root}>
      <PressableScale
        {...keepsFocus}
        accessible={false}
        accessibilityRole={undefined}
        tabIndex={-1}
        onPress={focus}
        testID={testID && `${testID}-boxes`}
        style={styles.boxes}
      >
        <Collapsing away={answered}>
          <View
            accessible
            accessibilityLabel={t('common.otpGroup')}
            style={{ flexDirection: isRTL ? 'row-reverse' : 'row', gap: 8 }}
          >
            {Array.from({ length }, (_, i) => (
              <OtpBox
                key={i}
                digit={code[i]}
                active={i === caret}
                error={status === 'error'}
                label={t('common.otpDigit', { n: i + 1, total: length })}
                ground={c.field}
                edge={c.edge}
                ink={c.fg}
                brick={c.error}
                shadow={dark ? undefined : card.boxShadow}
              />
            ))}
          </View>
        </Collapsing>
      </PressableScale>
      {answered && (
        <View style={[StyleSheet.absoluteFill, styles.answer]}>
          {status === 'verifying' ? (
            <ArcLoader size={32} label={t('common.loading')} />
          ) : (
            <View accessible accessibilityLabel={t('common.verified')}>
              <DotSpring size={30} color={c.verified} />
            </View>
          )}
        </View>
      )}
      <TextInput
        ref={input}
        value={value}
        onChangeText={(raw) => {
          const next = codeFrom(raw, length);
          // A letter or a blank must not sweep a rejected code away.
          if (next !== value) onChange(next);
        }}
        onKeyPress={(event) => {
          // The browser's caret would leave the place where it is drawn.
          if (/^(Arrow|Home)/.test(event.nativeEvent.key)) event.preventDefault();
        }}
        onFocus={() => {
          refocusing.current = false;
          setFocused(true);
        }}
        onBlur={() => {
          if (!refocusing.current) setFocused(false);
        }}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        caretHidden
        accessibilityLabel={t('common.otpGroup')}
        accessibilityValue={{ text: digits(value) }}
        testID={testID}
        style={styles.input}
      />
    </View>
  );
}

function Collapsing({ away, children }: { away: boolean; children: ReactNode }) {
  const rm = useRm();
  const collapse = useTiming(away ? 1 : 0, { duration: rm ? RM_FADE : 448, easing: E.move });
  const animated = useAnimatedStyle(() => ({
    opacity: 1 - collapse.get(),
    transform: [{ scale: rm ? 1 : 1 - 0.4 * collapse.get() }],
  }));
  return <Animated.View style={animated}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  root: { alignItems: 'center', justifyContent: 'center', minHeight: 58 },
  // On a narrow phone the boxes give way.
  boxes: { maxWidth: '100%' },
  answer: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  input: { position: 'absolute', bottom: 0, width: 1, height: 1, padding: 0, opacity: 0 },
});
