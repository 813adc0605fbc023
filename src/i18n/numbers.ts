import { digits, faDigits } from '@/core/digits';
import type { Lang } from '@/core/prefs';

const MINUS = '\u2212';
const PERSIAN_GROUP = '\u066c';
const PERSIAN_DECIMAL = '\u066b';

// Written out by hand: the phone's engine may lack the Persian locale.
export function formatNumber(value: number, lang: Lang, decimals = 0): string {
  const [whole, fraction] = Math.abs(value).toFixed(decimals).split('.');
  const groups = whole.replace(/\B(?=(\d{3})+$)/g, lang === 'fa' ? PERSIAN_GROUP : ',');
  const point = lang === 'fa' ? PERSIAN_DECIMAL : '.';
  const text = fraction ? groups + point + fraction : groups;
  return (value < 0 ? MINUS : '') + digits(text, lang);
}

/** A duration as minutes and seconds; minutes grow past 59. */
export function formatClock(seconds: number, lang: Lang): string {
  const total = Math.max(0, Math.round(seconds));
  const text = `${Math.floor(total / 60)}:${String(total % 60).padStart(2, '0')}`;
  return lang === 'fa' ? faDigits(text) : text;
}
