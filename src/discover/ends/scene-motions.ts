import { D } from '@/ui/motion';
import type { LayerSpec } from '@/ui/scenes/Scene';
import { EASE, type Track } from '@/ui/scenes/track';

export const between = (from: number, to: number): Track => [
  [0, 1],
  [from, to],
];

export const appear = (delay: number, duration: number = D.slow): LayerSpec => ({
  delay,
  duration,
  ease: EASE.out,
  op: between(0, 1),
});
