import { expect, test } from 'vitest';

import type { MyProfile, PlaceSearch } from '@/core/wire/profile';

import { client, url } from '../../test-service';

async function member(wish = {}) {
  const { accessToken, memberId } = await client.control('/accounts', wish);
  const ask = <T = MyProfile>(method: string, path: string, body?: unknown) =>
    client.api<T>(method, path, body, accessToken);
  const step = (name: string, value: unknown) =>
    client.api('POST', '/profile/onboarding/step', { step: name, value }, accessToken);
  async function record(durationSec: string, bytes = '\0\0\0\x18ftypM4A ') {
    const body = new FormData();
    body.append('durationSec', durationSec);
    body.append('file', new Blob([bytes]), 'voice.m4a');
    const headers = { authorization: `Bearer ${accessToken}` };
    return (await fetch(`${url}/v1/profile/voice`, { method: 'POST', headers, body })).json();
  }
  return { memberId, ask, step, record };
}

test.each([
  ['job', { skipped: true }, 'step_required'],
  ['job', { custom: '  ' }, 'invalid_request'],
  ['job', { custom: 'x'.repeat(41) }, 'invalid_request'],
  ['job', { visible: false }, 'invalid_request'],
  ['goal', 'marriage', 'invalid_request'],
  ['name', {}, 'invalid_request'],
  ['prompts', {}, 'prompt_required'],
  ['voice_intro', {}, 'voice_intro_required'],
  ['pets', { pets: ['cat', 'none_like'] }, 'invalid_request'],
  ['interests', { categories: ['music'], subs: ['music_pop', 'music_pop', 'music_rap'] }, 'too_few_subs'],
  [
    'interests',
    { categories: ['music', 'art'], subs: ['music_pop', 'music_rock', 'music_rap'] },
    'incomplete_interest_category',
  ],
])('the step %s refuses %j and changes nothing', async (name, value, code) => {
  const { ask, step } = await member();
  const before = await ask('GET', '/profile/me');
  expect((await step(name, value)).body.code).toBe(code);
  expect(await ask('GET', '/profile/me')).toEqual(before);
});

test('a step is either answered or put off, and putting it off keeps the answer', async () => {
  const { ask, step } = await member();
  await step('goal', { skipped: true });
  expect((await step('goal', 'friendship')).body).toMatchObject({
    completed: expect.arrayContaining(['goal']),
    skipped: [],
  });
  const { body } = await step('goal', { skipped: true });
  expect([body.completed.includes('goal'), body.skipped]).toEqual([false, ['goal']]);
  expect((await ask('GET', '/profile/me')).body.profile?.goal).toBe('friendship');
});

test('a job and its visibility change apart from each other', async () => {
  const { ask } = await member();
  await ask('PUT', '/profile/job', { custom: ' Beekeeper ' });
  expect((await ask('PUT', '/profile/job', { visible: false })).body.job).toEqual({
    key: 'custom',
    custom: 'Beekeeper',
    visible: false,
  });
  expect((await ask('PUT', '/profile/job', { job: 'law' })).body.job).toEqual({
    key: 'law',
    custom: null,
    visible: false,
  });
});

test('a voice of 3 to 30 seconds waits for review, and a rejected one ends no step', async () => {
  const { memberId, record, step } = await member();
  expect(await record('2')).toMatchObject({ code: 'voice_intro_duration' });
  expect(await record('31')).toMatchObject({ code: 'voice_intro_duration' });
  expect(await record('3', '<html>')).toMatchObject({ code: 'unsupported_media' });
  expect(await record('3')).toMatchObject({ status: 'pending', durationSec: 3 });
  expect((await step('voice_intro', {})).status).toBe(200);
  await client.control(`/voices/${memberId}`, { status: 'rejected' });
  expect((await step('voice_intro', {})).body.code).toBe('voice_intro_required');
});

test('places come from the own city, and one from the map provider is stored once', async () => {
  const { ask } = await member({ cityId: 41 });
  const search = async (q: string) =>
    (await ask<PlaceSearch>('GET', `/profile/places/search?q=${q}`)).body.places ?? [];
  const save = (body: object) => ask('PUT', '/profile/places', body);
  expect((await search('bridge')).map(({ nameEn }) => nameEn)).toEqual(['Si-o-se-pol', 'Khaju Bridge']);

  const [{ id, neshan }] = await search('سينما');
  const update = { placeIds: [32, id], neshan: [{ id, ...neshan }] };
  const { places } = (await save(update)).body;
  expect(places[1].id).toBeGreaterThan(0);
  expect((await save(update)).body.places).toEqual(places);
  expect(await search('cinema')).toEqual([places[1]]);

  expect((await save({ placeIds: [1] })).body).toMatchObject({ code: 'invalid_place' });
  expect((await save({ placeIds: [id] })).body).toMatchObject({ code: 'invalid_place' });
  expect((await save({ placeIds: [32, 33, 34, 35] })).body).toMatchObject({ code: 'too_many_places' });
});
