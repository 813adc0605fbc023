import { UNDISCLOSED } from '@/core/wire/about';
import type { OwnAbout } from '@/core/wire/profile';
import type { Lang } from '@/i18n/translate';

import { answered, isShown, type Field } from '../fields';
import { choiceText, flagOf, hubValue } from '../value-texts';

function isTold(about: OwnAbout, field: Field): boolean {
  switch (field) {
    case 'height':
      return !about.heightUndisclosed;
    case 'languages':
      return true;
    case 'birth_country':
      return flagOf(about, field) !== null;
    case 'weight':
      return about.bodyDesc !== UNDISCLOSED;
    default:
      return about[field] !== UNDISCLOSED;
  }
}

/** The member's facts that others get to see; of the weight only the body description. */
export function previewChips(lang: Lang, about: OwnAbout | null) {
  if (!about) return [];
  return answered(about).flatMap((field) => {
    const text =
      field === 'weight'
        ? about.bodyDesc && choiceText(lang, 'body', about.bodyDesc)
        : hubValue(lang, about, field);
    return text && isShown(about, field) && isTold(about, field)
      ? [{ field, text, country: flagOf(about, field) }]
      : [];
  });
}
