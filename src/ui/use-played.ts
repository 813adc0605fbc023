import { useEffect, useState } from 'react';

/** A slow phone may begin later than told. */
const MARGIN_MS = 500;

/**
 * Whether an animation of this length is over, so that it can be taken away: a browser plays one that is
 * told as a style again whenever its screen has been covered.
 */
export function usePlayed(ms: number): boolean {
  const [played, setPlayed] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setPlayed(true), ms + MARGIN_MS);
    return () => clearTimeout(timer);
  }, [ms]);
  return played;
}
