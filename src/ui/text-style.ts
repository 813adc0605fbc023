import type { TextStyle } from 'react-native';

import type { Lang } from '@/i18n/translate';

import {
  fontWeight,
  FONT_FAMILY,
  normalLineBox,
  text,
  typeRules,
  type FontWeight,
  type TypeVariant,
} from './theme';

export interface TypeChoice {
  v?: TypeVariant;
  /** Replaces the variant's size. */
  size?: number;
  /** Line height meant for `size`. */
  lh?: number;
  weight?: FontWeight;
  /** Latin digits of one width. Persian ones keep their own: at one width they fall apart (see Ticking). */
  tabular?: boolean;
}

type Type = TextStyle & { fontSize: number; lineHeight: number };

const FACES = ['normal', 'bold', '100', '200', '300', '400', '500', '600', '700', '800', '900'];

const leastSize = (lang: Lang) => (lang === 'fa' ? typeRules.minCaptionFa : typeRules.minCaption);

/** The type of a text: never below the smallest size, always in a weight the typeface has. */
export function typeStyle({ v = 'body', size, lh, weight, tabular }: TypeChoice, lang: Lang): Type {
  const variant = text[v];
  const asked = size ?? variant.size;
  const fontSize = Math.max(asked, leastSize(lang));
  const ratio = lang === 'fa' ? variant.lhFa : variant.lhEn;

  // A line of a given height is the same in both languages, and so are the pills and rows around it.
  const lineSize = Math.max(asked, typeRules.minCaption);
  let lineHeight = normalLineBox(lineSize);
  if (lh !== undefined) lineHeight = Math.round((lh * lineSize) / asked);
  else if (variant.lh !== undefined && size === undefined) lineHeight = variant.lh;
  else if (ratio !== undefined) lineHeight = Math.round(fontSize * ratio);

  const oneWidth = lang === 'en' && (tabular ?? variant.tabular);

  return {
    fontFamily: FONT_FAMILY,
    fontSize,
    lineHeight,
    fontWeight: fontWeight(weight ?? variant.weight),
    ...(oneWidth && { fontVariant: ['tabular-nums'] }),
    ...(variant.tracking && { letterSpacing: variant.tracking * fontSize }),
  };
}

export const enlarged = (type: Type, by: number): Type => ({
  ...type,
  fontSize: type.fontSize * by,
  lineHeight: type.lineHeight * by,
});

/** What of a caller's own style has to give way to the smallest size and the six weights. */
export function typeFixes(style: TextStyle | undefined, lang: Lang): TextStyle {
  const fixes: TextStyle = {};
  if (FACES.includes(String(style?.fontWeight))) fixes.fontWeight = fontWeight(style?.fontWeight ?? 400);
  if (typeof style?.fontSize === 'number' && style.fontSize < leastSize(lang)) {
    fixes.fontSize = leastSize(lang);
  }
  return fixes;
}
