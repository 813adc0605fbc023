const KEY_LENGTH = 60;

/** Where members type personal details; a sheet opened over one of them is left out as well. */
const TAP_EXCLUDED = new Set([
  'signup/birth-date',
  'dob',
  'signup/essentials',
  'name',
  'profile-setup',
  'profile/setup',
  'profile/about',
  'profile/about/_field',
  'sheet/birth-date',
  'sheet/about-country',
  'sheet/about-row-menu',
  'sheet/about-advanced',
  'sheet/preferences',
]);

/** The name of a route without anything a member's link may carry: "chat/[id]" is "chat/_id". */
export function routeKey(segments: readonly string[]): string {
  const path = segments
    .filter((segment) => !/^\(.*\)$/.test(segment))
    .map((segment) =>
      segment
        .replace(/^\[(?:\.\.\.)?(.*)\]$/, '_$1')
        .toLowerCase()
        .replace(/[^a-z0-9_-]/g, ''),
    )
    .filter(Boolean)
    .join('/');
  const key = path
    .replace(/^[^a-z0-9]+/, '')
    .slice(0, KEY_LENGTH)
    .replace(/\/+$/, '');
  return key || 'index';
}

export type OverlayKind = 'sheet' | 'dialog' | 'overlay';

/** "sheet/birth-date", also for a sheet named "birth-date-sheet". */
export function overlayKey(kind: OverlayKind, name = ''): string {
  const short = name
    .toLowerCase()
    .replace(/[^a-z0-9_-]+/g, '-')
    .replace(new RegExp(`(^|[-_])${kind}$`), '')
    .replace(/^[^a-z0-9]+/, '')
    .slice(0, KEY_LENGTH - kind.length - 1)
    .replace(/[-_]+$/, '');
  return short ? `${kind}/${short}` : kind;
}

export const rootTapScreen = (screen: string): string | null => (TAP_EXCLUDED.has(screen) ? null : screen);

export const overlayTapScreen = (key: string, screen: string): string | null =>
  TAP_EXCLUDED.has(key) || TAP_EXCLUDED.has(screen) ? null : key;
