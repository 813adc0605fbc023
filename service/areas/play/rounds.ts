import { randomInt } from 'node:crypto';

import { newId } from '../../kit/ids';
import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { DAY } from '../../kit/time';
import { personOf } from '../../people/people';
import { isNamed } from '../discover/interest';
import type { Response } from '../discover/responses';
import { perMember, type Member } from '../members';

/**
 * So long nobody learns in any list who of the town has glanced without a word: it is for the game to find out. The game
 * hides people from the deck, so it never asks about a friend who was invited here.
 */
const SECRET_FOR = 2 * DAY;

export const isSecret = (service: Service, member: Member, person: Member, like: Response): boolean =>
  playsOf(member).glance && !!personOf(person) && !isNamed(like) && service.now() - like.at < SECRET_FOR;

/** One question about a few people. Until it is over, only the service knows the answer. */
export interface Round {
  id: string;
  /** In an order that tells nothing. */
  faces: string[];
  answer: string;
  /** The first one counts. */
  guess: string | null;
  /** "closed": one of the people is not to be had any more. */
  end: 'guessed' | 'skipped' | 'closed' | null;
  /** The Tehran day on which it was guessed or skipped. */
  endedOn?: string;
}

export interface Quote extends Round {
  quote: string;
}

/** Which of the two guessing games a member has; an account made through /control begins with neither. */
export const playsOf = perMember('plays', () => ({ glance: true, said: true }));

/** All that a member was asked, latest last. */
export const glancesAsked = perMember<Round[]>('glanceRounds', () => []);
export const quotesAsked = perMember<Quote[]>('saidRounds', () => []);

export function shuffled<T>(items: readonly T[]): T[] {
  const left = [...items];
  return items.map(() => left.splice(randomInt(left.length), 1)[0]);
}

export const newRound = (answer: Member, others: Member[]): Round => ({
  id: newId('r'),
  faces: shuffled([answer, ...others].map(({ id }) => id)),
  answer: answer.id,
  guess: null,
  end: null,
});

export const roundIn = <R extends Round>(rounds: R[], id: string): R =>
  rounds.find((round) => round.id === id) ?? refuse(409, 'round_closed');
