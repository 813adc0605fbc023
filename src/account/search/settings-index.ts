import { translate, type Lang } from '@/i18n/translate';

import {
  SETTINGS_GROUPS,
  SETTINGS_MAP,
  type Named,
  type SettingsGroup,
  type SettingsRoute,
} from '../hub/settings-map';

interface Names {
  label: string;
  /** Empty where there is none. */
  sub: string;
  words: readonly string[];
}

/** A row of the hub, or an option on the screen behind one. */
export interface SettingsEntry {
  id: string;
  group: SettingsGroup;
  route: SettingsRoute;
  names: Record<Lang, Names>;
  /** Of an option: the row it lies behind. */
  parent?: SettingsEntry;
  /** Of an option: where its screen lands. */
  focus?: string;
}

const namesIn = (lang: Lang, { label, sub, words }: Named): Names => ({
  label: translate(lang, label),
  sub: sub
    ? translate(lang, sub)
        .replace(/\{\w+\}/g, ' ')
        .trim()
    : '',
  words: words?.[lang] ?? [],
});

const namesOf = (named: Named) => ({ fa: namesIn('fa', named), en: namesIn('en', named) });

export const buildSettingsIndex = (): SettingsEntry[] =>
  SETTINGS_MAP.flatMap((place) => {
    const { id, group, route, options = {} } = place;
    const parent = { id, group, route, names: namesOf(place) };
    return [
      parent,
      ...Object.entries(options).map(([focus, option]) => ({
        id: `${id}.${focus}`,
        group,
        route: option.route ?? route,
        names: namesOf(option),
        parent,
        focus,
      })),
    ];
  });

/** The way to it: "Settings › Preferences › Notifications". */
export const settingsCrumb = ({ group, parent }: SettingsEntry, lang: Lang): string =>
  [translate(lang, 'j7.settings.title'), translate(lang, SETTINGS_GROUPS[group]), parent?.names[lang].label]
    .filter(Boolean)
    .join(' › ');
