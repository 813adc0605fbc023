import { usePrefs } from '@/core/prefs';
import { useSession } from '@/core/session';
import { appPhase } from '@/platform/lifecycle';
import type { Presentation, Push } from '@/platform/push';

import { offerNotice } from '../live/live-notices';
import { refOfPush } from '../notice-ref';
import { openThread } from '../open-thread';

/** What the system is to do with a push that finds the app in front. */
export function presentationOf({ title, body, data }: Push): Presentation {
  const ref = refOfPush(data);
  const beingRead = ref.kind === 'message' && ref.threadId === openThread();
  const wanted = !beingRead && useSession.getState().status === 'signedIn';
  const show = wanted && !(appPhase() === 'active' && offerNotice({ ...ref, title, body, payload: {} }));
  return { show, sound: show && usePrefs.getState().sound };
}
