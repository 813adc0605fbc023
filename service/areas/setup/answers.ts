import type { FastifyRequest } from 'fastify';

import { DATING_GOALS, type DatingGoal } from '@/core/wire/common';
import { INTEREST_KEYS, INTEREST_SUB_KEYS, MIN_INTEREST_SUBS, parentsOf } from '@/core/wire/interests';
import type { ProfilePrompt } from '@/core/wire/profile';
import {
  CUSTOM_JOB_MAX,
  JOB_KEYS,
  jobOf,
  NO_PET,
  PET_KEYS,
  PROMPT_MAX,
  PROMPTS,
  RELATIONSHIP_KEYS,
  type JobAnswer,
  type JobKey,
} from '@/core/wire/profile-options';

import { anything, fieldsOf, flag, listOf, oneOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Told } from '../profile';

/** Checks an answer and gives what it changes; the setup and the profile's own writers share these. */
export type Answer = (request: Pick<FastifyRequest, 'body'>, before: Told) => Partial<Told>;

const invalid = (field: string): never => refuse(400, 'invalid_request', { field });
const distinct = <T>(list: T[]): T[] => [...new Set(list)];

export const goal: Answer = (request) =>
  fieldsOf<{ goal: DatingGoal }>(request, { goal: oneOf(DATING_GOALS) });

export const relationship: Answer = (request) =>
  fieldsOf(request, { relationship: oneOf<string>(RELATIONSHIP_KEYS) });

interface JobFields {
  job?: JobKey;
  custom?: string;
  undisclosed?: boolean;
  visible?: boolean;
}

function jobAnswer({ job, custom, undisclosed }: JobFields): JobAnswer | null {
  if (job) return { job };
  if (custom === undefined) return undisclosed ? { undisclosed } : null;
  const words = custom.trim();
  return words && words.length <= CUSTOM_JOB_MAX ? { custom: words } : invalid('custom');
}

/** `visible` alone changes only that. */
export const job: Answer = (request, before) => {
  const fields = fieldsOf<JobFields>(request, {
    job: optional(oneOf(JOB_KEYS)),
    custom: optional(text),
    undisclosed: optional(flag),
    visible: optional(flag),
  });
  const answer = jobAnswer(fields);
  if (!answer && fields.visible === undefined) invalid('job');
  const held = answer ? jobOf(answer) : (before.job ?? jobOf({ undisclosed: true }));
  return { job: { ...held, visible: fields.visible ?? before.job?.visible ?? true } };
};

export const pets: Answer = (request) => {
  const chosen = distinct(fieldsOf(request, { pets: listOf(oneOf<string>(PET_KEYS)) }).pets);
  if (chosen.length > 1 && chosen.some((pet) => NO_PET.has(pet))) invalid('pets');
  return { pets: chosen };
};

export const interests: Answer = (request) => {
  const fields = fieldsOf(request, {
    interests: listOf(oneOf(INTEREST_KEYS)),
    interestSubs: listOf(oneOf(INTEREST_SUB_KEYS)),
  });
  const subs = distinct(fields.interestSubs);
  const parents = parentsOf(subs);
  if (subs.length < MIN_INTEREST_SUBS) refuse(422, 'too_few_subs');
  if (fields.interests.some((parent) => !parents.includes(parent)))
    refuse(422, 'incomplete_interest_category');
  return { interests: parents, interest_subs: subs };
};

export const prompts: Answer = (request) => {
  const given = fieldsOf(request, { prompts: listOf(anything) }).prompts.map((body) => {
    const { key, answer } = fieldsOf<ProfilePrompt>({ body }, { key: oneOf<string>(PROMPTS), answer: text });
    const words = answer.trim();
    return words && words.length <= PROMPT_MAX ? { key, answer: words } : invalid('answer');
  });
  if (distinct(given.map(({ key }) => key)).length < given.length) invalid('prompts');
  return { prompts: given };
};
