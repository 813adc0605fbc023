import type { PushChannel, PushService } from '@/platform/push';

/** The system keeps these names whatever language the app has, so they hold both. */
const SOUNDING = [
  { id: 'message', name: 'Messages · پیام‌ها', urgent: true },
  { id: 'call_missed', name: 'Missed calls · تماس‌های بی‌پاسخ', urgent: true },
  { id: 'default', name: 'Quorel · کوئرل', urgent: false },
];

const CHANNELS = SOUNDING.flatMap(({ id, name, urgent }): PushChannel[] => [
  { id, name, urgent, silent: false },
  { id: `${id}_silent`, name: `${name} · بی‌صدا / Silent`, urgent, silent: true },
]);

let creation: Promise<unknown> | null = null;

/** Once, unless it fails. Android asks for the permission only when there is a channel. */
export const createChannels = (service: PushService): Promise<unknown> =>
  (creation ??= Promise.all(CHANNELS.map(service.setChannel)).catch((error: unknown) => {
    creation = null;
    throw error;
  }));
