import type { LedgerEntry } from '@/core/wire/points';
import { formatNumber } from '@/i18n/numbers';
import { translate, type Lang, type TextKey } from '@/i18n/translate';

import { shortDay, signed } from '../wording';
import { locksInToday, reasonText } from './entry-view';
import type { LockIn } from './lock-in';

export interface EntryDetail {
  body: string;
  rows: { label: string; value: string }[];
  foot: string;
}

/** What the member has now. */
export interface Standing {
  available: number;
  outstanding: number | undefined;
}

/** Explains an entry. */
export function entryDetail(entry: LedgerEntry, now: Standing, lang: Lang, lockIn: LockIn): EntryDetail {
  const { state, day, lifetimeDelta, availableDelta, linked } = entry;
  const t = (key: TextKey, slots?: Record<string, string>) => translate(lang, key, slots);
  const num = (n: number) => formatNumber(n, lang);
  const delta = (n: number) => (n ? signed(n, lang) : num(0));
  // The entry may have been read before later points have paid for it.
  const rest = Math.min(entry.outstanding ?? 0, now.outstanding ?? Infinity);
  const owes = rest > 0;

  const rows: EntryDetail['rows'] = [];
  const row = (label: TextKey, value: string) => rows.push({ label: t(label), value });
  if (state === 'locked') {
    row('j11b.detail.lifetime', delta(lifetimeDelta));
    row(
      'j11b.detail.available',
      owes
        ? t('j11b.detail.availableNow', { delta: delta(availableDelta), now: num(now.available) })
        : delta(availableDelta),
    );
  }
  if (owes) {
    row('j11b.detail.outstanding', t('j11b.detail.outstandingValue', { amount: num(rest) }));
  }
  row('j11b.detail.date', shortDay(day, lang, true));
  if (linked) {
    const type = t(
      linked.type === 'ADMIN_AWARD' ? 'j11b.detail.linked.ADMIN_AWARD' : 'j11b.detail.linked.other',
    );
    row('j11b.detail.linked', t('j11b.detail.linkedValue', { type, date: shortDay(linked.day, lang) }));
  }
  return {
    body: bodyOf(entry, rest, lang, lockIn),
    rows,
    foot: t(owes ? 'j11b.detail.footNever' : 'j11b.detail.foot'),
  };
}

function bodyOf(entry: LedgerEntry, rest: number, lang: Lang, lockIn: LockIn): string {
  const { type, state, lifetimeDelta, availableDelta } = entry;
  const { at } = lockIn;
  const num = (n: number) => formatNumber(n, lang);
  if (type === 'CORRECTION') {
    const amount = Math.abs(lifetimeDelta || availableDelta);
    return rest > 0
      ? translate(lang, 'j11b.detail.body.outstanding', {
          amount: num(amount),
          taken: num(amount - rest),
          rest: num(rest),
        })
      : translate(lang, 'j11b.detail.body.CORRECTION', { amount: num(amount) });
  }
  if (state === 'pending') {
    const key = locksInToday(entry, lockIn) ? 'j11b.detail.body.pendingToday' : 'j11b.detail.body.pending';
    return translate(lang, key, { at });
  }
  if (state === 'not_counted') {
    return translate(lang, 'j11b.detail.body.notCounted', { reason: reasonText(entry, lang) });
  }
  return translate(lang, `j11b.detail.body.${type}`, { at });
}
