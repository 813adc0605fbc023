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
