import { useEffect, useEffectEvent, useState, useSyncExternalStore, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  cancelAnimation,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Path } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { useStore } from 'zustand';

import { useDev } from '@/core/dev-switches';
import { IS_DEV } from '@/platform/app-info';
import { keyboardHeight, onKeyboard } from '@/platform/keyboard';
import { announce } from '@/platform/screen-reader';

import { D, DL, E, useRm } from '../motion';
import { PressableScale } from '../PressableScale';
import { useTheme, type ColorRole } from '../theme';
import { Txt } from '../Txt';

import { useCovered } from './cover';
import { ignoreClick } from './drag-click';
import { fingerTravel } from './finger-travel';
import { createToastQueue, type Toast, type ToastItem } from './toast-queue';
import { useMessageLife } from './use-message-life';
import { ToastContext } from './use-toast';

export type { ToastItem } from './toast-queue';
export { useToast } from './use-toast';

export function ToastHost({ children }: { children: ReactNode }) {
  const [toasts] = useState(createToastQueue);
  return (
    <ToastContext value={toasts}>
      {children}
      <ToastLayer toasts={toasts} />
    </ToastContext>
  );
}

function ToastLayer({ toasts }: { toasts: ReturnType<typeof createToastQueue> }) {
  const { current, next, bottomInset } = useStore(toasts.queue);
  const covered = useCovered();
  if (!current || covered) return null;
  return (
    <ToastView
      key={current.id}
      toast={current}
      replaced={next !== null}
      bottomInset={bottomInset}
      onDone={toasts.done}
    />
  );
}

const dots: Record<NonNullable<ToastItem['kind']>, ColorRole> = {
  success: 'verified',
  error: 'error',
  info: 'fg2',
};

/** A drag this far or fast, in points and points a second, sends the toast away. */
const SWIPE = { side: 80, down: 40, speed: 800 };

interface ToastViewProps {
  toast: Toast;
  replaced: boolean;
  bottomInset: number;
  onDone: (id: number) => void;
}

function ToastView({ toast, replaced, bottomInset, onDone }: ToastViewProps) {
  const { kind = 'info', text, glyph, undo } = toast;
  const { c, raised2 } = useTheme();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const keyboard = useSyncExternalStore(onKeyboard, keyboardHeight, keyboardHeight);
  const x = useSharedValue(0);
  const touchedAt = useSharedValue({ x: 0, y: 0 });
  const counted = useSharedValue(0);
  const heldMs = useDev((dev) => (IS_DEV ? dev.toastHoldMs : null));
  const holdMs = heldMs ?? toast.duration ?? (undo ? DL.toast.undoVisible : DL.toast.visible);

  const countDown = (ms: number | null) => {
    if (ms !== null && !rm) counted.set(withTiming(1, { duration: ms, easing: E.linear }));
  };

  const { timer, opacity, y, leaving, leave } = useMessageLife({
    dy: DL.toast.dy,
    enterMs: DL.toast.in,
    holdMs,
    onEnter: () => {
      countDown(holdMs);
      announce(text, { interrupt: kind === 'error' });
    },
    onLeave: () => {
      cancelAnimation(counted);
      if (timer.settle()) toast.onExpire?.();
    },
    onGone: () => onDone(toast.id),
  });

  const makeRoom = useEffectEvent(() => leave(D.fast));
  useEffect(() => {
    if (replaced) makeRoom();
  }, [replaced]);

  const hold = () => {
    timer.pause();
    cancelAnimation(counted);
  };
  const letGo = () => {
    if (!timer.gone) countDown(timer.resume());
  };

  const control = undo ?? toast.action;
  const press = () => {
    if (timer.gone) return;
    if (!undo) toast.action?.onPress();
    else if (timer.settle()) undo.onUndo();
    leave();
  };

  const pan = Gesture.Pan()
    .enabled(!leaving)
    .onBegin((event) => {
      touchedAt.set({ x: event.absoluteX, y: event.absoluteY });
      scheduleOnRN(hold);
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
      if (finished && away) return scheduleOnRN(leave);
      const back = { duration: D.fast, easing: E.move };
      x.set(withTiming(0, back));
      y.set(withTiming(0, back));
    })
    .onFinalize(() => scheduleOnRN(letGo));

  const moving = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }));

  return (
    <View pointerEvents="box-none" style={styles.layer}>
      <GestureDetector gesture={pan}>
        <Animated.View
          role={kind === 'error' ? 'alert' : 'status'}
          style={[
            styles.box,
            {
              bottom: Math.max(34, insets.bottom + 8, keyboard + 12) + bottomInset,
              paddingVertical: undo || glyph ? 12 : 13,
              backgroundColor: c.inverse,
            },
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
              onPress={press}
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
    </View>
  );
}

const AnimatedPath = Animated.createAnimatedComponent(Path);

const COUNT_PATH = 'M10 40 A 24 24 0 0 1 50 22';
const COUNT_LEN = 55.3;

interface CountdownArcProps {
  /** 0 = the whole time is left. */
  progress: SharedValue<number>;
  color: string;
}

function CountdownArc({ progress, color }: CountdownArcProps) {
  const left = useAnimatedProps(() => ({
    strokeDashoffset: COUNT_LEN * progress.get(),
    // Its round end would stay as a dot.
    strokeOpacity: progress.get() < 1 ? 1 : 0,
  }));
  const stroke = {
    d: COUNT_PATH,
    stroke: color,
    strokeWidth: 5,
    strokeLinecap: 'round',
    fill: 'none',
  } as const;
  return (
    <Svg width={26} height={26} viewBox="0 0 64 64">
      <Path {...stroke} strokeOpacity={0.25} />
      <AnimatedPath {...stroke} strokeDasharray={[COUNT_LEN, COUNT_LEN]} animatedProps={left} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, elevation: 1000 },
  box: {
    position: 'absolute',
    start: 16,
    end: 16,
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
