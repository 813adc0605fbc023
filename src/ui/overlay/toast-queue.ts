import type { ReactNode } from 'react';
import { createStore } from 'zustand';

export interface ToastItem {
  kind?: 'success' | 'error' | 'info';
  text: string;
  /** Stands in for the dot of the kind. */
  glyph?: ReactNode;
  action?: { label: string; onPress: () => void };
  /** Takes the place of action and glyph and gives the toast a longer life. */
  undo?: { label: string; onUndo: () => void };
  /** In ms. */
  duration?: number | null;
  /** Once, when the toast goes for any reason but its undo. */
  onExpire?: () => void;
}

export interface Toast extends ToastItem {
  id: number;
}

interface Queue {
  current: Toast | null;
  /** Its arrival sends the current one away. */
  next: Toast | null;
  /** The current one is to go, though nothing comes after it. */
  outdated: boolean;
}

/** One toast on screen and at most one waiting; a newer one takes the place of the waiting one. */
export function createToastQueue() {
  const queue = createStore<Queue>(() => ({ current: null, next: null, outdated: false }));
  let count = 0;
  return {
    queue,
    show(item: ToastItem) {
      const toast = { ...item, id: ++count };
      const { current, next } = queue.getState();
      queue.setState(current ? { next: toast } : { current: toast });
      next?.onExpire?.();
    },
    /** The exit of this toast has played. */
    done(id: number) {
      const { current, next } = queue.getState();
      if (current?.id === id) queue.setState({ current: next, next: null, outdated: false });
    },
    /** The member tries again: what went wrong before is told no longer, nor offered to be repeated. */
    endComplaint() {
      const { current, next } = queue.getState();
      if (current?.kind === 'error') queue.setState({ outdated: true });
      if (next?.kind !== 'error') return;
      queue.setState({ next: null });
      next.onExpire?.();
    },
    /** Ends both without an exit, so that they don't show to whoever comes next. */
    clear() {
      const { current, next } = queue.getState();
      queue.setState({ current: null, next: null, outdated: false });
      current?.onExpire?.();
      next?.onExpire?.();
    },
  };
}
