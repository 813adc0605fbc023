import { expect, it } from 'vitest';

import { client } from '../../test-service';

async function member(wish: object = {}) {
  const { memberId, accessToken } = await client.control('/accounts', {
    gender: 'man',
    verified: true,
    ...wish,
  });
  const ask = (method: string, path: string, body?: unknown) => client.api(method, path, body, accessToken);
  return { id: memberId as string, ask, get: async (path: string) => (await ask('GET', path)).body };
}
const ids = (people: { id: string }[]) => people.map(({ id }) => id);

it('shows of a member only approved photos and visible facts, and nobody who is blocked', async () => {
  const [viewer, person] = [await member(), await member({ gender: 'woman', filled: true, photos: 3 })];
  const { photos } = await person.get('/profile/me');
  for (const [i, status] of ['pending', 'approved', 'rejected'].entries()) {
    await client.control(`/photos/${photos[i].id}`, { status });
  }
  const saved = await person.ask('PUT', '/profile/about', {
    weightKg: 61,
    heightCm: 170,
    heightVisible: false,
  });
  expect(saved.status).toBe(200);
  await person.ask('PUT', '/play/tot', { answers: { tea_coffee: 'tea' } });

  const card = await viewer.get(`/discover/profiles/${person.id}`);
  expect(ids(card.photos)).toEqual([photos[1].id]);
  const { threadId } = await client.control('/threads', { members: [viewer.id, person.id] });
  expect((await viewer.get(`/chat/threads/${threadId}`)).peer.photoUrl).toBe(photos[1].url);
  expect(card).toMatchObject({ about: { heightCm: null }, totAnswers: null });
  expect(JSON.stringify(card)).not.toMatch(/weight|birth_?date|phone/i);
  expect(await person.get(`/discover/profiles/${person.id}`)).toMatchObject({
    about: card.about,
    totAnswers: { tea_coffee: 'tea' },
  });

  await person.ask('POST', `/discover/${viewer.id}/block`, {});
  expect((await viewer.ask('GET', `/discover/profiles/${person.id}`)).status).toBe(404);
  expect(ids(await viewer.get(`/discover/cards?ids=${person.id},mina,nobody`))).toEqual(['mina']);
});

it('sorts responses into their segments, and lists the interested until they are answered', async () => {
  const me = await member();
  await client.control('/as/parnian', { method: 'POST', path: `/discover/${me.id}/like`, body: {} });
  expect((await me.get('/interested')).people).toMatchObject([{ id: 'parnian', verified: false }]);

  await me.ask('POST', '/discover/parnian/pass', {});
  await me.ask('POST', '/discover/aylin/like', {});
  const segment = async (name: string) => ids(await me.get(`/discover/glances?segment=${name}`));
  expect(await segment('interested')).toEqual(['aylin']);
  expect(await segment('not_now')).toEqual(['parnian']);
  expect(await segment('same_city')).toEqual(['parnian']);
  expect((await me.get('/interested')).people).toEqual([]);
});

it('tells a this-or-that answer only for a fitting one, and then offers someone else', async () => {
  const me = await member();
  const { pair, person } = (await me.get('/play/tot/someone')).card;
  const answer = (choice: string) =>
    me.ask('POST', '/play/tot/someone', { personId: person.id, pair, choice });
  expect((await answer('sea')).status).toBe(400);

  const { same, theirs } = (await answer('tea')).body;
  expect((await me.get(`/discover/profiles/${person.id}`)).totShared).toEqual(same ? [pair] : []);
  expect(same).toBe(theirs === 'tea');
  expect((await me.get('/play/tot/someone')).card.person.id).not.toBe(person.id);
});

it('gives points for an action once, and none for a refused one', async () => {
  const me = await member();
  await me.ask('POST', '/points/presence');
  for (const id of ['zohreh', 'zohreh', 'nobody']) await me.ask('POST', `/discover/${id}/like`, {});
  expect(await me.get('/points')).toMatchObject({ pending: 120, hour: { used: 1 } });
});
