import { holds } from '@/core/confirmed';
import { useFeed } from '@/core/deck/feed-store';
import { OutlivedError } from '@/core/errors';
import { myProfile } from '@/core/me';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { AboutPatch } from '@/core/wire/about';
import type { MyProfile } from '@/core/wire/profile';

import { aboutApi } from './about-api';
import { answered, milestone } from './fields';

/** Null when the member has left meanwhile. */
export async function saveFacts(patch: AboutPatch) {
  let before: MyProfile['about'] = null;
  try {
    const { about, profile } = await myProfile.write(
      () => {
        before = queryClient.getQueryData<MyProfile>(keys.me)?.about ?? null;
        return aboutApi.save(patch);
      },
      (me) => !!me.about && holds(me.about, patch),
    );
    if (profile) void queryClient.invalidateQueries({ queryKey: keys.discover.person(profile.user_id) });
    // The cards in the deck say who doesn't smoke either.
    if ('smoking' in patch) void useFeed.getState().resign();
    return { reached: milestone(answered(before).length, answered(about).length) };
  } catch (error) {
    if (error instanceof OutlivedError) return null;
    throw error;
  }
}
