import { IS_DEV } from './app-info';

export type Handler = (error: unknown, isFatal?: boolean) => void;

type Engine = {
  enablePromiseRejectionTracker?: (options: {
    allRejections: boolean;
    onUnhandled: (id: number, reason: unknown) => void;
  }) => void;
};

/** The handler for errors nobody caught; call it from the one that takes its place. */
export function getErrorHandler(): Handler {
  return ErrorUtils.getGlobalHandler();
}

export function setErrorHandler(handler: Handler): void {
  ErrorUtils.setGlobalHandler(handler);
}

/** Reports every promise that fails with nobody listening. */
export function trackRejections(fn: (error: unknown) => void): void {
  const engine = (globalThis as { HermesInternal?: Engine }).HermesInternal;
  engine?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled(_id, reason) {
      // This takes the place of the tracker that tells a developer.
      if (IS_DEV) console.error('Unhandled rejection:', reason);
      fn(reason);
    },
  });
}
