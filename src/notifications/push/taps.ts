import { useSession } from '@/core/session';
import { devicePrefs, readJSON, writeJSON } from '@/core/storage';
import { appPhase, onAppPhase } from '@/platform/lifecycle';
import type { PushService, PushTap } from '@/platform/push';
import { isRestricted, RESTRICTED, useBootState } from '@/shell/boot-state';
import { opensWhileRestricted } from '@/shell/links';
import { dropAsk } from '@/shell/permissions/ask';
import { isTabRoot } from '@/shell/route-table';

import { refOfPush } from '../notice-ref';
import { notificationRoute } from '../notice-routes';
import { openNotice, type OpenMode } from '../open-notice';

const OPENED = 'push.opened';
const REMEMBERED = 50;

/** Android may hand a tap over again, also after it has ended the app. */
function isNew(tap: string): boolean {
  const opened = readJSON<string[]>(devicePrefs, OPENED, []);
  if (opened.includes(tap)) return false;
  writeJSON(devicePrefs, OPENED, [tap, ...opened].slice(0, REMEMBERED));
  return true;
}

/** Not before the lock is passed, nor half-way through the registration. */
function mayOpen(path: string): boolean {
  const boot = useBootState.getState();
  if (boot.booting || useSession.getState().status !== 'signedIn') return false;
  return (
    isTabRoot(boot.landed) || (isRestricted(boot) && (path === RESTRICTED || opensWhileRestricted(path)))
  );
}

/** Opens the screen of a tapped push, once. A tap that comes too early stays the service's last, for the landing. */
export function followTaps(service: PushService): () => void {
  function follow(tap: PushTap | null, mode: OpenMode) {
    // Android tells of the tap before the app is back, and so before it is known whether the lock is due.
    if (!tap || appPhase() === 'background') return;
    const ref = refOfPush(tap.push.data);
    if (!mayOpen(notificationRoute(ref))) return;
    if (!isNew(tap.id)) return;
    dropAsk();
    openNotice(ref, mode);
    service.forgetTap();
  }
  const pickUp = (mode: OpenMode) => follow(service.lastTap(), mode);

  const endings = [
    service.onTap((tap) => follow(tap, 'push')),
    onAppPhase((phase) => phase === 'active' && pickUp('push')),
    useBootState.subscribe(() => pickUp('stack')),
  ];
  pickUp('stack');
  return () => endings.forEach((end) => end());
}
