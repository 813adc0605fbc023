/** On the phone the router takes the system's links by itself. */
export const onSystemLink = (_fn: (link: string) => void) => (): void => {};
