export interface Box {
  x: number;
  y: number;
  width: number;
}

export const SPOT = 44;
const MARGIN = 8;
/** Of the conversation's header, whose buttons stay in reach. */
const HEADER = 58;

/** From the bubble's top corner on the start side: towards the end side, and up. */
export const OFFSETS = [
  [0, -52],
  [8, -105],
  [32, -152],
  [70, -190],
  [117, -214],
  [170, -222],
] as const;

const [REACH, RISE] = OFFSETS[5];

/** Where the fan begins, measured from the window's start side and top. It moves as a whole to stay inside. */
export function fanOrigin(bubble: Box, window: { width: number; top: number; rtl: boolean }) {
  const start = window.rtl ? window.width - bubble.x - bubble.width : bubble.x;
  return {
    start: Math.min(start, window.width - MARGIN - SPOT - REACH),
    top: Math.max(bubble.y, window.top + HEADER + MARGIN - RISE),
  };
}
