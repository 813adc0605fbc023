/** The wait before something is tried again: it doubles with each try that was in vain, up to a limit. */
export const backoff = (inVain: number, firstMs = 2_000, longestMs = 60_000): number =>
  Math.min(firstMs * 2 ** Math.max(0, inVain - 1), longestMs);
