import type { ReactNode } from 'react';
import { create } from 'zustand';

export interface FooterRoom {
  height: number;
  /** Free space under it, which a keyboard takes. */
  below: number;
}

interface ToastPlace {
  /** The toast as it is to be drawn. Its life is the host's, so that it outlasts the window it stands in. */
  toast: ReactNode;
  /** The open sheets and dialogs, the topmost last. */
  windows: string[];
  /** Those in front, one on top of the other. */
  footers: FooterRoom[];
}

export const useToastPlace = create<ToastPlace>(() => ({ toast: null, windows: [], footers: [] }));

/** Toasts stand in this window until the returned function is called or another opens. */
export function hostToasts(id: string): () => void {
  useToastPlace.setState(({ windows }) => ({ windows: [...windows, id] }));
  return () => useToastPlace.setState(({ windows }) => ({ windows: windows.filter((each) => each !== id) }));
}

/** Toasts stand above this footer until the returned function is called. */
export function liftToasts(footer: FooterRoom): () => void {
  useToastPlace.setState(({ footers }) => ({ footers: [...footers, footer] }));
  return () =>
    useToastPlace.setState(({ footers }) => ({ footers: footers.filter((each) => each !== footer) }));
}
