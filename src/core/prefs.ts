import { firstLanguage } from '@/platform/locale';

import { useMember } from './member';
import { createPersisted } from './persisted-store';

export type Lang = 'fa' | 'en';
export type Appearance = 'system' | 'light' | 'dark';

export interface Prefs {
  /** null = not chosen yet: the interface follows the phone. */
  lang: Lang | null;
  appearance: Appearance;
  sound: boolean;
  haptics: boolean;
  forceReducedMotion: boolean;
  /** Ask `quickSignInOn`, which knows whose it is. */
  quickSignIn: boolean;
  /** The id of the member who set it. */
  quickSignInFor: string | null;
  quickSignInRelock: boolean;
}

const DEFAULTS: Prefs = {
  lang: null,
  appearance: 'system',
  sound: true,
  haptics: true,
  forceReducedMotion: false,
  quickSignIn: false,
  quickSignInFor: null,
  quickSignInRelock: true,
};

export const usePrefs = createPersisted('prefs.v1', DEFAULTS, (save) => ({
  setLang: (lang: Lang) => save({ lang }),
  setAppearance: (appearance: Appearance) => save({ appearance }),
  setSound: (sound: boolean) => save({ sound }),
  setHaptics: (haptics: boolean) => save({ haptics }),
  setForceReducedMotion: (forceReducedMotion: boolean) => save({ forceReducedMotion }),
  setQuickSignIn: (quickSignIn: boolean) =>
    save({ quickSignIn, quickSignInFor: useMember.getState().lastId }),
  setQuickSignInRelock: (quickSignInRelock: boolean) => save({ quickSignInRelock }),
}));

export function deviceLang(): Lang {
  const code = firstLanguage();
  return !code || code === 'fa' ? 'fa' : 'en';
}

const langOf = (prefs: Prefs): Lang => prefs.lang ?? deviceLang();

/** The interface language, for code outside components. */
export const currentLang = (): Lang => langOf(usePrefs.getState());

// The selector asks the phone on every render; a call in the hook's body would be memoised.
export const useLangValue = (): Lang => usePrefs(langOf);
