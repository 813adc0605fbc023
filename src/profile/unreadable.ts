/** A read has failed, or has nothing to show and waits for a connection. */
export const isUnreadable = (read: { isError: boolean; isPaused: boolean; data: unknown }): boolean =>
  read.isError || (read.isPaused && read.data === undefined);
