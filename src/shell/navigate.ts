import { router, type Href } from 'expo-router';

import { onMemberLeft } from '@/core/member';

import { dropAsk } from './permissions/ask';

let swept = 0;

/** Called by whatever takes screens away that the member hasn't left. */
export const noteSweep = (): void => void swept++;
// What showed a member's data goes with it, before the way to the sign-in opens.
onMemberLeft(noteSweep);

/** For an effect to return: acts when the member goes back, not when their screen is only taken away. */
export function whenLeft(action: () => void): () => void {
  const before = swept;
  return () => {
    if (swept === before) action();
  };
}

/** Opens a path with nothing beneath it and no question left over: landings, stops and gates can't be left backwards. */
export function land(path: string): void {
  dropAsk();
  noteSweep();
  if (router.canDismiss()) router.dismissAll();
  router.replace(path as Href);
}
