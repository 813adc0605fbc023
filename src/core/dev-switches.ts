import { IS_DEV } from '@/platform/app-info';

import { createPersisted } from './persisted-store';

export interface DevSwitches {
  toastHoldMs: number | null;
  protectCaptures: boolean;
  awayAfterMs: number | null;
}

const DEFAULTS: DevSwitches = { toastHoldMs: null, protectCaptures: false, awayAfterMs: null };

export const useDev = createPersisted('dev.v1', DEFAULTS, (save) => ({
  setToastHoldMs: (toastHoldMs: number | null) => save({ toastHoldMs }),
  setProtectCaptures: (protectCaptures: boolean) => save({ protectCaptures }),
  setAwayAfterMs: (awayAfterMs: number | null) => save({ awayAfterMs }),
}));

/** Replaces the standard away time while developing; always null in product builds. */
export const devAwayOverrideMs = (): number | null => (IS_DEV ? useDev.getState().awayAfterMs : null);
