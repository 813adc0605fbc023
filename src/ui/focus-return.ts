import { useEffect, useRef, type RefObject } from 'react';

import { focusedView, focusView } from '@/platform/screen-reader';

type Control = RefObject<unknown>;

const OPENER_WITHIN_MS = 1500;
const RETURN_AFTER_MS = 450;

let lastTrigger: { control: Control; at: number } | null = null;
let pending: { timer: ReturnType<typeof setTimeout>; controls: Control[] } | null = null;

/** Remembers the control pressed last: an overlay that opens now belongs to it. */
export function noteTrigger(control: Control): void {
  lastTrigger = { control, at: performance.now() };
}

/** The controls an overlay that opens now gives the focus back to, its own opener first. */
export function takeOpeners(): Control[] {
  const handedOver = pending?.controls ?? [];
  clearTimeout(pending?.timer);
  pending = null;

  const trigger = lastTrigger;
  lastTrigger = null;
  const opened = trigger && performance.now() - trigger.at <= OPENER_WITHIN_MS;
  return opened ? [trigger.control, ...handedOver] : handedOver;
}

/** Waits a moment, in case another overlay takes over, then focuses the first control still on screen. */
export function returnFocus(controls: Control[]): void {
  if (!controls.length) return;
  clearTimeout(pending?.timer);
  // A dialog and the sheet that it was opened from may close together: the dialog's opener goes with the sheet.
  const all = [...controls, ...(pending?.controls ?? [])];
  const before = focusedView();
  const timer = setTimeout(() => {
    pending = null;
    const now = focusedView();
    // The member has gone on: to take the focus away would end what they type or hold.
    if (now && now !== before) return;
    all.some((control) => focusView(control.current));
  }, RETURN_AFTER_MS);
  pending = { timer, controls: all };
}

/** For an overlay: when it closes, the screen reader goes back to where it was opened. */
export function useReturnFocus(open: boolean): void {
  const openers = useRef<Control[]>([]);
  useEffect(() => {
    if (open) {
      openers.current = takeOpeners();
    } else {
      returnFocus(openers.current);
      openers.current = [];
    }
  }, [open]);
}
