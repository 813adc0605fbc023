import { cubicBezier } from 'react-native-reanimated';

import { motion } from './tokens';

/** Curves of `E` for motion that is told as a style: it needs no shared value, and the script has no part in it. */
export const CSS = {
  turn: cubicBezier(...motion.easeTurn),
  move: cubicBezier(...motion.easeMove),
} as const;
