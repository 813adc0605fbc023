/**
 * A browser stamps a frame with the moment it was due. That may lie before the start of an animation,
 * which would then first jump backwards; so a frame gets the time at which it is drawn.
 */
export function setFrameClock(): void {
  const request = globalThis.requestAnimationFrame;
  globalThis.requestAnimationFrame = (draw) => request(() => draw(performance.now()));
}
