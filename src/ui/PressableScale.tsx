import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import {
  Platform,
  Pressable,
  View,
  type AccessibilityState,
  type Insets,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';

import { noteTrigger } from './focus-return';
import { PRESS, useRm } from './motion';
import { usePressScale } from './use-press-scale';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export interface PressableScaleProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  /** 0.92, the scale of a pressed tab, is kept; everything else presses to 0.96. */
  scale?: number;
  style?: StyleProp<ViewStyle>;
  hitSlop?: number | Insets;
  /** How long a finger rests before the press shows: in a list it may be about to scroll. */
  pressDelay?: number;
  children?: ReactNode;
  ref?: Ref<View>;
}

/** Touch area above and below a control of this height, so that it can be hit like one of 44. */
export function touchSlop(height: number): Insets | undefined {
  if (height >= 44) return undefined;
  const slop = Math.ceil((44 - height) / 2);
  return { top: slop, bottom: slop };
}

/** The base of nearly every control: shrinks while pressed and knows what was pressed last. */
export function PressableScale({
  scale,
  style,
  onPress,
  onPressIn,
  onPressOut,
  disabled,
  hitSlop = 0,
  pressDelay = 0,
  accessibilityState,
  children,
  ref,
  ...rest
}: PressableScaleProps) {
  const rm = useRm();
  const own = useRef<View>(null);
  useImperativeHandle(ref, () => own.current as View, []);

  const [pressed, scaleTo] = usePressScale();
  const target = scale === PRESS.tabScale ? PRESS.tabScale : PRESS.scale;

  return (
    <AnimatedPressable
      accessibilityRole="button"
      {...ariaState(accessibilityState ?? { disabled: !!disabled })}
      {...rest}
      {...showPressAfter(pressDelay)}
      ref={own}
      disabled={disabled}
      hitSlop={hitSlop}
      onPressIn={(event) => {
        if (!rm) scaleTo(target);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        scaleTo(1);
        onPressOut?.(event);
      }}
      onPress={
        onPress &&
        ((event) => {
          noteTrigger(own);
          onPress(event);
        })
      }
      style={[style, pressed]}
    >
      {Platform.OS === 'web' && hitSlop ? <TouchArea slop={hitSlop} /> : null}
      {children}
    </AnimatedPressable>
  );
}

/** Unless told, the browser waits 50 ms before it shows a press, and the phone doesn't. */
const showPressAfter = (ms: number) =>
  Platform.OS === 'web' ? { delayPressIn: ms } : { unstable_pressDelay: ms };
export const pressAtOnce = showPressAfter(0);

/** The browser knows no accessibilityState; both platforms know these. */
function ariaState(state: AccessibilityState) {
  return {
    'aria-disabled': state.disabled ?? undefined,
    'aria-selected': state.selected,
    'aria-checked': state.checked,
    'aria-busy': state.busy,
    'aria-expanded': state.expanded,
  };
}

/** The browser has no hitSlop: an invisible child takes the touches around the control. */
function TouchArea({ slop }: { slop: number | Insets }) {
  const {
    top = 0,
    bottom = 0,
    left = 0,
    right = 0,
  } = typeof slop === 'number' ? { top: slop, bottom: slop, left: slop, right: slop } : slop;
  return <View style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }} />;
}
