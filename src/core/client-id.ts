import { randomText } from './random-text';

const LENGTH = 24;

/** An id for something the service doesn't know yet; later ids sort after earlier ones. */
export function newClientId(): string {
  const time = Date.now().toString(36);
  return time + randomText(LENGTH - time.length);
}
