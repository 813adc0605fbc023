import { D } from '@/ui/motion';
import type { LayerSpec } from '@/ui/scenes/Scene';
import { APPEAR, EASE } from '@/ui/scenes/track';

export const appear = (delay: number, duration: number = D.slow): LayerSpec => ({
  delay,
  duration,
  ease: EASE.out,
  op: APPEAR,
});
