import { digits } from '@/core/digits';
import type { Lang } from '@/core/prefs';

import { auto, isIsolated, keepSigns } from './bidi';
import { en, fa, type TextKey } from './catalogue';

export type { Lang, TextKey };
export type Variables = Readonly<Record<string, string | number>>;

/** For a key that is put together from what the service sent. */
export const hasText = (key: string): key is TextKey => Object.hasOwn(fa, key);

/** The text of a key: in that language, else in Persian, else the key itself. */
export function translate(lang: Lang, key: TextKey, variables?: Variables): string {
  const text = (lang === 'fa' ? fa : en)[key] ?? fa[key] ?? key;
  const filled = variables ? interpolate(text, variables, lang) : text;
  return lang === 'fa' ? keepSigns(filled) : filled;
}

/** Fills {name} places in one pass; a placeholder without a variable stays as written. */
export const interpolate = (text: string, variables: Variables, lang: Lang): string =>
  text.replace(/\{([A-Za-z0-9_]+)\}/g, (place, name: string) => {
    const value = variables[name];
    return value === undefined ? place : insertion(value, lang);
  });

// A word of the other direction would reorder the sentence around it, so texts go in isolated.
function insertion(value: string | number, lang: Lang): string {
  if (typeof value === 'number') return digits(value, lang);
  return value === '' || isIsolated(value) ? value : auto(value);
}
