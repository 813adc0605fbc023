import type { NoticeDestination } from '@/core/wire/notices';

import { pathForDestination } from './notice-routes';

export interface ShownRoute {
  pathname: string;
  params: Partial<Record<string, string | string[]>>;
}

/** The query of a link is copied as it came: a stray "%" is compared as it stands. */
function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** `from` tells only how a screen was reached, and is never compared. */
export function pathShowing(path: string, { pathname, params }: ShownRoute): boolean {
  const [screen, query = ''] = path.split('?');
  if (screen !== pathname) return false;
  return query.split('&').every((pair) => {
    const [name, value = ''] = pair.split('=').map(decoded);
    return !name || name === 'from' || [params[name]].flat().includes(value);
  });
}

export function destinationShowing(destination: NoticeDestination | null, route: ShownRoute): boolean {
  const path = pathForDestination(destination);
  return path !== null && pathShowing(path, route);
}
