import { faDigits } from '@/core/digits';
import type { Lang } from '@/core/prefs';
import {
  GREGORIAN_MONTHS_EN_SHORT,
  JALALI_MONTHS_FA,
  parseIsoDate,
  toJalali,
  type CivilDate,
} from '@/i18n/dates';

/** The Jalali months in Latin letters. */
const JALALI_MONTHS_EN = [
  'Farvardin',
  'Ordibehesht',
  'Khordad',
  'Tir',
  'Mordad',
  'Shahrivar',
  'Mehr',
  'Aban',
  'Azar',
  'Dey',
  'Bahman',
  'Esfand',
] as const;

interface Span {
  kind: 'week' | 'month';
  startsAt: string;
  endsAt: string;
}

/** The dates as the service wrote them, whatever zone the phone is in. */
export function periodLabel({ kind, startsAt, endsAt }: Span, lang: Lang): string {
  const [start, end] = [startsAt, endsAt].map(parseIsoDate);
  const [from, to] = [start, end].map(toJalali);

  if (lang === 'fa') {
    const month = ({ m }: CivilDate) => JALALI_MONTHS_FA[m - 1];
    if (kind === 'month') return faDigits(`${month(from)} ${from.y}`);
    const first = from.m === to.m ? from.d : `${from.d} ${month(from)}`;
    return faDigits(`${first} تا ${to.d} ${month(to)}`);
  }

  const jalali =
    kind === 'month' ? `${JALALI_MONTHS_EN[from.m - 1]} ${from.y}` : range(from, to, JALALI_MONTHS_EN);
  return `${jalali} · ${range(start, end, GREGORIAN_MONTHS_EN_SHORT)}`;
}

const range = (from: CivilDate, to: CivilDate, months: readonly string[]): string =>
  `${months[from.m - 1]} ${from.d}–${from.m === to.m ? '' : `${months[to.m - 1]} `}${to.d}`;

const DOTS = 5;

/** At most five dots, which stand for the last periods of the sequence. */
export function pageDots(index: number, count: number): { total: number; active: number } {
  const total = Math.min(DOTS, Math.max(1, count));
  const active = total - Math.max(1, count) + index;
  return { total, active: Math.min(total - 1, Math.max(0, active)) };
}
