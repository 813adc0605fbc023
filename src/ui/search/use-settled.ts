import { useEffect, useState } from 'react';

/** The value as it stood at its last pause, such as a text that is being typed. */
export function useSettled<T>(value: T, pauseMs: number, atFirst = value): T {
  const [settled, setSettled] = useState(atFirst);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), pauseMs);
    return () => clearTimeout(timer);
  }, [value, pauseMs]);
  return settled;
}
