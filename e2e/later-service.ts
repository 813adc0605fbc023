import type { Page } from '@playwright/test';

/** What the service names from a fixed list. */
const WORD = /^([a-z]+(_[a-z]+)*|[A-Z]+(_[A-Z]+)*)$/;

/** The same in words that the app doesn't know, and under an id of its own. */
function strange(value: unknown, name = ''): unknown {
  if (Array.isArray(value)) return value.map((item) => strange(item, name));
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, strange(field, key)]));
  if (name === 'id') return typeof value === 'number' ? value + 1e6 : `${String(value)}-anew`;
  return typeof value === 'string' && WORD.test(value) && !name.endsWith('Id') ? `${value}_anew` : value;
}

function later(value: unknown): unknown {
  if (Array.isArray(value)) {
    const [first, ...rest] = value;
    const grows = value.length > 0 && (typeof first === 'object' || WORD.test(String(first)));
    return (grows ? [first, strange(first), ...rest] : value).map(later);
  }
  if (!value || typeof value !== 'object') return value;
  const fields = Object.entries(value).map(([key, field]) => [
    key,
    // A game's round has as many faces as it has.
    key === 'candidates' ? field : later(field),
  ]);
  return { ...Object.fromEntries(fields), anew: {} };
}

/** The service answers this page as a later one may: with further fields, and something new in every list. */
export const answerLater = (page: Page) =>
  page.route('**/v1/**', async (route) => {
    const response = await route.fetch();
    const text = await response.text();
    const body = response.ok() && text ? JSON.stringify(later(JSON.parse(text))) : text;
    await route.fulfill({ response, body });
  });
