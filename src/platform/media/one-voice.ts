import type { Player } from '../types';

let heard: Player | null = null;

/** The voice that plays makes room for the next one, wherever that is. */
export function takeTurn(player: Player): void {
  if (heard !== player) heard?.pause();
  heard = player;
}
