import { expect, test } from 'vitest';

import { SETUP_STEPS, startPosition } from './setup-steps';

test.each([
  ['the first open step', undefined, ['photos', 'prompts'], 'goal'],
  ['the step asked for, though it is done', 'prompts', ['photos', 'prompts'], 'prompts'],
  ['the first open step when no step of its own is asked for', 'location', ['photos'], 'prompts'],
  ['the photos when nothing is open', undefined, SETUP_STEPS, 'photos'],
] as const)('the wizard starts at %s', (_, asked, completed, start) => {
  const position = startPosition(asked, {
    completed: [...completed],
    skipped: ['voice_intro'],
    onboarded: true,
    nextStep: null,
  });
  expect(SETUP_STEPS[position]).toBe(start);
});
