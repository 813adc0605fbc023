/** A phone has no mouse. */
export const onMouseLift =
  (_fn: () => void): (() => void) =>
  () => {};
