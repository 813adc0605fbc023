import { DOT_LIFETIME_MS, type AppNotification } from '@/core/wire/notices';
import { formatDate, tehranDate } from '@/i18n/dates';
import { daysBack } from '@/i18n/time-labels';
import { translate, type Lang } from '@/i18n/translate';

const MINUTE = 60_000;
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6] as const;

export type Section = 'today' | 'week' | 'earlier';

export function sectionOf(at: number, now: number): Section {
  const days = daysBack(at, now);
  if (days <= 0) return 'today';
  return days < 7 ? 'week' : 'earlier';
}

export function relTime(at: number, now: number, lang: Lang): string {
  const section = sectionOf(at, now);
  if (section === 'earlier') return formatDate(tehranDate(at), lang, { year: false });
  if (section === 'week') return translate(lang, `j9.n.wd${WEEKDAYS[new Date(at).getDay()]}`);
  const minutes = Math.floor((now - at) / MINUTE);
  if (minutes < 1) return translate(lang, 'j9.u.nNow');
  if (minutes < 60) return translate(lang, 'j9.n.minAgo', { n: minutes });
  return translate(lang, 'j9.n.hourAgo', { n: Math.floor(minutes / 60) });
}

/** Reading a row doesn't take its dot, unless the service keeps no other record of it. */
export function rowDot(
  { read, resolvedAt, createdAt }: Pick<AppNotification, 'read' | 'resolvedAt' | 'createdAt'>,
  now: number,
): boolean {
  if (resolvedAt === undefined) return !read;
  return resolvedAt === null && now - Date.parse(createdAt) < DOT_LIFETIME_MS;
}
