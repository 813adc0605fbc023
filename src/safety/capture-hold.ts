import { loadScreenCapture } from '@/platform/screen-capture';
import type { ScreenCapture } from '@/platform/types';

interface Holder {
  /** Capture is blocked now, or can't be. */
  onApplied: () => void;
  /** Only the holder that came last hears of it. */
  onScreenshot: () => void;
}

let facility: Promise<ScreenCapture | null> | undefined;
let holds = 0;
const stack: string[] = [];

const ignore = () => null;

/** Blocks screen capture until the function it returns is called. */
export function holdCapture({ onApplied, onScreenshot }: Holder): () => void {
  const key = `quorel-shot-${++holds}`;
  const held = () => stack.includes(key);
  let stopListening: (() => void) | undefined;
  stack.push(key);

  facility ??= loadScreenCapture().catch(ignore);
  const blocking = facility.then(async (capture) => {
    if (held()) await capture?.block(key).catch(ignore);
    if (held()) {
      onApplied();
      stopListening = capture?.onScreenshot(() => stack.at(-1) === key && onScreenshot());
    }
    return capture;
  });

  return () => {
    stack.splice(stack.indexOf(key), 1);
    stopListening?.();
    // After the block's own answer, which must not overtake this.
    blocking.then((capture) => capture?.allow(key)).catch(ignore);
  };
}
