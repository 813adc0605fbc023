import type { LedgerEntry } from '@/core/wire/points';
import { formatNumber } from '@/i18n/numbers';
import { translate, type Lang, type TextKey } from '@/i18n/translate';

import { shortDay, signed } from '../wording';
import { isOutstanding, reasonText } from './entry-view';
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
  const { state, day, lifetimeDelta, availableDelta, outstanding = 0, linked } = entry;
  const t = (key: TextKey, slots?: Record<string, string>) => translate(lang, key, slots);
  const num = (n: number) => formatNumber(n, lang);
  const delta = (n: number) => (n ? signed(n, lang) : num(0));
  const owes = isOutstanding(entry);

  const rows: EntryDetail['rows'] = [];
  const row = (label: TextKey, value: string) => rows.push({ label: t(label), value });
  if (state === 'locked') {
    row('j11b.detail.lifetime', delta(lifetimeDelta));
    row(
      'j11b.detail.available',
      owes
        ? t('j11b.detail.availableNow', { delta: signed(availableDelta, lang), now: num(now.available) })
        : delta(availableDelta),
    );
  }
  if (owes) {
    const rest = Math.min(outstanding, Math.max(0, now.outstanding ?? outstanding));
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
    body: bodyOf(entry, lang, lockIn),
    rows,
    foot: t(owes ? 'j11b.detail.footNever' : 'j11b.detail.foot'),
  };
}

function bodyOf(entry: LedgerEntry, lang: Lang, { at, today }: LockIn): string {
  const { type, state, lifetimeDelta, availableDelta, outstanding = 0 } = entry;
  const num = (n: number) => formatNumber(Math.abs(n), lang);
  if (type === 'CORRECTION') {
    const amount = num(lifetimeDelta || availableDelta);
    return isOutstanding(entry)
      ? translate(lang, 'j11b.detail.body.outstanding', {
          amount,
          taken: num(availableDelta),
          rest: num(outstanding),
        })
      : translate(lang, 'j11b.detail.body.CORRECTION', { amount });
  }
  if (state === 'pending') {
    return translate(lang, today ? 'j11b.detail.body.pendingToday' : 'j11b.detail.body.pending', { at });
  }
  if (state === 'not_counted') {
    return translate(lang, 'j11b.detail.body.notCounted', { reason: reasonText(entry, lang) });
  }
  return translate(lang, `j11b.detail.body.${type}`, { at });
}
