import { expect, test } from 'vitest';

import { ApiError, NetworkError } from '@/core/errors';
import type { RegistrationStep } from '@/core/wire/registration';

import { nextRoute, resumeChecklist, saveOutcome, stepsLeft } from './rules';

test.each<[string, string, string]>([
  ['phone', '/signup/phone', ''],
  ['agreements', '/signup/agreements', 'phone code'],
  ['birth_date', '/signup/birth-date', 'phone code agreements'],
  ['basics', '/signup/essentials', 'phone code agreements birth_date'],
  ['photo', '/signup/photo', 'phone code agreements birth_date basics'],
  ['done', '/signup/complete', 'phone code agreements birth_date basics'],
  ['a step of a later service', '/signup/complete', ''],
])('%s leads to %s', (name, route, done) => {
  const step = name as RegistrationStep;
  const finished = resumeChecklist(step).filter((progress) => progress.done);
  expect(nextRoute(step)).toBe(route);
  expect(finished.map((progress) => progress.step).join(' ')).toBe(done);
  expect(stepsLeft(step)).toBe(5 - finished.length);
});

test.each([
  [new ApiError(403, { code: 'underage_removed' }), 'under18'],
  [new ApiError(403, { code: 'UNDER_18' }), 'under18'],
  [new ApiError(409, { code: 'legal_consent_required' }), 'agreements'],
  [new ApiError(403, { code: 'under_18' }), 'toast'],
  [new NetworkError('offline'), 'toast'],
])('a save refused with %s ends in %s', (error, outcome) => {
  expect(saveOutcome(error)).toBe(outcome);
});
