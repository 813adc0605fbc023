import { API_URL, IS_DEV } from './app-info';
import { browserStorage } from './storage/browser-storage';
import { appPhase } from './lifecycle';
import { readPermission } from './permissions';
import { onSim, sim } from './sim';
import type { Presentation, Push, PushChannel, PushService, PushTap } from './types';

export type { Presentation, Push, PushChannel, PushService, PushTap };

const TOKEN = 'quorel.push/token';

function ownToken(): string {
  const token = sim.pushToken ?? browserStorage.get(TOKEN) ?? `browser-${crypto.randomUUID()}`;
  browserStorage.set(TOKEN, token);
  return token;
}

const lastTap = (): PushTap | null => (sim.pushTap ? { id: sim.pushTap.id, push: sim.pushTap } : null);

/**
 * A browser has no push service: the local service plays it, over a line that stays open in the background.
 * The shade is `sim.shade`, and the browser's own notifications where it allows them.
 */
export async function loadPushService(): Promise<PushService> {
  let decide: ((push: Push) => Presentation) | undefined;
  let line: { token: string; source: EventSource } | undefined;
  const popups = new Map<string, Notification>();

  async function arrive(push: Push) {
    const { show = true, sound = true } = (appPhase() !== 'background' && decide?.(push)) || {};
    if (!show || !(await readPermission('notifications')).granted) return;
    sim.shade = [...(sim.shade ?? []), push];
    if (globalThis.Notification?.permission !== 'granted') return;
    const popup = new Notification(push.title, { body: push.body, silent: !sound });
    popup.onclick = () => {
      window.focus();
      sim.pushTap = push;
    };
    popups.set(push.id, popup);
  }

  async function listen(token: string) {
    if (line?.token === token && line.source.readyState === EventSource.OPEN) return;
    line?.source.close();
    const source = new EventSource(new URL(`/control/push/${encodeURIComponent(token)}`, API_URL));
    line = { token, source };
    source.onmessage = ({ data }) => arrive(JSON.parse(data));
    await new Promise((resolve, reject) => {
      source.onopen = resolve;
      source.onerror = reject;
    });
  }

  async function dismiss(id: string) {
    sim.shade = sim.shade?.filter((push) => push.id !== id);
    popups.get(id)?.close();
    popups.delete(id);
  }

  return {
    projectId: IS_DEV ? 'local' : undefined,
    async token() {
      const token = ownToken();
      await listen(token);
      return token;
    },
    onTokenChange: (fn) => onSim('pushToken', fn),
    setChannel: async () => {},
    decideBy: (fn) => void (decide = fn),
    onTap: (fn) =>
      onSim('pushTap', () => {
        const tap = lastTap();
        if (!tap) return;
        void dismiss(tap.push.id);
        fn(tap);
      }),
    lastTap,
    forgetTap: () => void delete sim.pushTap,
    shown: async () => sim.shade ?? [],
    dismiss,
    dismissAll: async () => sim.shade?.forEach(({ id }) => void dismiss(id)),
  };
}
