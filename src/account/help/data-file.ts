const LOOPBACK = /^http:\/\/(127\.0\.0\.1|localhost)(:\d+)?\//;

/** The phone opens whatever it is given, also an address that starts another app. */
export const isFileAddress = (address: string, dev: boolean): boolean =>
  /^https:\/\/[^/\s]/.test(address) || (dev && LOOPBACK.test(address));
