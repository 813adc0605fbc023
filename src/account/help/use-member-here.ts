import { useQuickSignInOn } from '@/core/quick-sign-in';
import { useSignedIn } from '@/core/session';
import { isLocked, useBootState } from '@/shell/boot-state';

/**
 * Help is open to everybody, also on a phone that waits for its quick sign-in: whoever holds it counts as signed out.
 * So does whoever comes by a browser's address, past the start that would have asked.
 */
export function useMemberHere(): boolean {
  const signedIn = useSignedIn();
  const asks = useQuickSignInOn();
  const passed = useBootState((boot) => boot.landed !== null && !isLocked(boot));
  return signedIn && (!asks || passed);
}
