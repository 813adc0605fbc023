/** The language the browser prefers: "fa", "de" … */
export function firstLanguage(): string | null {
  return globalThis.navigator?.language?.split('-')[0]?.toLowerCase() || null;
}

export function timeZone(): string | null {
  return Intl.DateTimeFormat().resolvedOptions().timeZone || null;
}
