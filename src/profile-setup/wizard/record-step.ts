import { useFeed } from '@/core/deck/feed-store';
import { inTurn } from '@/core/keep-answer';
import type { SetupStep } from '@/core/profile/setup-steps';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { MyProfile } from '@/core/wire/profile';

import { profileApi, refreshMe } from '../profile-api';
import { withAnswer, type StepValues } from './step-values';

/** The cards in Discover's deck, which may lie beneath, say who has answered these alike. */
const COMPARED: readonly SetupStep[] = ['goal', 'interests'];

/** Tells the service of a step's answer, or without one that it is put off. */
export async function recordStep<Step extends SetupStep>(
  step: Step,
  value?: StepValues[Step],
): Promise<void> {
  await inTurn(keys.me, async () => {
    const onboarding = await (value === undefined ? profileApi.skip(step) : profileApi.step(step, value));
    // Whoever goes straight back must find the new answer, or "Next" would send the old one over it.
    queryClient.setQueryData<MyProfile>(
      keys.me,
      (me) => me && { ...(value === undefined ? me : withAnswer(me, step, value)), onboarding },
    );
  }).finally(() => void refreshMe());
  if (value !== undefined && COMPARED.includes(step)) void useFeed.getState().resign();
}
