import { create } from 'zustand';

import { useSession } from '@/core/session';

export const QUICK_SIGN_IN = '/login?quick=1';
export const RESTRICTED = '/suspended';

export interface BootState {
  /** Where the member landed last; null until somebody who signed in has landed. */
  landed: string | null;
  /** The boot screen is on show. */
  booting: boolean;
}

export const useBootState = create<BootState>(() => ({ landed: null, booting: false }));

export const setBooting = (booting: boolean): void => useBootState.setState({ booting });

export const markLanded = (landed: string | null): void => useBootState.setState({ landed });

/** The member still has to pass the quick sign-in: nothing from outside may open a screen. */
export const isLocked = ({ landed }: BootState): boolean => landed === QUICK_SIGN_IN;

/** The service keeps the member out of the app: they stand before the restricted screen, help or the rules above it. */
export const isRestricted = ({ landed }: BootState): boolean => landed === RESTRICTED;

useSession.subscribe((now, before) => {
  if (now.status === 'signedIn' && before.status === 'signedOut') markLanded(null);
});
