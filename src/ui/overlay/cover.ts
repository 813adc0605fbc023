import { useState } from 'react';
import { create } from 'zustand';

export const useCovers = create(() => ({ up: 0 }));

/**
 * Sheets and dialogs lie in windows above the app's own, where no gate or lock could hide them. This takes them,
 * toasts, banners and portals off the screen until the returned function is called; what they hold survives.
 */
export function coverOverlays(): () => void {
  const raise = (by: number) => useCovers.setState(({ up }) => ({ up: up + by }));
  let lifted = false;
  raise(1);
  return () => {
    if (!lifted) raise(-1);
    lifted = true;
  };
}

export const useCovered = () => useCovers(({ up }) => up > 0);

const useModals = create(() => ({ up: 0 }));

/** What is modal on Android lies in a window of its own; else the screens beneath have to be kept from the reader. */
export function keepToModal(): () => void {
  const raise = (by: number) => useModals.setState(({ up }) => ({ up: up + by }));
  raise(1);
  return () => raise(-1);
}

/** Whether something lies over the screens that lets no finger, keyboard or screen reader through. */
export function useScreensShut(): boolean {
  const modal = useModals(({ up }) => up > 0);
  return useCovered() || modal;
}

const useInterruption = create<{ latest: object | null }>(() => ({ latest: null }));

/**
 * For a screen that comes unasked, as a call's: the sheets, dialogs and portals that are open now wait unseen until
 * the returned function is called. Later ones show as usual.
 */
export function interruptOverlays(): () => void {
  const own = {};
  useInterruption.setState({ latest: own });
  return () => useInterruption.setState(({ latest }) => ({ latest: latest === own ? null : latest }));
}

/** Whether the overlay that asks is to be off the screen. */
export function usePutAway(): boolean {
  const { latest } = useInterruption();
  const [openedDuring] = useState(latest);
  return useCovered() || (latest !== null && latest !== openedDuring);
}
