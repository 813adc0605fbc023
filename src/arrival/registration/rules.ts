import { ApiError } from '@/core/errors';
import type { Gender } from '@/core/wire/common';
import type { RegistrationStep } from '@/core/wire/registration';
import { SIGNUP_ROUTES } from '@/shell/landing';

/** The steps that the bar at the top counts; the code has a screen, but the service knows no such step. */
export const NUMBERED_STEPS = ['phone', 'code', 'agreements', 'birth_date', 'basics'] as const;
export type NumberedStep = (typeof NUMBERED_STEPS)[number];
export const STEP_COUNT = NUMBERED_STEPS.length;

/** From 1. */
export const stepNumber = (step: NumberedStep): number => NUMBERED_STEPS.indexOf(step) + 1;

export const COMPLETE = '/signup/complete';

/** The screen of the step that the service expects next. */
export function nextRoute(step: RegistrationStep): string {
  const routes: Partial<Record<RegistrationStep, string>> = SIGNUP_ROUTES;
  return routes[step] ?? COMPLETE;
}

const DONE_BEFORE: Partial<Record<RegistrationStep, number>> = {
  agreements: 2,
  birth_date: 3,
  basics: 4,
  photo: 5,
  done: 5,
};

export interface StepProgress {
  step: NumberedStep;
  done: boolean;
}

export function resumeChecklist(step: RegistrationStep): StepProgress[] {
  const done = DONE_BEFORE[step] ?? 0;
  return NUMBERED_STEPS.map((numbered, i) => ({ step: numbered, done: i < done }));
}

export const stepsLeft = (step: RegistrationStep): number =>
  resumeChecklist(step).filter(({ done }) => !done).length;

export function defaultShowMe(gender: Gender | null): Gender | null {
  if (gender === 'man') return 'woman';
  return gender === 'woman' ? 'man' : null;
}

/** Where a refused save leads: out of registration, back to the agreements, or nowhere but an error message. */
export function saveOutcome(error: unknown): 'under18' | 'agreements' | 'toast' {
  const code = error instanceof ApiError ? error.code : null;
  if (code === 'underage_removed' || code === 'UNDER_18') return 'under18';
  return code === 'legal_consent_required' ? 'agreements' : 'toast';
}
