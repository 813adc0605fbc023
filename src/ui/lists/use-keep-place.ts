import { useEffect, useState } from 'react';

/** The jump is with the native list by then. */
const JUMPED_MS = 100;
const KEEP_PLACE = { minIndexForVisible: 0 };

/**
 * A list's `maintainVisibleContentPosition`. Android notes the row in sight, then scrolls, then mounts, and moves the
 * list by what that row has moved: a jump that comes with new rows would miss by their height. So the list keeps its
 * place only when no jump is new; `jump` is another object for each.
 */
export function useKeepPlace(jump: object | undefined) {
  const [settled, setSettled] = useState(jump);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(jump), JUMPED_MS);
    return () => clearTimeout(timer);
  }, [jump]);
  return settled === jump ? KEEP_PLACE : undefined;
}
