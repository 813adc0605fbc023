import { getCalendars, getLocales } from 'expo-localization';

/** The language the phone prefers: "fa", "de" … */
export function firstLanguage(): string | null {
  return getLocales()[0]?.languageCode ?? null;
}

export function timeZone(): string | null {
  return getCalendars()[0]?.timeZone ?? null;
}
