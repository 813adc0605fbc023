/** A read has failed, or has nothing to show and waits for a connection. */
export const outOfReach = (read: { isError: boolean; isPaused: boolean; data: unknown }): boolean =>
  read.isError || (read.isPaused && read.data === undefined);
