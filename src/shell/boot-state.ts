import { create } from 'zustand';

interface BootState {
  /** The path of the last landing; null before the first one. */
  landed: string | null;
  /** The boot screen is on show. */
  booting: boolean;
  /** The member still has to pass the quick sign-in: nothing from outside may open a screen. */
  locked: boolean;
}

export const useBootState = create<BootState>(() => ({ landed: null, booting: false, locked: false }));

export const setBooting = (booting: boolean): void => useBootState.setState({ booting });

export const setLocked = (locked: boolean): void => useBootState.setState({ locked });

/** A landing anywhere but at the quick sign-in has passed it. */
export const markLanded = (path: string): void =>
  useBootState.setState({ landed: path, locked: path === QUICK_SIGN_IN });

export const QUICK_SIGN_IN = '/login?quick=1';
