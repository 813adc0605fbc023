import { beforeEach, expect, test, vi } from 'vitest';

const phone = vi.hoisted(() => ({ language: null as string | null }));
vi.mock('@/platform/locale', () => ({ firstLanguage: () => phone.language }));

async function start(stored?: string) {
  vi.resetModules();
  const { devicePrefs } = await import('./storage');
  if (stored !== undefined) devicePrefs.set('prefs.v1', stored);
  const { currentLang, usePrefs } = await import('./prefs');
  return {
    prefs: usePrefs.getState,
    currentLang,
    saved: () => JSON.parse(devicePrefs.getString('prefs.v1')!),
  };
}

beforeEach(() => {
  phone.language = null;
});

test.each([
  [null, 'fa'],
  ['fa', 'fa'],
  ['de', 'en'],
])('a phone in %s speaks %s until the member chooses', async (language, lang) => {
  phone.language = language;
  const { prefs, currentLang } = await start();
  expect(currentLang()).toBe(lang);
  expect(prefs().lang).toBeNull();
  prefs().setLang('fa');
  expect(currentLang()).toBe('fa');
});

test('a stored part is completed by the defaults, and saved whole', async () => {
  const { prefs, saved } = await start('{"lang":"en","old":1}');
  expect(prefs()).toMatchObject({ lang: 'en', appearance: 'system', sound: true, quickSignInRelock: true });
  prefs().setSound(false);
  expect(saved()).toEqual({
    lang: 'en',
    appearance: 'system',
    sound: false,
    haptics: true,
    forceReducedMotion: false,
    quickSignIn: false,
    quickSignInFor: null,
    quickSignInRelock: true,
  });
});

test('a broken record counts as none', async () => {
  const { prefs } = await start('{"lang":');
  expect(prefs()).toMatchObject({ lang: null, sound: true });
});
