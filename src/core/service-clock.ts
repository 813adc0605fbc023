/** How far the service's clock is ahead of the phone's, which its owner may have set by hand. */
let ahead = 0;

/** An answer's `Date` names the second in which it was written, at some moment since `askedAt`. */
export function setServiceClock(date: string | null, askedAt: number): void {
  const second = Date.parse(date ?? '');
  if (second) ahead = Math.min(second + 1000 - askedAt, Math.max(second - Date.now(), ahead));
}

/** For whatever is compared with a time that the service gave. */
export const serviceNow = (): number => Date.now() + ahead;
