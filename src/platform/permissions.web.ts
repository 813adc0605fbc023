import { IS_DEV } from './app-info';
import { sim, type SimPermission } from './sim';
import type { Grant, Permission } from './types';

export type { Grant, Permission };

const NAMES: Record<Permission, PermissionName> = {
  camera: 'camera',
  microphone: 'microphone',
  notifications: 'notifications',
  location: 'geolocation',
};

/** Each resolves when the member agreed and rejects otherwise. */
const PROMPTS: Record<Permission, () => Promise<unknown>> = {
  camera: () => openMedia({ video: true }),
  microphone: () => openMedia({ audio: true }),
  async notifications() {
    if ((await Notification.requestPermission()) !== 'granted') throw new Error('denied');
  },
  location: () => new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject)),
};

async function openMedia(kinds: MediaStreamConstraints) {
  const stream = await navigator.mediaDevices.getUserMedia(kinds);
  for (const track of stream.getTracks()) track.stop();
}

/** A browser remembers a refusal for good and doesn't tell how precise a position may be. */
function grantOf(status: Grant['status']): Grant {
  return { granted: status === 'granted', canAskAgain: status !== 'denied', status, precise: true };
}

function simulated({ status, canAskAgain = true, precise = true }: SimPermission): Grant {
  return { granted: status === 'granted', canAskAgain, status, precise };
}

/** Null where the browser won't say without asking. */
async function status(permission: Permission): Promise<Grant['status'] | null> {
  try {
    const { state } = await navigator.permissions.query({ name: NAMES[permission] });
    return state === 'prompt' ? 'undetermined' : state;
  } catch {
    return null;
  }
}

export async function readPermission(permission: Permission): Promise<Grant> {
  const answer = sim.permissions?.[permission];
  if (answer) return simulated(answer);
  return grantOf((await status(permission)) ?? 'undetermined');
}

export async function requestPermission(permission: Permission): Promise<Grant> {
  const before = sim.permissions?.[permission] ?? (await standIn(permission));
  if (before) {
    const after = prompted(before);
    sim.permissions = { ...sim.permissions, [permission]: after };
    return simulated(after);
  }
  const agreed = await PROMPTS[permission]().then(
    () => true,
    () => false,
  );
  return grantOf((await status(permission)) ?? (agreed ? 'granted' : 'denied'));
}

/** A machine without a camera has nothing to allow; under trial the drawn one needs no leave. */
async function standIn(permission: Permission): Promise<SimPermission | undefined> {
  if (!IS_DEV || permission !== 'camera') return undefined;
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  return devices.some(({ kind }) => kind === 'videoinput') ? undefined : { status: 'undetermined' };
}

/** As on the phone: asked again, a rough position may become a precise one, and a final refusal stays. */
function prompted(before: SimPermission): SimPermission {
  const answer = before.answer ?? 'granted';
  if (before.status === 'granted') return answer === 'granted' ? { ...before, precise: true } : before;
  if (before.status === 'denied' && before.canAskAgain === false) return before;
  return { ...before, status: answer };
}
