import type { LedgerEntry, LedgerType } from '@/core/wire/points';
import { hasText, translate, type Lang, type TextKey } from '@/i18n/translate';

import type { LockIn } from './lock-in';
import { shortDay, signed } from '../wording';

export interface EntryView {
  key: string;
  type: LedgerType;
  title: string;
  sub: string;
  amount: string;
  /** Which balances it moved. */
  balance: string;
  muted: boolean;
  struck: boolean;
}

export function reasonText({ reason }: LedgerEntry, lang: Lang): string {
  const key = `j11b.history.reason.${reason}`;
  return translate(lang, hasText(key) ? key : 'j11b.history.reason.unknown');
}

/** By its own day: after the lock-in it may still stand there until the ledger has been read again. */
export const locksInToday = ({ day }: LedgerEntry, { date }: LockIn): boolean => day < date;

/** What the row of an entry shows. */
export function entryView(entry: LedgerEntry, lang: Lang, lockIn: LockIn): EntryView {
  const { id, type, state, day, lifetimeDelta, availableDelta } = entry;
  const t = (key: TextKey, slots?: Record<string, string>) => translate(lang, key, slots);
  const dated = (sub: string) => t('j11b.entry.subDate', { sub, date: shortDay(day, lang) });
  const row = { key: id, type, title: t(`j11b.entry.${type}`), muted: state !== 'locked', struck: false };

  if (state === 'pending') {
    return {
      ...row,
      sub: t(locksInToday(entry, lockIn) ? 'j11b.entry.sub.pendingToday' : 'j11b.entry.sub.pending', {
        at: lockIn.at,
      }),
      amount: signed(entry.pending ?? 0, lang),
      balance: t('j11b.entry.pending'),
    };
  }
  if (state === 'not_counted') {
    return {
      ...row,
      struck: true,
      sub: dated(t('j11b.entry.sub.notCounted', { reason: reasonText(entry, lang) })),
      amount: signed(entry.notCounted ?? 0, lang),
      balance: t('j11b.entry.notCounted'),
    };
  }
  return {
    ...row,
    sub: dated(t(`j11b.entry.sub.${type}`)),
    amount: signed(lifetimeDelta || availableDelta, lang),
    balance: !lifetimeDelta
      ? t('j11b.entry.availableOnly')
      : lifetimeDelta === availableDelta
        ? t('j11b.entry.both')
        : t('j11b.entry.split', {
            lifetime: signed(lifetimeDelta, lang),
            available: signed(availableDelta, lang),
          }),
  };
}
