/** Wherever the mouse is let go: the peek lies over what was pressed, which hears no more of it. */
export function onMouseLift(fn: () => void): () => void {
  globalThis.addEventListener('mouseup', fn, { once: true });
  return () => globalThis.removeEventListener('mouseup', fn);
}
