import { useEffect, useRef } from 'react';

/** Tells what comes back late whether the part of the screen that asked for it still stands. */
export function useStillThere(): () => boolean {
  const there = useRef(false);
  useEffect(() => {
    there.current = true;
    return () => void (there.current = false);
  }, []);
  return () => there.current;
}
