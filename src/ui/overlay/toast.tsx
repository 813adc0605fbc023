import { useEffect, useEffectEvent, useLayoutEffect, useState, type ReactNode } from 'react';
import { cancelAnimation, useSharedValue, withTiming } from 'react-native-reanimated';
import { useStore } from 'zustand';

import { useDev } from '@/core/dev-switches';
import { onMemberLeft } from '@/core/member';
import { IS_DEV } from '@/platform/app-info';
import { announce } from '@/platform/screen-reader';

import { D, DL, E, useRm } from '../motion';

import { useCovered } from './cover';
import { useToastPlace } from './toast-place';
import { createToastQueue, type Toast } from './toast-queue';
import { ToastView } from './ToastView';
import { ScreenToasts } from './ToastOutlet';
import { useMessageLife } from './use-message-life';
import { ToastContext } from './use-toast';

export function ToastHost({ children }: { children: ReactNode }) {
  const [toasts] = useState(createToastQueue);
  // A toast may name somebody, or offer to send something again.
  useEffect(() => onMemberLeft(toasts.clear), [toasts]);
  return (
    <ToastContext value={toasts}>
      {children}
      <CurrentToast toasts={toasts} />
      <ScreenToasts />
    </ToastContext>
  );
}

function CurrentToast({ toasts }: { toasts: ReturnType<typeof createToastQueue> }) {
  const { current, next, outdated } = useStore(toasts.queue);
  const covered = useCovered();
  if (!current || covered) return null;
  return (
    <ToastLife key={current.id} toast={current} outdated={outdated || next !== null} onDone={toasts.done} />
  );
}

interface ToastLifeProps {
  toast: Toast;
  outdated: boolean;
  onDone: (id: number) => void;
}

/** Draws nothing itself: it hands its box to whichever window is the topmost. */
function ToastLife({ toast, outdated, onDone }: ToastLifeProps) {
  const { kind, text, undo } = toast;
  const rm = useRm();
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
    if (outdated) makeRoom();
  }, [outdated]);

  const hold = () => {
    timer.pause();
    cancelAnimation(counted);
  };
  const letGo = () => {
    if (!timer.gone) countDown(timer.resume());
  };

  const press = () => {
    if (timer.gone) return;
    if (!undo) toast.action?.onPress();
    else if (timer.settle()) undo.onUndo();
    leave();
  };

  useLayoutEffect(() => {
    const box = (
      <ToastView
        key={toast.id}
        toast={toast}
        opacity={opacity}
        y={y}
        counted={counted}
        leaving={leaving}
        onHold={hold}
        onLetGo={letGo}
        onPress={press}
        onSwiped={leave}
      />
    );
    useToastPlace.setState({ toast: box });
    return () => useToastPlace.setState({ toast: null });
  });
  return null;
}
