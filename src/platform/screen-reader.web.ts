import { onSim, sim } from './sim';

const HIDDEN = 'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';

function region(live: 'polite' | 'assertive'): HTMLElement {
  const id = `announce-${live}`;
  const existing = document.getElementById(id);
  if (existing) return existing;
  const element = document.createElement('div');
  element.id = id;
  element.ariaLive = live;
  element.style.cssText = HIDDEN;
  document.body.append(element);
  return element;
}

/** Read after what is being said, or at once where it interrupts. */
export function announce(text: string, { interrupt = false } = {}): void {
  if (!globalThis.document) return;
  const element = region(interrupt ? 'assertive' : 'polite');
  // A line of its own, so that the same words are read again.
  const line = document.createElement('div');
  line.textContent = text;
  element.append(line);
  if (element.childElementCount > 3) element.firstElementChild?.remove();
}

/** What has been read stays in the page, and may name people. */
export function forgetAnnouncements(): void {
  for (const live of ['polite', 'assertive'] as const)
    globalThis.document?.getElementById(`announce-${live}`)?.replaceChildren();
}

/** False when the view has left the page or can't take the focus. */
export function focusView(view: unknown): boolean {
  if (!(view instanceof HTMLElement) || !view.isConnected) return false;
  if (!view.hasAttribute('tabindex')) view.tabIndex = -1;
  view.focus({ preventScroll: true });
  return document.activeElement === view;
}

/** What the member is at; null while that is nothing. */
export const focusedView = (): unknown =>
  document.activeElement === document.body ? null : document.activeElement;

/** A browser doesn't tell. */
export async function isScreenReaderOn(): Promise<boolean> {
  return sim.screenReader ?? false;
}

export const onScreenReader = (fn: (on: boolean) => void): (() => void) =>
  onSim('screenReader', () => fn(sim.screenReader ?? false));
