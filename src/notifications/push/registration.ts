import { backoff } from '@/core/backoff';
import { addSignOutListener, sessionNumber, useSession } from '@/core/session';
import { onAppPhase } from '@/platform/lifecycle';
import { onConnection } from '@/platform/network';
import type { PushService } from '@/platform/push';
import { getPermission } from '@/shell/permissions/adapter';

import { createChannels } from './channels';
import { pushApi } from './push-api';

const TOKEN_WITHIN_MS = 15_000;
const RETRIES = { most: 6, firstMs: 5_000, longestMs: 300_000 };

/** Where the push service can't be reached, the phone may never answer. */
function inTime(token: Promise<string>): Promise<string> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('Push token timeout')), TOKEN_WITHIN_MS);
    token.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

export interface Registration {
  /** Joins the one under way; never fails. */
  registerPushToken: () => Promise<void>;
  stop: () => void;
}

/** Keeps the service told of this phone's token for as long as a member is signed in. */
export function keepRegistered(service: PushService): Registration {
  let stopped = false;
  /** The sign-in that is being ended. */
  let leaving: number | null = null;
  /** The last token sent, also one that was refused, and the answer to it. */
  let sent: { token: string; answered: Promise<void> } | null = null;
  let flight: Promise<void> | null = null;
  let retries = 0;
  let retryTimer: ReturnType<typeof setTimeout> | undefined;
  let warned = false;

  function warnOnce(text: string) {
    if (!warned) console.warn(`[push] ${text}`);
    warned = true;
  }

  async function run() {
    clearTimeout(retryTimer);
    const { accessToken } = useSession.getState();
    const current = () =>
      !stopped && leaving !== sessionNumber() && useSession.getState().accessToken === accessToken;
    if (!accessToken || !current()) return;

    try {
      await createChannels(service);
      const { status } = await getPermission('notifications');
      if (status !== 'granted' || !current()) return;
      if (!service.projectId) return warnOnce('the project id is missing: remote push is not configured');
      const token = await inTime(service.token(service.projectId));
      if (!current()) return;
      sent = { token, answered: pushApi.register(token) };
      await sent.answered;
      retries = 0;
      warned = false;
    } catch {
      warnOnce('registration failed; retrying when connectivity or the app resumes');
      if (!current() || retries >= RETRIES.most) return;
      retries += 1;
      retryTimer = setTimeout(registerPushToken, backoff(retries, RETRIES.firstMs, RETRIES.longestMs));
    }
  }

  const registerPushToken = () => (flight ??= run().finally(() => (flight = null)));

  function beginAnew() {
    retries = 0;
    void registerPushToken();
  }

  /** It doesn't wait for a token that is still being fetched: log out gives it only a few seconds. */
  async function unregister() {
    const last = sent;
    const own = (leaving = sessionNumber());
    sent = null;
    clearTimeout(retryTimer);
    await last?.answered.catch(() => {});
    // Later it would take the token from whoever has signed in since.
    if (last && own === sessionNumber()) await pushApi.unregister(last.token);
  }

  const endings = [
    service.onTokenChange(() => void registerPushToken()),
    onAppPhase((phase) => phase === 'active' && beginAnew()),
    onConnection(({ isConnected }) => isConnected && beginAnew()),
    useSession.subscribe(({ accessToken }, before) => {
      // The run under way has the old access token, and will drop what it gets.
      if (accessToken !== before.accessToken) void Promise.resolve(flight).then(beginAnew);
    }),
    addSignOutListener(unregister),
  ];
  void registerPushToken();

  return {
    registerPushToken,
    stop() {
      stopped = true;
      clearTimeout(retryTimer);
      for (const end of endings) end();
    },
  };
}
