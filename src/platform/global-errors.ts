import { IS_DEV } from './app-info';

type Engine = {
  enablePromiseRejectionTracker?: (options: {
    allRejections: boolean;
    onUnhandled: (id: number, reason: unknown) => void;
  }) => void;
};

/** Tells of every error nobody caught, before the system's own handler deals with it. */
export function chainGlobalHandler(onError: (error: unknown) => void): void {
  const previous = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown, isFatal?: boolean) => {
    onError(error);
    previous(error, isFatal);
  });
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
