import { TOT_PAIRS, type TotAnswers } from '@/core/wire/play';

import { personOf } from '../../people/people';
import { perMember, type Member } from '../members';

export const totAnswersOf = perMember<TotAnswers>('tot', (member) => ({ ...personOf(member)?.totAnswers }));

/** The pairs that both answered alike. */
export const totShared = (a: Member, b: Member): string[] =>
  TOT_PAIRS.map(({ key }) => key).filter(
    (pair) => totAnswersOf(a)[pair] && totAnswersOf(a)[pair] === totAnswersOf(b)[pair],
  );
