/** After a drag. A phone presses nothing then. */
export function ignoreClick(): void {
  'worklet';
}
