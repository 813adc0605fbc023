import type { SearchRange } from '@/core/search-fold';
import type { PeopleSearchMatch } from '@/core/wire/discover';
import { firstStrong } from '@/i18n/bidi';
import { interestLabel } from '@/i18n/interest-vocabulary';
import { listed } from '@/i18n/listed';
import { translate, type Lang } from '@/i18n/translate';

interface RowLine {
  text: string;
  /** Null: mark whatever the query hits. */
  ranges: SearchRange[] | null;
}

/** Why a person was found. */
export function rowLine(match: PeopleSearchMatch, lang: Lang): RowLine {
  if (match.kind === 'text') {
    // Isolated by the catalogue already: a second time would turn the quotation marks round.
    return {
      text: translate(firstStrong(match.text) === 'rtl' ? 'fa' : 'en', 'search.people.quoted', {
        text: match.text,
      }),
      ranges: null,
    };
  }
  const labels = match.keys.map((key) => interestLabel(key, lang) ?? key);
  const list = listed(lang, ...labels);
  const text = translate(lang, 'search.people.interests', { list });

  const ranges: SearchRange[] = [];
  let position = 0;
  labels.forEach((label, n) => {
    const found = text.indexOf(label, position);
    if (found < 0) return;
    position = found + label.length;
    if (match.matched.includes(match.keys[n])) ranges.push([found, position]);
  });
  return { text, ranges };
}
