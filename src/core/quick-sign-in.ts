import { useMember } from './member';
import { usePrefs, type Prefs } from './prefs';

/** The lock is for the member who set it. While it isn't known who is here, it holds. */
const holds = ({ quickSignIn, quickSignInFor }: Prefs, memberId: string | null): boolean =>
  quickSignIn && (quickSignInFor === null || memberId === null || quickSignInFor === memberId);

export const quickSignInOn = (): boolean => holds(usePrefs.getState(), useMember.getState().lastId);

export function useQuickSignInOn(): boolean {
  const memberId = useMember((member) => member.lastId);
  return usePrefs((prefs) => holds(prefs, memberId));
}
