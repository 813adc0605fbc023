import { IS_DEV } from './app-info';
import type { TraceName } from './rehearsal/face-traces';
import type {
  Acceleration,
  AppPhase,
  BiometricHardware,
  BiometricResult,
  ColorScheme,
  Connection,
  Fix,
  Permission,
  PickedPhoto,
  Push,
  Tilt,
} from './types';

export type SimPermission = {
  status: 'granted' | 'denied' | 'undetermined';
  /** What the member will say to the next prompt; "granted" if left out. */
  answer?: 'granted' | 'denied';
  canAskAgain?: boolean;
  precise?: boolean;
};

/**
 * What the phone would answer, set from outside as `quorelSim.phase = 'background'`.
 * What is left out behaves as the browser really does, or as a friendly phone would.
 */
export interface Sim {
  phase?: AppPhase;
  network?: Connection;
  scheme?: ColorScheme;
  reducedMotion?: boolean;
  /** How far the member has enlarged the phone's texts, up to 2; set before the start. */
  fontScale?: number;
  screenReader?: boolean;
  /** Height of a keyboard on screen; 0 = hidden. */
  keyboard?: number;
  permissions?: Partial<Record<Permission, SimPermission>>;
  biometrics?: Partial<BiometricHardware> & { result?: BiometricResult };
  /** null = no fix can be had. */
  location?: Omit<Fix, 'at'> | null;
  tilt?: Tilt;
  acceleration?: Acceleration;
  /** The photos of the next pick; [] = cancelled. */
  picker?: PickedPhoto[];
  /** The phone won't open its photo library. */
  library?: 'denied';
  /** Set anew, to any number, when the member takes a screenshot. */
  screenshot?: number;
  /** Written by the app: screenshots are blocked now. */
  captureBlocked?: boolean;
  /** "busy" = a recording can't start, and one that runs is cut, as by a phone call. */
  microphone?: 'free' | 'busy';
  /** Who is in front of the selfie camera, played `speed` times as fast; left out, somebody who turns and blinks. */
  face?: { trace: TraceName; speed?: number };
  selfieFault?: 'no-detector' | 'no-photo';
  /** This phone's push token; set anew, the push service has changed it. */
  pushToken?: string;
  /** Written by the app: the pushes that the system shows. */
  shade?: Push[];
  /** The push that the member taps; set before the start, the one that starts the app. */
  pushTap?: Push;
  /** A link that the system hands to the running app. */
  link?: string;
  /** What the app asked of the phone and a browser can't show: "haptic light", "open tel:110". */
  log?: string[];
}

declare global {
  var quorelSim: Sim | undefined;
}

const watchers = new Set<{ key: PropertyKey; fn: () => void }>();

/** Empty for ever in the build members get. */
export const sim: Sim = IS_DEV ? install() : {};

function install(): Sim {
  const notify = (key: PropertyKey) => {
    for (const watcher of [...watchers]) if (watcher.key === key) watcher.fn();
    return true;
  };
  const live = new Proxy<Sim>(
    { ...globalThis.quorelSim },
    {
      set: (answers, key, value) => Reflect.set(answers, key, value) && notify(key),
      deleteProperty: (answers, key) => Reflect.deleteProperty(answers, key) && notify(key),
    },
  );
  Object.defineProperty(globalThis, 'quorelSim', {
    configurable: true,
    get: () => live,
    set: (answers: Sim) => void Object.assign(live, answers),
  });
  return live;
}

/** Calls fn whenever that answer is set anew. */
export function onSim(key: keyof Sim, fn: () => void): () => void {
  const watcher = { key, fn };
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

export function logSim(line: string): void {
  if (IS_DEV) sim.log = [...(sim.log ?? []).slice(-199), line];
}
