import type { Gender } from '@/core/wire/common';
import type { InterestSubKey } from '@/core/wire/interests';

import type { Told } from '../areas/profile';
import { ageOn } from '../kit/time';
import type { Look, Sitter } from './drawing/person';
import records from './people.json';

/** Everybody has something to say at these moments of a conversation. */
type Moment = 'hello' | 'ask' | 'react' | 'interest' | 'weekend' | 'joke' | 'no' | 'night';
/** `yes` and `no` answer a proposal, `thanks` a kindness, `late` a long wait. */
type RareMoment = 'day' | 'yes' | 'thanks' | 'late';

/** One of the sample people. They are members like any other; this is what only they have. */
export interface Person {
  id: string;
  firstName: string;
  gender: Sitter['gender'];
  /** Whom they want to meet. */
  see: Gender[];
  birthDate: string;
  cityId: number;
  /** What they write in. */
  language: 'fa' | 'en';
  verified: boolean;
  profile: Pick<Told, 'goal' | 'job' | 'relationship' | 'pets' | 'interest_subs' | 'prompts' | 'about'> & {
    placeIds: number[];
  };
  /** This or that, by pair; a missing pair is unanswered. */
  totAnswers: Partial<Record<string, string>>;
  /** Lines for "Who said it?". */
  quotes: string[];
  manner: { likesBack: 'at_once' | 'later' | 'never'; writes: 'much' | 'little'; replies: 'quick' | 'slow' };
  /** The first line to someone new, short enough for a note. */
  opening: string;
  /** The interest that their `interest` line speaks about. */
  topic: InterestSubKey;
  /** In the record's order they read as one conversation. */
  lines: Record<Moment, string> & Partial<Record<RareMoment, string>>;
  look: Partial<Look>;
}

/** The town: the people a new member meets. */
export const PEOPLE = records as readonly Person[];

/** When the town's photos were taken, so that a picture stays the same whatever the clock says. */
export const TAKEN_ON = '2026-12-01';

/** A birth date moved on by the years since then: with the years the town would suit no newcomer any more. */
export function stillAsOld(birthDate: string, today: string): string {
  const years = ageOn(today, birthDate) - ageOn(TAKEN_ON, birthDate);
  return `${Number(birthDate.slice(0, 4)) + years}${birthDate.slice(4)}`;
}

const BY_ID = new Map(PEOPLE.map((person) => [person.id, person]));

/** The town's record of a member; nothing for one who signed up. */
export const personOf = ({ id }: { id: string }): Person | undefined => BY_ID.get(id);
