/**
 * A pan begins only after some travel. Given what the finger moved since then and in all, this returns the lost
 * part bit by bit: what is dragged catches up with the finger and doesn't jump to it.
 */
export function fingerTravel(moved: number, inAll: number): number {
  'worklet';
  const lost = inAll - moved;
  return lost === 0 ? moved : moved + lost * Math.min(1, Math.abs(moved / lost));
}
