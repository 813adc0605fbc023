/** The push engine's place among the app services. */
export function usePush(): void {}
