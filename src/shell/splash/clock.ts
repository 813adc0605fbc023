import { TURN_MS, WINK_MS } from './keyframes';

export const FULL_SPLASH_MS = TURN_MS + WINK_MS;
export const REDUCED_HOLD_MS = 900;

/** How long the splash plays before it may go. */
function splashDoneAt(on: { reducedMotion: boolean; screenReader: boolean }): number {
  if (on.reducedMotion) return REDUCED_HOLD_MS;
  return on.screenReader ? TURN_MS : FULL_SPLASH_MS;
}

interface SplashClock {
  reducedMotion: boolean;
  /** Not known yet when the splash starts. */
  screenReader: Promise<boolean>;
  onDone: () => void;
  now?: () => number;
}

/** Calls onDone once, unless the returned function was called before. */
export function startSplashClock({
  reducedMotion,
  screenReader,
  onDone,
  now = Date.now,
}: SplashClock): () => void {
  const start = now();
  let over = false;
  const fire = () => {
    over = true;
    onDone();
  };
  let timer = setTimeout(fire, splashDoneAt({ reducedMotion, screenReader: false }));

  const shorten = (on: boolean) => {
    if (!on || over || reducedMotion) return;
    clearTimeout(timer);
    const left = splashDoneAt({ reducedMotion, screenReader: true }) - (now() - start);
    timer = setTimeout(fire, Math.max(0, left));
  };
  screenReader.then(shorten, () => {});

  return () => {
    over = true;
    clearTimeout(timer);
  };
}
