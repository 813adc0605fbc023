import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { sessionNumber } from '@/core/session';
import type { AboutPatch } from '@/core/wire/about';
import type { MyProfile } from '@/core/wire/profile';

import { aboutApi } from './about-api';
import { answered, milestone } from './fields';

async function send(patch: AboutPatch) {
  const before = queryClient.getQueryData<MyProfile>(keys.me)?.about ?? null;
  try {
    const { about, profile } = await aboutApi.save(patch);
    if (profile) void queryClient.invalidateQueries({ queryKey: keys.discover.person(profile.user_id) });
    return { reached: milestone(answered(before).length, answered(about).length) };
  } catch (error) {
    // Perhaps only the answer was lost: a fact must not pass for hidden while others see it.
    void queryClient.invalidateQueries({ queryKey: keys.me });
    throw error;
  }
}

const ignore = () => {};

let last = Promise.resolve();

/**
 * Saves in turn: each answer holds the whole profile, and an older one must not arrive last.
 * Null when the member has left meanwhile.
 */
export function saveFacts(patch: AboutPatch) {
  const session = sessionNumber();
  const stillHere = () => session === sessionNumber();
  const saving = last.then(() => (stillHere() ? send(patch) : null));
  last = saving.then(ignore, ignore);
  return saving.then((saved) => (stillHere() ? saved : null));
}
