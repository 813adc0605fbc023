import { track } from './analytics';
import { msSince } from '../ms-since';
import { devicePrefs, readJSON, writeJSON } from '../storage';
import { createTapGate, type TouchPoint } from './tap-gate';

const TAP_SLOP = 10;
const TAP_MAX_MS = 500;
const WINDOW = 'analytics.tapWindow';
/** A browser follows up a touch with the same as a mouse. */
const MOUSE_ECHO_MS = 1_000;

/** What the shell knows of the moment: kept up to date by useTapContext. */
export const tapCtx = {
  screen: 'index',
  theme: 'dark' as 'dark' | 'light',
  allowed: false,
};

type Spot = { pageX: number; pageY: number };

/** A touch of the phone or of a browser, or a mouse, which has no list of fingers. */
interface PressEvent {
  nativeEvent: Partial<Spot> & { touches?: ArrayLike<unknown>; changedTouches?: ArrayLike<Spot> };
}

interface LayoutEvent {
  nativeEvent: { layout: { width: number; height: number } };
}

const seen = new WeakSet<object>();
let lastTouchAt = -Infinity;
let gate: ReturnType<typeof createTapGate> | undefined;

const theGate = () =>
  (gate ??= createTapGate({
    initial: readJSON<unknown>(devicePrefs, WINDOW, null),
    onCount: (window) => writeJSON(devicePrefs, WINDOW, window),
  }));

function pointOf({ nativeEvent }: PressEvent): TouchPoint {
  const { pageX = 0, pageY = 0 } = nativeEvent.changedTouches?.[0] ?? nativeEvent;
  return { x: pageX, y: pageY, t: Date.now() };
}

function isTap(start: TouchPoint, end: TouchPoint): boolean {
  const lasted = end.t - start.t;
  return lasted >= 0 && lasted < TAP_MAX_MS && Math.hypot(end.x - start.x, end.y - start.y) <= TAP_SLOP;
}

const share = (part: number, whole: number): number =>
  Math.round(Math.min(1, Math.max(0, part / whole)) * 1000) / 1000;

/** Handlers for a view that reports taps and claims none. The innermost surface owns a touch. */
export function createTapSurface(screenOf: () => string | null) {
  let start: TouchPoint | null = null;
  let width = 0;
  let height = 0;

  function begin(event: PressEvent): void {
    const { nativeEvent } = event;
    const own = !seen.has(nativeEvent) && (nativeEvent.touches?.length ?? 1) === 1;
    seen.add(nativeEvent);
    start = own ? pointOf(event) : null;
  }

  function end(event: PressEvent): void {
    const from = start;
    start = null;
    if (!from || event.nativeEvent.touches?.length || !isTap(from, pointOf(event))) return;
    const screen = tapCtx.allowed ? screenOf() : null;
    if (!screen) return;
    const { send, rage } = theGate()(from);
    if (!send || width < 1 || height < 1) return;
    track('ui_tap', {
      screen,
      x: share(from.x, width),
      y: share(from.y, height),
      rage,
      theme: tapCtx.theme,
      w: Math.round(width),
      h: Math.round(height),
    });
  }

  return {
    onTouchStart: (event: PressEvent) => {
      lastTouchAt = Date.now();
      begin(event);
    },
    onTouchEnd: (event: PressEvent) => {
      lastTouchAt = Date.now();
      end(event);
    },
    onTouchCancel: () => {
      start = null;
    },
    // Only a browser calls these two.
    onMouseDown: (event: PressEvent) => {
      if (msSince(lastTouchAt) > MOUSE_ECHO_MS) begin(event);
    },
    onMouseUp: (event: PressEvent) => {
      if (msSince(lastTouchAt) > MOUSE_ECHO_MS) end(event);
    },
    onLayout: ({ nativeEvent: { layout } }: LayoutEvent) => {
      ({ width, height } = layout);
    },
  };
}
