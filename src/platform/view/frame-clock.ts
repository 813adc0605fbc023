/** Frames on the phone already tell the time right. */
export function setFrameClock(): void {}
