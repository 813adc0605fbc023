import { QueryObserver } from '@tanstack/react-query';
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';

import { gate, startTestService, type Reply } from '@/core/test-service';
import type { MyProfile } from '@/core/wire/profile';

const service = await startTestService();
afterAll(() => service.stop());
const { NetworkError } = await import('@/core/errors');
const { queryClient } = await import('@/core/query-client');
const { keys } = await import('@/core/query-keys');
const { forgetDeletedAccount, useSession } = await import('@/core/session');
const { myProfile } = await import('@/core/me');
const { http } = await import('@/core/http');
const { profileApi } = await import('./profile-api');

const FILTER_PAGE = { status: 200, body: '<html>Access denied</html>' };
const answerOf = (key: string) => ({ key, answer: 'x' });

/** What the service holds, and what becomes of its next answer to a path. */
let stored: { goal: string; prompts: object[] };
let fates: Partial<Record<string, () => unknown>>;
let unwatch: () => void;

/** What a screen shows. */
function shown() {
  const me = queryClient.getQueryData<MyProfile>(keys.me);
  return { goal: me?.profile?.goal, prompts: me?.prompts };
}

beforeEach(async () => {
  stored = { goal: 'unsure', prompts: [answerOf('perfect_friday')] };
  fates = {};
  service.answer(async ({ method, path, body }) => {
    if (method === 'PUT') Object.assign(stored, body);
    const profile = { user_id: 'me', goal: stored.goal };
    const onboarding = { onboarded: true };
    const me = { profile, prompts: stored.prompts, onboarding, verification: { state: 'pending' } };
    const fate = fates[path];
    delete fates[path];
    return ((await fate?.()) as Reply | undefined) ?? { status: 200, body: me };
  });
  useSession.setState({ status: 'signedIn', accessToken: 'mine' });
  await myProfile.readAgain();
  const screen = new QueryObserver(queryClient, {
    queryKey: keys.me,
    queryFn: () => http.get('/profile/me'),
    staleTime: Infinity,
  });
  unwatch = screen.subscribe(() => {});
  service.arrivals.length = 0;
});
afterEach(() => unwatch());

test('a late answer takes nothing away that was saved after it', async () => {
  const slow = gate();
  fates['/profile/goal'] = () => slow.passed;
  const saves = [
    profileApi.setGoal('serious'),
    profileApi.setPrompt('talk_all_night', 'x'),
    profileApi.setPrompt('in_my_element', 'x'),
  ];
  await vi.waitFor(() => expect(service.arrivals).toHaveLength(1));
  slow.open();
  await Promise.all(saves);
  expect(stored).toEqual({
    goal: 'serious',
    prompts: ['perfect_friday', 'talk_all_night', 'in_my_element'].map(answerOf),
  });
  expect(shown()).toEqual(stored);
});

test('when no answer comes, the profile is read again: the save may have arrived', async () => {
  fates['/profile/prompts'] = () => FILTER_PAGE;
  const lost = profileApi.setPrompt('talk_all_night', 'x');
  const next = profileApi.setPrompt('in_my_element', 'x');
  await expect(lost).rejects.toBeInstanceOf(NetworkError);
  await vi.waitFor(() => expect(shown().prompts).toContainEqual(answerOf('talk_all_night')));
  await next;
  expect(stored.prompts).toHaveLength(3);
  expect(shown()).toEqual(stored);
});

test('what was news while a save was on its way is read after it', async () => {
  const slow = gate();
  fates['/profile/goal'] = () => slow.passed;
  const save = profileApi.setGoal('serious');
  await vi.waitFor(() => expect(service.arrivals).toHaveLength(1));
  fates['/profile/me'] = () => new Promise(() => {});
  void queryClient.invalidateQueries({ queryKey: keys.me });
  await vi.waitFor(() => expect(service.arrivals).toHaveLength(2));
  slow.open();
  await save;
  await vi.waitFor(() => expect(service.to('/profile/me')).toHaveLength(2));
});

test('a save that still waits when its member leaves is not sent', async () => {
  const slow = gate();
  fates['/profile/goal'] = () => slow.passed;
  const saves = Promise.allSettled([
    profileApi.setGoal('serious'),
    profileApi.setPrompt('in_my_element', 'x'),
  ]);
  await vi.waitFor(() => expect(service.arrivals).toHaveLength(1));
  await forgetDeletedAccount();
  slow.open();
  expect(await saves).toMatchObject([{ status: 'rejected' }, { status: 'rejected' }]);
  expect(service.to('/profile/prompts')).toEqual([]);
});
