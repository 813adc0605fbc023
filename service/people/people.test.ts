import sharp from 'sharp';
import { expect, test } from 'vitest';

import type { MyProfile } from '@/core/wire/profile';

import { addMember, membersOf } from '../areas/members';
import { photosOf } from '../areas/photos';
import { longApproved } from '../kit/review';
import type { Service } from '../kit/service';
import { createStore } from '../kit/store';
import { client, url } from '../test-service';
import { picturesOf } from './albums';
import { PEOPLE } from './people';
import { settlePeople } from './settle';

const profileOf = async (id: string): Promise<MyProfile> =>
  (await client.control(`/as/${id}`, { method: 'GET', path: '/profile/me' })).body;

test('everybody in the town is a member with approved photos and their places', async () => {
  for (const { id, profile } of PEOPLE) {
    const { photos, places, onboarding } = await profileOf(id);
    expect(photos.filter(({ status }) => status === 'approved').length, id).toBeGreaterThanOrEqual(3);
    expect(places.map((place) => place.id)).toEqual(profile.placeIds);
    expect(onboarding.nextStep).toBeNull();
  }
});

test('a person kept from an earlier start gets today’s pictures, and keeps what has happened since', () => {
  const service = { table: createStore().table, now: Date.now } as Service;
  const [person] = PEOPLE;
  const kept = addMember(service, { id: person.id, data: { likes: ['someone'] } });
  photosOf(kept).push({ id: 'old', ...longApproved('/media/gone.svg') });

  settlePeople(service);
  const member = membersOf(service)[person.id];
  expect(photosOf(member).map(({ path }) => path)).toEqual(picturesOf(person));
  expect(member).toMatchObject({ firstName: person.firstName, data: { likes: ['someone'] } });
});

test('a filled account has a picture to look at and a voice to seek in', async () => {
  const { memberId } = await client.control('/accounts', { filled: true });
  const { photos, voice_intro } = await profileOf(memberId);

  const picture = await (await fetch(String(photos[0].url))).arrayBuffer();
  expect(await sharp(picture).metadata()).toMatchObject({ format: 'webp', width: 800, height: 1000 });

  const part = await fetch(String(voice_intro?.url), { headers: { range: 'bytes=8-11' } });
  expect([part.status, await part.text()]).toEqual([206, 'WAVE']);
});

test.each([
  'niloufar/9.webp',
  'niloufar/pet.webp',
  'niloufar/length.webp',
  'nobody/0.webp',
  'nobody/voice.wav',
])('there is nothing at %s', async (path) =>
  expect((await fetch(`${url}/media/people/${path}`)).status).toBe(404),
);
