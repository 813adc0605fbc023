/** Tells of every error nobody caught; the browser prints it by itself. */
export function chainGlobalHandler(onError: (error: unknown) => void): void {
  globalThis.addEventListener?.('error', ({ error }) => {
    // Without an error it is a notice of the browser's own, about layout for example.
    if (error) onError(error);
  });
}

/** Reports every promise that fails with nobody listening. */
export function trackRejections(fn: (error: unknown) => void): void {
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => fn(reason));
}
