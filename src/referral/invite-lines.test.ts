import { expect, test } from 'vitest';

import type { ReferralInvite } from '@/core/wire/registration';

import { inviteLines } from './invite-lines';

const DONE = '2026-12-25T21:00:00Z';
const [FINISHED, CREDITED] = ['Finished signing up · ⁨26 Dec⁩', 'Added to lifetime and available'];
const [SIGNING_UP, NOTHING_YET] = ['Still signing up', 'Waiting · nothing added yet'];

test.each<[Partial<ReferralInvite>, string, string]>([
  [{ state: 'credited', completedAt: DONE }, FINISHED, CREDITED],
  [{ state: 'credited' }, CREDITED, CREDITED],
  [{ state: 'waiting', completedAt: DONE }, SIGNING_UP, NOTHING_YET],
  [{ state: 'waiting', detail: 'own_verification' }, SIGNING_UP, NOTHING_YET],
  [
    { state: 'waiting', detail: 'own_verification', completedAt: DONE },
    FINISHED,
    'Waiting · counts once your account is verified',
  ],
  [{ state: 'not_counted' }, 'Not counted', 'This invite didn’t earn your bonus'],
])('%j', (invite, first, second) => {
  expect(inviteLines({ at: DONE, ...invite } as ReferralInvite, 'en')).toMatchObject({ first, second });
});
