import { digits } from '@/core/digits';
import type { Lang } from '@/core/prefs';

import { auto, isIsolated } from './bidi';
import { en, fa } from './catalogue';

export type { Lang };
export type Variables = Readonly<Record<string, string | number>>;

/** The text of a key: in that language, else in Persian, else the key itself. */
export function translate(lang: Lang, key: string, variables?: Variables): string {
  const own: Readonly<Record<string, string>> = lang === 'fa' ? fa : en;
  const persian: Readonly<Record<string, string>> = fa;
  const text = own[key] ?? persian[key] ?? key;
  return variables ? interpolate(text, variables, lang) : text;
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
