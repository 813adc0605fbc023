import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { D, E } from '../motion';
import { PressableScale } from '../PressableScale';
import { useTheme, type ColorRole } from '../theme';
import { Txt } from '../Txt';

import { CountdownArc } from './CountdownArc';
import { ignoreClick } from './drag-click';
import { fingerTravel } from './finger-travel';
import type { ToastItem } from './toast-queue';

const dots: Record<NonNullable<ToastItem['kind']>, ColorRole> = {
  success: 'verified',
  error: 'error',
  info: 'fg2',
};

/** A drag this far or fast, in points and points a second, sends the toast away. */
const SWIPE = { side: 80, down: 40, speed: 800 };

interface ToastViewProps {
  toast: ToastItem;
  opacity: SharedValue<number>;
  y: SharedValue<number>;
  /** The part of its time that is over. */
  counted: SharedValue<number>;
  leaving: boolean;
  onHold: () => void;
  onLetGo: () => void;
  onPress: () => void;
  onSwiped: () => void;
}

export function ToastView({
  toast,
  opacity,
  y,
  counted,
  leaving,
  onHold,
  onLetGo,
  onPress,
  onSwiped,
}: ToastViewProps) {
  const { kind = 'info', text, glyph, undo } = toast;
  const control = undo ?? toast.action;
  const { c, raised2 } = useTheme();
  const x = useSharedValue(0);
  const touchedAt = useSharedValue({ x: 0, y: 0 });

  const pan = Gesture.Pan()
    .enabled(!leaving)
    .onBegin((event) => {
      touchedAt.set({ x: event.absoluteX, y: event.absoluteY });
      scheduleOnRN(onHold);
    })
    .onUpdate((event) => {
      const from = touchedAt.get();
      x.set(fingerTravel(event.translationX, event.absoluteX - from.x));
      y.set(Math.max(0, fingerTravel(event.translationY, event.absoluteY - from.y)));
    })
    .onEnd((event, finished) => {
      ignoreClick();
      const away =
        Math.abs(x.get()) > SWIPE.side || y.get() > SWIPE.down || Math.abs(event.velocityX) > SWIPE.speed;
      if (finished && away) return scheduleOnRN(onSwiped);
      const back = { duration: D.fast, easing: E.move };
      x.set(withTiming(0, back));
      y.set(withTiming(0, back));
    })
    .onFinalize(() => scheduleOnRN(onLetGo));

  const moving = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }));

  return (
    <GestureDetector gesture={pan}>
      <Animated.View
        role={kind === 'error' ? 'alert' : 'status'}
        style={[
          styles.box,
          { paddingVertical: undo || glyph ? 12 : 13, backgroundColor: c.inverse },
          raised2,
          moving,
        ]}
      >
        {undo ? (
          <CountdownArc progress={counted} color={c.onInverse} />
        ) : (
          (glyph ?? <View style={[styles.dot, { backgroundColor: c[dots[kind]] }]} />)
        )}
        <Txt lh={22.4} color="onInverse" style={styles.text}>
          {text}
        </Txt>
        {control && (
          <PressableScale
            accessibilityLabel={control.label}
            onPress={onPress}
            hitSlop={8}
            testID="toast-action"
            style={styles.control}
          >
            <Txt weight={700} lh={22} color="onInverse">
              {control.label}
            </Txt>
          </PressableScale>
        )}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: 16,
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { flex: 1 },
  control: { paddingVertical: 6, paddingHorizontal: 4 },
});
