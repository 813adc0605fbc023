/**
 * How long ago something was that the app remembers by the phone's own clock. What seems to lie ahead was long ago:
 * that clock has been put back since, and would else stand still until it has caught up.
 */
export const msSince = (then: number, now = Date.now()): number => (now < then ? Infinity : now - then);
