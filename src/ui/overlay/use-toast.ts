import { createContext, use } from 'react';

import type { ToastItem } from './toast-queue';

interface ToastApi {
  show: (toast: ToastItem) => void;
  /** Without an exit: for under a cover (see cover.ts), or as the screen changes. */
  clear: () => void;
  /** Ends what tells of a failure. */
  endComplaint: () => void;
}

export const ToastContext = createContext<ToastApi | null>(null);

export function useToast(): ToastApi {
  const toasts = use(ToastContext);
  if (!toasts) throw new Error('useToast outside ToastHost');
  return toasts;
}
