import type { Face, LivenessSample } from '../types';

export const HZ = 15;

/** Where the head points over time: pairs of milliseconds and degrees, joined by straight lines. */
type Course = [ms: number, yaw: number][];

interface FaceTrace {
  readings: number;
  yaw?: Course;
  /** Whether the eyes are shut at this time. */
  shut?: (ms: number) => boolean;
  /** One when left out. */
  faces?: number;
}

const twoBlinks = (ms: number) => (ms >= 1000 && ms <= 1133) || (ms >= 1933 && ms <= 2000);

// prettier-ignore
const SIM_TRACES = {
  turn: {
    readings: 114,
    yaw: [[1400, 0], [2467, 21], [3100, 26], [4300, 0], [5000, -21], [5500, -26], [6267, -11], [6333, -9], [6800, 0]],
  },
  'turn-incomplete': { readings: 120, yaw: [[1400, 0], [2400, 21], [3100, 26], [4800, 11], [4867, 9], [5400, 0]] },
  blink: { readings: 75, shut: twoBlinks },
  'blink-moving': { readings: 105, shut: twoBlinks, yaw: [[2567, 0], [2733, 7.7], [2900, 12]] },
  dark: { readings: 105, faces: 0 },
  glasses: { readings: 90, shut: () => true },
  'two-faces': { readings: 105, faces: 2 },
} satisfies Record<string, FaceTrace>;

export type TraceName = keyof typeof SIM_TRACES;

/** What a face detector would report of somebody who does that, with the tremor of a real head. */
export function samplesOf(name: TraceName): LivenessSample[] {
  const { readings, yaw = [], shut, faces = 1 }: FaceTrace = SIM_TRACES[name];
  return Array.from({ length: readings }, (_, i) => {
    const t = Math.round((i * 1000) / HZ);
    const tremor = (by: number, beat: number) => by * Math.sin(i * beat);
    const eye = shut?.(t) ? 0.03 : 0.95;
    const face: Face = {
      yaw: yawAt(yaw, t) + tremor(0.75, 0.9),
      pitch: tremor(0.6, 0.7),
      roll: tremor(0.6, 0.5),
      leftEye: eye + tremor(0.03, 1.3),
      rightEye: eye + tremor(0.03, 1.7),
      x: 150 + tremor(1.5, 0.4),
      y: 190 + tremor(1.5, 0.3),
      w: 180,
      h: 230,
    };
    const beside = { ...face, x: face.x + 180, w: 120, h: 150 };
    return { t, frameW: 480, frameH: 640, faces: [face, beside].slice(0, faces) };
  });
}

function yawAt(course: Course, ms: number): number {
  const next = course.findIndex(([at]) => at >= ms);
  if (next <= 0) return course.at(next)?.[1] ?? 0;
  const [[from, a], [to, b]] = course.slice(next - 1);
  return a + ((b - a) * (ms - from)) / (to - from);
}
