import type { Face, LivenessSample } from '@/platform/types';

const RULES = {
  /** Yaw that completes one side's half of the turn. */
  turnDegrees: 20,
  frontalDegrees: 10,
  /** Eyes close below `shut` and have opened again above `open`. */
  shut: 0.25,
  open: 0.7,
  blinksNeeded: 2,
  holdMs: 2000,
  /** A move of more degrees, or by more of the frame, begins the hold again. */
  holdDegrees: 6,
  holdShift: 0.06,
  /** So long without exactly one face, or with shut eyes, ends the attempt. */
  lostMs: 5000,
  shutMs: 3000,
  /** One late reading counts no more than this. */
  maxStepMs: 500,
} as const;

export type LivenessMode = 'turn' | 'blink';

/** The centre as a share of the frame. */
type Pose = { yaw: number; pitch: number; cx: number; cy: number };

/** One attempt to show that a living person is in front of the camera. */
export interface LivenessState {
  mode: LivenessMode;
  phase: 'aiming' | 'holding' | 'done' | 'retry';
  /** Of the turn, 0 to 1. */
  progress: number;
  /** The turn is measured from the first face that looks at the camera. */
  started: boolean;
  minYaw: number;
  maxYaw: number;
  blinks: number;
  closed: boolean;
  holdMs: number;
  /** Where the hold began. */
  anchor: Pose | null;
  lostMs: number;
  shutMs: number;
  lastT: number | null;
}

export const start = (mode: LivenessMode): LivenessState => ({
  mode,
  phase: 'aiming',
  progress: mode === 'blink' ? 1 : 0,
  started: false,
  minYaw: 0,
  maxYaw: 0,
  blinks: 0,
  closed: false,
  holdMs: 0,
  anchor: null,
  lostMs: 0,
  shutMs: 0,
  lastT: null,
});

const within = (value: number, most: number) => Math.min(most, Math.max(0, value));

/** An attempt that has ended comes back as the same record, so that later readings draw nothing. */
export function step(state: LivenessState, sample: LivenessSample): LivenessState {
  if (state.phase === 'done' || state.phase === 'retry') return state;
  const dt = within(sample.t - (state.lastT ?? sample.t), RULES.maxStepMs);

  if (sample.faces.length !== 1) {
    const lostMs = state.lostMs + dt;
    const phase = lostMs >= RULES.lostMs ? 'retry' : state.phase;
    return { ...state, lastT: sample.t, lostMs, holdMs: 0, anchor: null, phase };
  }

  const [face] = sample.faces;
  const eyes = eyesOf(face);
  const shutMs = eyes !== null && eyes < RULES.shut ? state.shutMs + dt : 0;
  const seen = { ...state, lastT: sample.t, lostMs: 0, shutMs };
  if (shutMs >= RULES.shutMs) return { ...seen, phase: 'retry' };
  if (state.mode === 'turn') return turn(seen, face.yaw);
  return state.blinks < RULES.blinksNeeded ? blink(seen, eyes) : hold(seen, poseOf(face, sample), dt);
}

function eyesOf({ leftEye, rightEye }: Face): number | null {
  return leftEye === null || rightEye === null ? (leftEye ?? rightEye) : (leftEye + rightEye) / 2;
}

function turn(state: LivenessState, yaw: number): LivenessState {
  const frontal = Math.abs(yaw) < RULES.frontalDegrees;
  if (!state.started) return frontal ? { ...state, started: true, minYaw: yaw, maxYaw: yaw } : state;
  const minYaw = Math.min(state.minYaw, yaw);
  const maxYaw = Math.max(state.maxYaw, yaw);
  const side = RULES.turnDegrees;
  const progress = (within(maxYaw, side) + within(-minYaw, side)) / (2 * side);
  // The photo is taken the moment it is done: the face has to be back by then.
  return { ...state, minYaw, maxYaw, progress, phase: progress >= 1 && frontal ? 'done' : 'aiming' };
}

function blink(state: LivenessState, eyes: number | null): LivenessState {
  if (eyes === null) return state;
  if (!state.closed) return { ...state, closed: eyes < RULES.shut };
  if (eyes <= RULES.open) return state;
  const blinks = state.blinks + 1;
  return { ...state, closed: false, blinks, phase: blinks >= RULES.blinksNeeded ? 'holding' : 'aiming' };
}

function poseOf({ yaw, pitch, x, y, w, h }: Face, { frameW, frameH }: LivenessSample): Pose {
  return { yaw, pitch, cx: (x + w / 2) / frameW, cy: (y + h / 2) / frameH };
}

function hold(state: LivenessState, pose: Pose, dt: number): LivenessState {
  if (!state.anchor || moved(state.anchor, pose)) return { ...state, anchor: pose, holdMs: 0 };
  const holdMs = state.holdMs + dt;
  return { ...state, holdMs, phase: holdMs >= RULES.holdMs ? 'done' : 'holding' };
}

const moved = (from: Pose, to: Pose): boolean =>
  Math.abs(to.yaw - from.yaw) > RULES.holdDegrees ||
  Math.abs(to.pitch - from.pitch) > RULES.holdDegrees ||
  Math.hypot(to.cx - from.cx, to.cy - from.cy) > RULES.holdShift;

export const holdSecondsLeft = ({ holdMs }: LivenessState): number =>
  Math.max(1, Math.ceil((RULES.holdMs - holdMs) / 1000));
