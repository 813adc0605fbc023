import type { InterestedPerson } from '@/core/wire/interest';

/** Whom a link names, then those not yet verified, then the others; the latest interest first. */
export const inOrder = <Person extends Pick<InterestedPerson, 'id' | 'verified' | 'at'>>(
  people: readonly Person[],
  linked?: string,
): Person[] =>
  [...people].sort(
    (a, b) =>
      Number(b.id === linked) - Number(a.id === linked) ||
      Number(a.verified) - Number(b.verified) ||
      Number(b.at > a.at) - Number(b.at < a.at),
  );
