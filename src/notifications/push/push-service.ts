import { loadPushService, type PushService } from '@/platform/push';

let loading: Promise<PushService | null> | undefined;

/** Loaded at first need. A phone on which that fails goes without push until the app starts again. */
export const pushService = (): Promise<PushService | null> =>
  (loading ??= loadPushService().catch((error: unknown) => {
    console.warn(`[push] notifications module unavailable: ${String(error)}`);
    return null;
  }));
