import { useEffect } from 'react';

import { onMemberForgotten } from '@/core/member';
import type { PushService } from '@/platform/push';
import { onBlock } from '@/safety/just-blocked';
import { ask, type AskOptions } from '@/shell/permissions/ask';

import { createChannels } from './channels';
import { presentationOf } from './presentation';
import { pushService } from './push-service';
import { keepRegistered, type Registration } from './registration';
import { followTaps } from './taps';
import { withdrawPushes } from './withdraw-pushes';

let registration: Registration | undefined;

function startPush(service: PushService): () => void {
  service.decideBy(presentationOf);
  // The registration tries again.
  createChannels(service).catch(() => {});
  registration = keepRegistered(service);
  const endings = [
    registration.stop,
    followTaps(service),
    onBlock(() => void withdrawPushes().catch(() => {})),
    // Nothing of one member's may be read or opened by the next.
    onMemberForgotten(() => {
      service.forgetTap();
      service.dismissAll().catch(() => {});
    }),
  ];
  return () => endings.forEach((end) => end());
}

/** Runs for as long as the app does. */
export function usePush(): void {
  useEffect(() => {
    let left = false;
    let stop: (() => void) | undefined;
    void pushService().then((service) => {
      if (service && !left) stop = startPush(service);
    });
    return () => {
      left = true;
      stop?.();
    };
  }, []);
}

/** Asks for the permission and, once it is given, registers this phone. True when it is given. */
export async function enablePush(options: AskOptions): Promise<boolean> {
  const service = await pushService();
  if (service) await createChannels(service);
  const granted = (await ask('notifications', options)) === 'granted';
  if (granted) await registration?.registerPushToken();
  return granted;
}
