/** Greets the member on their birthday. */
export const BirthdayWatcher = () => null;
