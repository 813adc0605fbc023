import { FIELDS, type Field } from '../fields';

/** Alcohol has a screen of its own. */
export type AccordionField = Exclude<Field, 'alcohol'>;

/** Where "Continue" leads; "hub" closes the screen. */
export const NEXT_FIELD: Record<AccordionField, Field | 'hub'> = {
  height: 'exercise',
  exercise: 'education',
  education: 'languages',
  languages: 'birth_country',
  birth_country: 'smoking',
  smoking: 'alcohol',
  religion: 'weight',
  weight: 'hub',
};

/** The neighbours that stand collapsed above and below the open fact. */
export function accordionWindow(field: Field): { before?: Field; after?: Field } {
  const index = FIELDS.indexOf(field);
  return { before: FIELDS[index - 1], after: FIELDS[index + 1] };
}
