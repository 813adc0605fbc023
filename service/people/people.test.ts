import sharp from 'sharp';
import { expect, test } from 'vitest';

import type { MyProfile } from '@/core/wire/profile';

import { client, url } from '../test-service';
import { PEOPLE } from './people';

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
