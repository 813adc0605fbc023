import { beforeEach, expect, test, vi } from 'vitest';

import type { UploadRequest } from '@/core/xhr-send';

import { client, url } from '../../../service/test-service';

const wire = vi.hoisted(() => ({
  running: 0,
  atOnce: 0,
  sent: [] as string[],
  /** Runs before the answer of an upload reaches the app. */
  meanwhile: async (_photo: string): Promise<unknown> => undefined,
}));

vi.mock('@/platform/media/photo-encode', () => ({
  async encodePhoto({ uri }: { uri: string }) {
    if (uri === 'broken') throw new Error('no picture');
    return { uri: 'data:image/jpeg;base64,/9j/', name: uri, type: 'image/jpeg', width: 4, height: 5 };
  },
}));

vi.mock('@/core/xhr-send', () => ({
  async xhrSend(url: string, { method, headers, body, signal, onUploadProgress }: UploadRequest) {
    const photo = (body?.get('file') as File).name;
    wire.sent.push(photo);
    wire.atOnce = Math.max(wire.atOnce, ++wire.running);
    try {
      onUploadProgress?.(1);
      const answer = await fetch(url, { method, headers, body, signal });
      await wire.meanwhile(photo);
      signal.throwIfAborted();
      return answer;
    } finally {
      wire.running -= 1;
    }
  },
}));

process.env.EXPO_PUBLIC_API_URL = `${url}/v1`;
const { control } = client;
const { sim } = await import('@/platform/sim');
const { useSession } = await import('@/core/session');
const { galleryItems } = await import('./gallery-state');
const { createGallery } = await import('./gallery-store');
const { profileApi } = await import('../profile-api');

async function signIn(wish: object) {
  const account = await control('/accounts', wish);
  await useSession.getState().signIn(account);
  const ask = (method: string, path: string) => control(`/as/${account.memberId}`, { method, path });
  return { ...account, photos: async () => (await ask('GET', '/profile/photos')).body };
}

/** A member with this many photos, who is looking at them. */
async function open(photos: number) {
  const member = await signIn({ photos });
  const told: unknown[] = [];
  const gallery = createGallery(await member.photos());
  gallery.reportTo((error) => told.push((error as { code?: string }).code ?? String(error)));
  const items = () => galleryItems(gallery.store.getState());
  return {
    ...gallery.actions,
    gallery,
    member,
    told,
    items,
    ids: () => items().map(({ id }) => id),
    look: () => items().map(({ local, status }) => `${local ?? 'old'} ${status}`),
    /** What the service holds, in its order. */
    saved: async () => (await member.photos()).map(({ id }: { id: string }) => id),
    pick(...names: string[]) {
      sim.picker = names.map((uri) => ({ uri, width: 4, height: 5 }));
    },
  };
}

const fail = (fault: object) => control('/faults', { times: 1, ...fault });
const upload = { path: '/profile/photos', method: 'POST' };

beforeEach(() => {
  Object.assign(wire, { running: 0, atOnce: 0, sent: [], meanwhile: async () => undefined });
});

test('a pick goes up one by one; one refused waits for its retry, one taken back is never sent', async () => {
  const my = await open(1);
  my.pick('a', 'b', 'c', 'd');
  await fail({ ...upload, status: 500, code: 'internal' });
  wire.meanwhile = async (photo) =>
    photo === 'b' && my.cancel(my.items().find((item) => item.local === 'c')!.id);
  await my.add();
  expect(wire).toMatchObject({ sent: ['a', 'b', 'd'], atOnce: 1 });
  expect(my.look()).toEqual(['old approved', 'b pending', 'd pending', 'a failed']);
  expect(my.told).toEqual(['internal']);

  await my.retry(my.ids()[3]);
  expect(my.look()).toEqual(['old approved', 'b pending', 'd pending', 'a pending']);
  expect(my.ids()).toEqual(await my.saved());
});

test('an upload cancelled under way ends without a word', async () => {
  const my = await open(0);
  my.pick('a', 'b');
  wire.meanwhile = async (photo) => photo === 'a' && my.cancel(my.ids()[0]);
  await my.add();
  expect(my.told).toEqual([]);
  expect(my.items().some(({ status }) => status === 'uploading' || status === 'failed')).toBe(false);
});

test('a photo that arrived while its answer got lost is neither shown nor sent twice', async () => {
  const my = await open(1);
  my.pick('a', 'b');
  await fail({ ...upload, failure: 'lost' });
  await my.add();
  expect(my.look()).toEqual(['old approved', 'a pending', 'b pending']);
  expect(my.told).toEqual([]);

  my.pick('c');
  await fail({ ...upload, failure: 'lost' });
  await fail({ path: '/profile/photos', method: 'GET', failure: 'drop', times: 2 });
  await my.add();
  expect(my.look()[3]).toBe('c failed');
  await my.retry(my.ids()[3]);
  expect(wire.sent).toEqual(['a', 'b', 'c']);
  expect(my.ids()).toEqual(await my.saved());
});

test('a file that no retry would help is named as such and stops no other', async () => {
  const my = await open(0);
  my.pick('broken', 'huge', 'b');
  await fail({ ...upload, status: 413, code: 'photo_too_large' });
  await my.add();
  expect(my.told).toEqual(['unsupported_media', 'photo_too_large']);
  expect(my.look()).toEqual(['b pending']);
});

test('a photo that arrives while the list is being read stays in it', async () => {
  const my = await open(1);
  my.pick('a');
  let read: Promise<void> | undefined;
  const before = await my.member.photos();
  await fail({ path: '/profile/photos', method: 'GET', delayMs: 80, status: 200, body: before });
  wire.meanwhile = async () => {
    read = my.reload();
  };
  await my.add();
  await read;
  expect(my.look()).toEqual(['old approved', 'a pending']);
});

test('nothing more is sent once the member has left', async () => {
  const my = await open(0);
  my.pick('a', 'b');
  wire.meanwhile = () => signIn({ photos: 0 });
  await my.add();
  expect(wire.sent).toEqual(['a']);
  expect(my.told).toEqual([]);
});

test('a refused order goes back, and what was uploaded meanwhile stays', async () => {
  const my = await open(3);
  const [one, two, three] = my.ids();
  await fail({ path: '/profile/photos/order', delayMs: 100, status: 500, code: 'internal' });
  const ordered = my.reorder([three, one, two]);
  expect(my.ids()).toEqual([three, one, two]);
  my.pick('a');
  await Promise.all([my.add(), ordered]);
  expect(my.ids()).toEqual(await my.saved());
  expect(my.ids().slice(0, 3)).toEqual([one, two, three]);
  expect(my.look()[3]).toBe('a pending');
  expect(my.told).toEqual(['internal']);
});

test('the last of several orders counts, also when the service has a photo more than the list', async () => {
  const my = await open(3);
  const [one, two, three] = my.ids();
  const form = new FormData();
  form.append('file', new Blob([new Uint8Array([0xff, 0xd8, 0xff])]), 'elsewhere.jpg');
  const headers = { authorization: `Bearer ${my.member.accessToken}` };
  await fetch(`${url}/v1/profile/photos`, { method: 'POST', headers, body: form });

  my.move(one, 2);
  my.move(two, 1);
  await my.reorder([three, two, one]);
  expect((await my.saved()).slice(0, 3)).toEqual([three, two, one]);
  expect(my.ids()).toEqual(await my.saved());
  expect(my.told).toEqual([]);
});

test.each([3, 6])('a photo is replaced in its place, %i in all', async (count) => {
  const my = await open(count);
  const before = my.ids();
  my.pick('new');
  await my.replace(before[1]);
  expect(my.look()[1]).toBe('new pending');
  expect(my.ids()).toEqual(await my.saved());
  expect(my.ids().toSpliced(1, 1)).toEqual(before.toSpliced(1, 1));
  expect(my.told).toEqual([]);
});

test('a list read amid a replacement neither doubles the new photo nor costs it its place', async () => {
  const my = await open(3);
  const before = my.ids();
  my.pick('new');
  wire.meanwhile = () => my.reload();
  await my.replace(before[1]);
  expect(my.look()[1]).toBe('new pending');
  expect(my.ids()).toEqual(await my.saved());
});

test('the profile tells of a photo decided on elsewhere: the list is read once, and never amid an upload', async () => {
  const my = await open(2);
  const rejected = async (id: string) => {
    await control(`/photos/${id}`, { status: 'rejected', reason: 'Blurred' });
    return my.member.photos();
  };
  const news = await rejected(my.ids()[0]);
  my.pick('a');
  wire.meanwhile = async () => my.gallery.hear(news);
  await my.add();
  expect(my.look()).toEqual(['old rejected', 'old approved', 'a pending']);

  const read = vi.spyOn(profileApi, 'photos');
  const more = await rejected(my.ids()[1]);
  my.gallery.hear(more);
  my.gallery.hear(more);
  await vi.waitFor(() => expect(my.look()[1]).toBe('old rejected'));
  my.gallery.hear([...more]);
  expect(read).toHaveBeenCalledTimes(1);
});

test.each([3, 6])('a replacement whose answer got lost stands there once, %i in all', async (count) => {
  const my = await open(count);
  const before = my.ids();
  my.pick('new');
  const lose = () => fail({ ...upload, failure: 'lost' });
  // In a full set the first request is refused for want of room.
  if (count < 6) await lose();
  else wire.meanwhile = async () => wire.sent.length === 1 && lose();
  await my.replace(before[1]);
  expect(my.look()[1]).toBe('new pending');
  expect(my.ids()).toEqual(await my.saved());
  expect(my.ids().toSpliced(1, 1)).toEqual(before.toSpliced(1, 1));
  expect(my.told).toEqual([]);
});

test('a replacement that gets lost leaves the old photo, and its retry takes the place after all', async () => {
  const my = await open(2);
  const before = my.ids();
  my.pick('new');
  await fail({ ...upload, failure: 'drop' });
  await fail({ path: '/profile/photos', method: 'GET', failure: 'drop' });
  await my.replace(before[0]);
  expect(my.ids().slice(0, 2)).toEqual(before);
  expect(my.look()).toEqual(['old approved', 'old approved', 'new failed']);

  await my.retry(my.ids()[2]);
  expect(my.look()).toEqual(['new pending', 'old approved']);
  expect(my.ids()).toEqual(await my.saved());
});

test('in a full set a replacement keeps its place through a retry', async () => {
  const my = await open(6);
  const before = my.ids();
  my.pick('new');
  // The first request is refused for want of room; the second finds the old photo gone.
  wire.meanwhile = async () => wire.sent.length === 1 && fail({ ...upload, status: 500, code: 'internal' });
  await my.replace(before[1]);
  expect(my.look()[1]).toBe('new failed');

  // Photos land in the cell they are dropped on, and hop over the one that is held.
  for (const [dropped, landed] of [
    [3, 3],
    [2, 2],
    [1, 0],
    [1, 2],
    [0, 0],
  ]) {
    my.move(before[0], dropped);
    expect(my.ids().indexOf(before[0])).toBe(landed);
  }

  await my.retry(my.ids()[1]);
  expect(my.look()[1]).toBe('new pending');
  expect(my.ids()).toEqual(await my.saved());
  expect(my.ids().toSpliced(1, 1)).toEqual(before.toSpliced(1, 1));
});

test('a double tap opens one picker', async () => {
  const my = await open(0);
  my.pick('a');
  await Promise.all([my.add(), my.add()]);
  expect(wire.sent).toEqual(['a']);
});

test('two slow deletions leave one photo, whoever asks for them', async () => {
  const my = await open(2);
  const [one, two] = my.ids();
  await fail({ path: '/profile/photos/*', method: 'DELETE', delayMs: 50 });
  const first = my.remove(one);
  expect(my.isLast(two)).toBe(true);
  expect([await first, await my.remove(two)]).toEqual([true, false]);
  expect(my.told).toEqual(['last_photo']);
  expect(await my.saved()).toEqual([two]);
});

test('an order and a deletion hold although their answers got lost', async () => {
  const my = await open(3);
  const [one, two, three] = my.ids();
  await fail({ path: '/profile/photos/*', method: 'DELETE', failure: 'lost' });
  expect(await my.remove(two)).toBe(true);
  await fail({ path: '/profile/photos/order', failure: 'lost' });
  await my.reorder([three, one]);
  expect(my.ids()).toEqual([three, one]);
  expect(my.told).toEqual([]);
});

test('a refused deletion keeps the photo', async () => {
  const my = await open(2);
  const [one, two] = my.ids();
  await fail({ path: '/profile/photos/*', method: 'DELETE', status: 500, code: 'internal' });
  expect(await my.remove(one)).toBe(false);
  expect(my.ids()).toEqual([one, two]);
  expect(await my.remove(one)).toBe(true);
  expect(my.ids()).toEqual([two]);
});
