/** A place that several on the podium share, and the one after it. */
export function podiumTie(places: readonly number[]): { place: number; count: number; next: number } | null {
  for (const place of [1, 2]) {
    const count = places.slice(0, 3).filter((each) => each === place).length;
    if (count > 1) return { place, count, next: place + count };
  }
  return null;
}
