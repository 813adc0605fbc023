import { dismissKeyboard, keyboardHeight } from './view/keyboard';

interface Handler {
  fn: () => boolean;
}

const handlers: Handler[] = [];
const covers: Handler[] = [];

function add(list: Handler[], handler: Handler): () => void {
  list.push(handler);
  return () => {
    const at = list.indexOf(handler);
    if (at >= 0) list.splice(at, 1);
  };
}

/** The latest handler is asked first; true = consumed. */
export const onHardwareBack = (fn: () => boolean) => add(handlers, { fn });

/** For what lies over the whole app: it takes every press, also from screens that come up beneath it. */
export const coverHardwareBack = (fn: () => void) =>
  add(covers, {
    fn() {
      fn();
      return true;
    },
  });

// Escape is the phone's back button. An open modal window takes it on the document, before the window hears it.
globalThis.addEventListener?.('keyup', (event) => {
  if (event.key !== 'Escape') return;
  if ([...handlers, ...covers].reverse().some((handler) => handler.fn())) return;
  if (event.isTrusted && keyboardHeight() > 0) dismissKeyboard();
  else if (globalThis.navigation?.canGoBack) history.back();
});

// The browser's own back button does what Escape does. A browser without the Navigation API just goes back.
globalThis.navigation?.addEventListener('navigate', (event) => {
  const from = navigation.currentEntry?.index ?? 0;
  const back = event.navigationType === 'traverse' && event.destination.index < from;
  const wanted = handlers.length + covers.length > 0 || document.querySelector('[aria-modal]') !== null;
  if (!back || !wanted || !event.userInitiated || !event.cancelable) return;
  event.preventDefault();
  // Later, because a step back of the app's own would start from the one the browser is still calling off.
  setTimeout(() => document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true })));
});

/** A page can't close itself: the app ends and a page with a link to it takes its place. */
export function exitApp(): void {
  const page = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<meta name="color-scheme" content="light dark"><title>Quorel</title>
<body style="display:grid;place-items:center;height:100vh;margin:0;font:24px sans-serif">
<a href="${location.origin}/" style="color:inherit;text-decoration:none">Quorel ↻</a>`;
  location.replace(URL.createObjectURL(new Blob([page], { type: 'text/html' })));
}
