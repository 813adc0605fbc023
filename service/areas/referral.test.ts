import { afterEach, beforeAll, expect, test } from 'vitest';

import { DAY } from '../kit/time';
import { client } from '../test-service';

afterEach(() => client.control('/clock', { at: null }));
// The clock goes on for days.
beforeAll(() => client.control('/sign-in', { accessLifeSec: 10_000_000 }));

async function someone(wish: object = {}) {
  const account = await client.control('/accounts', wish);
  const ask = async (method: string, path: string, body?: unknown) =>
    (await client.api(method, path, body, account.accessToken)).body;
  return {
    memberId: account.memberId as string,
    phone: account.phone as string,
    code: account.referralCode as string,
    ask,
    apply: (code: string) => ask('POST', '/referrals/apply', { code }),
    mine: () => ask('GET', '/me/referral'),
    available: async () => (await ask('GET', '/points')).available as number,
  };
}

test('a friend who has signed up brings both their reward, once', async () => {
  const inviter = await someone();
  const friend = await someone();
  expect(await friend.apply(inviter.code)).toEqual({ state: 'REWARDED', registrationComplete: true });
  expect((await friend.apply(inviter.code)).code).toBe('ALREADY_APPLIED');
  expect((await inviter.apply(friend.code)).code).toBe('MUTUAL_REFERRAL');
  expect([await inviter.available(), await friend.available()]).toEqual([10_000, 10_000]);

  const { invites } = await inviter.mine();
  expect(invites).toMatchObject([{ state: 'credited', amount: 10_000 }]);
  expect(JSON.stringify(invites)).not.toMatch(
    new RegExp(`${friend.phone}|${friend.memberId}|${friend.code}`),
  );
});

test('a friend counts once, also with a new account', async () => {
  const inviter = await someone();
  const friend = await someone();
  await friend.apply(inviter.code);
  await friend.ask('POST', '/account/delete');
  await client.control('/clock', { advanceMs: 15 * DAY });
  await client.api('POST', '/auth/otp/request', { phone: friend.phone });
  const again = await someone({ phone: friend.phone });
  expect((await again.apply(inviter.code)).code).toBe('ALREADY_APPLIED');
  expect(await inviter.available()).toBe(10_000);
  expect((await inviter.mine()).invites).toHaveLength(1);
});

test('while codes can’t be checked they are kept, and decided afterwards', async () => {
  const [inviter, friend, mistaken] = [await someone(), await someone(), await someone()];
  await client.control('/referrals', { checking: false });
  expect((await friend.apply(inviter.code)).state).toBe('PENDING_VALIDATION');
  expect((await mistaken.apply('ZZZ999')).state).toBe('PENDING_VALIDATION');
  expect((await inviter.mine()).invites).toMatchObject([{ state: 'pending_check' }]);
  expect(await friend.available()).toBe(0);

  await client.control('/referrals', { checking: true });
  expect((await friend.mine()).applied.state).toBe('REWARDED');
  expect((await mistaken.mine()).applied.state).toBe('REJECTED');
  expect((await mistaken.apply(inviter.code)).state).toBe('REWARDED');
  expect(await inviter.available()).toBe(20_000);
});

test('an inviter who is leaving gets nothing, the friend does', async () => {
  const [inviter, friend] = [await someone(), await someone()];
  await inviter.ask('POST', '/account/delete');
  await friend.apply(inviter.code);
  expect([await inviter.available(), await friend.available()]).toEqual([0, 10_000]);
  expect((await inviter.mine()).invites).toMatchObject([{ state: 'not_counted' }]);
});

test.each([
  ['nobody’s', () => 'ZZZ999', 'CODE_NOT_FOUND'],
  ['no real', () => 'A', 'INVALID_CODE'],
  ['their own', (own: string) => own, 'SELF_REFERRAL'],
])('%s code is refused', async (_, codeFor, refusal) => {
  const me = await someone();
  expect((await me.apply(codeFor(me.code))).code).toBe(refusal);
  expect((await me.mine()).applied).toBeNull();
});

test('a code is added in the first days or not at all', async () => {
  const [inviter, late] = [await someone(), await someone()];
  await client.control('/clock', { advanceMs: 15 * DAY });
  expect((await late.apply(inviter.code)).code).toBe('REFERRAL_WINDOW_CLOSED');
});
