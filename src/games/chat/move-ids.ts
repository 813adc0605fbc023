import { newClientId } from '@/core/client-id';
import type { GameMove } from '@/core/wire/games';

/** Lets the service recognise a move that the member makes again after a failure. */
export function createMoveIds() {
  let slot: { signature: string; id: string } | null = null;
  return {
    /** `round` tells a new spin from an earlier one that arrived although its answer didn't. */
    idFor(move: GameMove, round = 0): string | undefined {
      if (move.type !== 'xo' && move.type !== 'bottle') return undefined;
      const signature = JSON.stringify([move, round]);
      if (slot?.signature !== signature) slot = { signature, id: newClientId() };
      return slot.id;
    },
    arrived(): void {
      slot = null;
    },
  };
}
