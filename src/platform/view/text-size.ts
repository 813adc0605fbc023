/** The phone enlarges the app's texts by itself. */
export function playTextSize(): void {}
