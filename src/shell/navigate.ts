import { router, type Href } from 'expo-router';

/** Opens a path with nothing beneath it: landings, stops and gates can't be left backwards. */
export function land(path: string): void {
  if (router.canDismiss()) router.dismissAll();
  router.replace(path as Href);
}
