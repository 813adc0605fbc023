import {
  HEIGHT,
  UNANSWERED,
  UNDISCLOSED,
  WEIGHT_KG,
  type AboutFacts,
  type AboutPatch,
} from '@/core/wire/about';

import { CLEAR_PATCH, VISIBLE_KEY, type Field } from '../fields';

/** A picker edits the draft of its host, and never saves. */
export interface PickerProps {
  draft: AboutFacts;
  set: (change: AboutPatch) => void;
}

export interface MeasurePickerProps extends PickerProps {
  /** A drag has ended, or a step button was pressed. */
  onSettle: () => void;
}

/** A text as it is stored: single blanks, none around it, null for nothing. */
export const tidy = (text: string | null): string | null => text?.replace(/\s+/g, ' ').trim() || null;

/** The first `max` UTF-16 units, without half an emoji at the end. */
export const cutTo = (max: number, text: string) => text.slice(0, max).replace(/[\ud800-\udbff]$/, '');

export const initialDraft = (about: AboutFacts | null): AboutFacts => ({ ...UNANSWERED, ...about });

/** The draft as it would be stored. A dial that was never moved shows its start: what is seen is saved. */
function settled(draft: AboutFacts, start: AboutFacts): AboutFacts {
  return {
    ...draft,
    heightCm: draft.heightUndisclosed ? start.heightCm : (draft.heightCm ?? HEIGHT.start),
    weightKg: draft.weightKg ?? WEIGHT_KG.start,
    educationField: draft.education === UNDISCLOSED ? null : tidy(draft.educationField),
    religionOther: draft.religion === 'other' ? tidy(draft.religionOther) : null,
  };
}

/** What to send for one fact: only what changed, null for nothing, "invalid" for a faith without its name. */
export function savePlan(field: Field, start: AboutFacts, draft: AboutFacts): AboutPatch | 'invalid' | null {
  const next = settled(draft, start);
  if (field === 'religion' && next.religion === 'other' && !next.religionOther) return 'invalid';

  const own = (key: string): key is keyof AboutFacts =>
    key in CLEAR_PATCH[field] || key === VISIBLE_KEY[field];
  const differs = (key: keyof AboutFacts) => JSON.stringify(next[key]) !== JSON.stringify(start[key]);
  const patch: AboutPatch = Object.fromEntries(
    Object.entries(next).filter(([key]) => own(key) && differs(key)),
  );

  // The wish not to say is taken back by a height, even by the one that was stored before.
  if (patch.heightUndisclosed === false) {
    delete patch.heightUndisclosed;
    patch.heightCm = next.heightCm;
  }
  if (patch.religion === 'other') patch.religionOther = next.religionOther;
  return Object.keys(patch).length ? patch : null;
}
