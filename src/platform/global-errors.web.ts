export type Handler = (error: unknown, isFatal?: boolean) => void;

/** The browser prints what nobody caught by itself. */
let handler: Handler = () => {};
let listening = false;

/** The handler for errors nobody caught; call it from the one that takes its place. */
export function getErrorHandler(): Handler {
  return handler;
}

export function setErrorHandler(next: Handler): void {
  handler = next;
  if (listening) return;
  listening = true;
  globalThis.addEventListener?.('error', ({ error }) => {
    // Without an error it is a notice of the browser's own, about layout for example.
    if (error) handler(error, false);
  });
}

/** Reports every promise that fails with nobody listening. */
export function trackRejections(fn: (error: unknown) => void): void {
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => fn(reason));
}
