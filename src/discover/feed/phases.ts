import { D } from '@/ui/motion';

const LIKE_EXIT_MS = D.story;

/** How a card comes and goes: over what distance, in what time. */
export const MOTIONS = {
  arrive: { leaves: false, dy: 24, duration: D.slow },
  arriveQuick: { leaves: false, dy: 24, duration: D.base },
  leavePass: { leaves: true, dy: 16, duration: D.exitShort },
  leaveLike: { leaves: true, dy: 24, duration: LIKE_EXIT_MS },
} as const;

export type Phase = keyof typeof MOTIONS;
