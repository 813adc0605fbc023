import type { ReactNode } from 'react';

import type { OverlayKind } from '@/core/tap-screens';

export interface ModalWindowProps {
  kind: OverlayKind;
  /** Under which taps inside are counted. */
  tapKey?: string;
  /** The back button; it never reaches the screen beneath. */
  onBack: () => void;
  children: ReactNode;
}
