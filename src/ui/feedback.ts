import { usePrefs } from '@/core/prefs';
import { haptic, type Haptic } from '@/platform/haptics';
import { loadSound, setUpSound, type Sound } from '@/platform/media/sound';

import glanceSound from '../../assets/sounds/quorel-glance.wav';
import shortSound from '../../assets/sounds/quorel-glance-short.wav';
import softSound from '../../assets/sounds/quorel-glance-soft.wav';
import winkSound from '../../assets/sounds/quorel-wink.wav';

const SOUNDS = { glance: glanceSound, short: shortSound, soft: softSound, wink: winkSound };
type SoundName = keyof typeof SOUNDS;

interface Feedback {
  sound?: SoundName;
  haptic?: Haptic | 'double';
}

const KINDS = {
  mutual: { haptic: 'light' },
  interestedSheet: { sound: 'glance', haptic: 'medium' },
  verified: { haptic: 'medium' },
  birthday: { sound: 'glance', haptic: 'double' },
  gameInvite: { sound: 'short', haptic: 'light' },
  saidRight: { sound: 'short', haptic: 'light' },
  messageIn: { sound: 'soft' },
  interestSent: { haptic: 'light' },
  send: { haptic: 'light' },
  earn: { haptic: 'light' },
  select: { haptic: 'selection' },
  miss: { haptic: 'light' },
  success: { haptic: 'success' },
  reactionOpen: { haptic: 'medium' },
  reactionPick: { haptic: 'light' },
} satisfies Record<string, Feedback>;

export type FeedbackKind = keyof typeof KINDS;

const SOUND_GAP_MS = 3000;

const players = new Map<SoundName, Sound>();
const quiet = new Set<string>();
let lastSoundAt = -Infinity;

/** Puts the audio mode back, after a call or a recording has changed it. */
export async function initFeedback(): Promise<void> {
  await setUpSound().catch(() => undefined);
  loadSounds();
}

/** Makes the players, and leaves the phone's audio as it is. */
export function loadSounds(): void {
  for (const name of Object.keys(SOUNDS) as SoundName[]) {
    if (!players.has(name)) players.set(name, loadSound(SOUNDS[name]));
  }
}

/** No sound plays while somebody holds the quiet. */
export function holdQuiet(name: string, on: boolean): void {
  if (on) quiet.add(name);
  else quiet.delete(name);
}

/** Plays what belongs to the moment, as far as the member's settings allow. */
export function feedback(kind: FeedbackKind): void {
  const prefs = usePrefs.getState();
  const cue: Feedback = KINDS[kind];
  if (cue.haptic && prefs.haptics) void touch(cue.haptic);
  if (cue.sound && prefs.sound && performance.now() - lastSoundAt >= SOUND_GAP_MS) playSound(cue.sound);
}

function playSound(name: SoundName): void {
  const player = players.get(name);
  if (!player || quiet.size) return;
  lastSoundAt = performance.now();
  player.play();
}

async function touch(kind: Haptic | 'double'): Promise<void> {
  if (kind !== 'double') return haptic(kind);
  await haptic('heavy');
  await new Promise((resolve) => setTimeout(resolve, 120));
  await haptic('soft');
}

const STEPS = {
  lowTick: 'segment_frequent_tick',
  click: 'context_click',
  tick: 'clock_tick',
  quickRise: 'gesture_start',
} satisfies Record<string, Haptic>;

interface WinkStep {
  at: number;
  step: keyof typeof STEPS;
}

export interface WinkCuePlan {
  /** When the sound plays, in ms. */
  sound: number | null;
  haptics: WinkStep[];
  full: boolean;
}

/** Goes with the wink of the launch splash. */
export const WINK_CUE: WinkCuePlan = {
  sound: 2200,
  haptics: [
    { at: 2100, step: 'lowTick' },
    { at: 2200, step: 'click' },
    { at: 2300, step: 'tick' },
    { at: 2700, step: 'quickRise' },
  ],
  full: true,
};

interface WinkConditions {
  playSound: boolean;
  reducedMotion?: boolean;
  soundOn: boolean;
  hapticsOn: boolean;
  fullCuePlayed: boolean;
  quiet: boolean;
}

export function planWinkCue(now: WinkConditions): WinkCuePlan {
  const full = now.playSound && !now.fullCuePlayed && !now.reducedMotion;
  const click: WinkStep = { at: now.reducedMotion ? 0 : 2200, step: 'click' };
  const haptics = full ? WINK_CUE.haptics : [click];
  return {
    sound: full && now.soundOn && !now.quiet ? WINK_CUE.sound : null,
    haptics: now.hapticsOn ? haptics : [],
    full,
  };
}

let fullCuePlayed = false;

/** Schedules the wink cue, whole only once in a run of the app. Returns what cancels the rest of it. */
export function winkCue({
  playSound: wanted,
  reducedMotion = false,
}: {
  playSound: boolean;
  reducedMotion?: boolean;
}) {
  const prefs = usePrefs.getState();
  const plan = planWinkCue({
    playSound: wanted,
    reducedMotion,
    soundOn: prefs.sound,
    hapticsOn: prefs.haptics,
    fullCuePlayed,
    quiet: quiet.size > 0,
  });
  fullCuePlayed ||= plan.full;

  const timers: ReturnType<typeof setTimeout>[] = [];
  const schedule = (at: number, play: () => void) => {
    if (at <= 0) play();
    else timers.push(setTimeout(play, at));
  };
  for (const { at, step } of plan.haptics) schedule(at, () => void haptic(STEPS[step]));
  if (plan.sound !== null) schedule(plan.sound, () => playSound('wink'));
  return () => timers.forEach(clearTimeout);
}

feedback.winkCue = winkCue;
