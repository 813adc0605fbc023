/** On the phone the typeface is part of the app (see app.config.ts). */
export function loadFonts(): void {}
