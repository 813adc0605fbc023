import { digits } from '@/core/digits';
import type { PointsRules } from '@/core/wire/points';
import { GREGORIAN_MONTHS_EN_SHORT, isoDate, parseIsoDate, tehranDate, toJalali } from '@/i18n/dates';
import { formatNumber } from '@/i18n/numbers';
import { hasText, translate, type Lang } from '@/i18n/translate';

/** Up to ten in words: "ten". */
export const word = (n: number, lang: Lang): string => spelled(`j11b.word.${n}`, n, lang);

/** Up to ten in words: "tenth". */
export const ordinal = (n: number, lang: Lang): string => spelled(`j11b.ord.${n}`, n, lang);

const spelled = (key: string, n: number, lang: Lang) =>
  hasText(key) ? translate(lang, key) : formatNumber(n, lang);

export const capital = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** The hour at which a points day locks in, as the texts around it want it. */
export const settleAt = (hour: number, lang: Lang): string =>
  digits(lang === 'fa' ? hour : `${hour}:00`, lang);

/** A calendar date or an instant's day in Tehran: "Mar 5", in Persian "۱۴۰۳/۱۲/۱۵". */
export function shortDay(dayOrTime: string, lang: Lang, withYear = false): string {
  const date = dayOrTime.includes('T') ? tehranDate(new Date(dayOrTime)) : parseIsoDate(dayOrTime);
  if (lang === 'fa') return digits(isoDate(toJalali(date)).replaceAll('-', '/'), lang);
  const text = `${GREGORIAN_MONTHS_EN_SHORT[date.m - 1]} ${date.d}`;
  return withYear ? `${text}, ${date.y}` : text;
}

/** With the sign in front, also for a gain. */
export const signed = (n: number, lang: Lang): string => (n < 0 ? '' : '+') + formatNumber(n, lang);

/** What the texts about the rules leave open. */
export const ruleSlots = (rules: PointsRules, lang: Lang) => {
  const gap = Math.round(rules.runGapSec / 60);
  return {
    per: formatNumber(rules.perAction, lang),
    cap: formatNumber(rules.hourCap, lang),
    featureCap: formatNumber(rules.featureHourCap, lang),
    gap: lang === 'fa' ? formatNumber(gap, lang) : word(gap, lang),
    first: formatNumber(rules.firstOpen, lang),
    daily: formatNumber(rules.dailyCap, lang),
    at: settleAt(rules.settleHour, lang),
    cost: formatNumber(rules.redeemCost, lang),
  };
};
