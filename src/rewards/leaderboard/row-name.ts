import type { LeaderboardRow } from '@/core/wire/leaderboard';
import { auto } from '@/i18n/bidi';
import type { I18n } from '@/i18n/use-i18n';

/** Whom a row shows. */
export function rowName({ hidden, isMe, nickname }: LeaderboardRow, t: I18n['t']): string {
  if (hidden) return t('j11b.lb.hidden');
  const name = nickname ?? '';
  if (isMe) return t('j11b.lb.you', { name });
  return name && auto(name);
}

export const rowLabel = (row: LeaderboardRow, { t, num }: Pick<I18n, 't' | 'num'>): string =>
  t('j11b.lb.row', { place: num(row.place), name: rowName(row, t), points: num(row.points) });

/** The first character, whole also when it takes two places in the text. */
export const initialOf = (nickname: string | null): string => [...(nickname ?? '')][0]?.toUpperCase() ?? '';
