/** The questions about points, in their order. */
export const FAQ_KEYS = [
  'what_for',
  'not_counted',
  'two_minutes',
  'skip_day',
  'not_locked',
  'expire',
  'cash',
  'privacy',
] as const;

export type FaqKey = (typeof FAQ_KEYS)[number];

/** As the question is named outside its own page: in the help centre and in tickets. */
export const faqKeyOf = (key: FaqKey): `points.${FaqKey}` => `points.${key}`;
