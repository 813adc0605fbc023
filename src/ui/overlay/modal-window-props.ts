import type { ReactNode } from 'react';

import type { OverlayKind } from '@/core/telemetry/tap-screens';

export interface ModalWindowProps {
  kind: OverlayKind;
  /** Under which taps inside are counted. */
  tapKey?: string;
  /** The back button; it never reaches the screen beneath. */
  onBack: () => void;
  /** On its way out it hands toasts back to what lies beneath. */
  leaving?: boolean;
  /** Height of what toasts must leave free at the bottom. */
  toastsAbove?: number;
  children: ReactNode;
}
