import { router, type Href } from 'expo-router';

import { dropAsk } from './permissions/ask';

/** Opens a path with nothing beneath it and no question left over: landings, stops and gates can't be left backwards. */
export function land(path: string): void {
  dropAsk();
  if (router.canDismiss()) router.dismissAll();
  router.replace(path as Href);
}
