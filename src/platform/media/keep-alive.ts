import BackgroundService from 'react-native-background-actions';

import { appPhase, onAppPhase } from '../lifecycle';
import { readPermission } from '../permissions';
import { takingTurns } from '../taking-turns';
import type { CallNotice } from '../types';

/** A service that Android turns down never says so. */
const START_LIMIT_MS = 3_000;

const queue = takingTurns();

/** Android ends an app whose service is stopped before it is up. */
const inTurn = (step: () => Promise<void>): void => void queue(step).catch(() => {});

/**
 * Keeps microphone, camera and timers running while another app is in front, until the returned function is
 * called. Android 14 ends an app that starts this from the background, or for a device that it may not use.
 */
export function keepCallAlive({ title, text }: CallNotice, video: boolean): () => void {
  let wanted = true;
  let started = false;

  async function start(): Promise<void> {
    const microphone = (await readPermission('microphone')).granted;
    const camera = video && (await readPermission('camera')).granted;
    if (!wanted || started || !microphone || appPhase() !== 'active') return;
    started = true;
    await new Promise<void>((up, failed) => {
      setTimeout(up, START_LIMIT_MS);
      BackgroundService.start(() => new Promise(() => up()), {
        taskName: 'call',
        taskTitle: title,
        taskDesc: text,
        taskIcon: { name: 'notification_icon', type: 'drawable' },
        foregroundServiceType: camera ? ['microphone', 'camera'] : ['microphone'],
      }).catch(failed);
    });
  }

  inTurn(start);
  const stopWatching = onAppPhase(() => inTurn(start));
  return () => {
    wanted = false;
    stopWatching();
    inTurn(async () => (started ? BackgroundService.stop() : undefined));
  };
}
