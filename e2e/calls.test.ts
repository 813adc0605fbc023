import type { Page } from '@playwright/test';

import { expect, simulate, test as base, type Account } from './fixtures';

interface Pair {
  ana: Account;
  ben: Account;
  threadId: string;
  /** A request of Ben's, from a phone that isn't shown. */
  asBen: (path: string, body?: object) => Promise<{ id: string }>;
}

const test = base.extend<{ pair: Pair }>({
  pair: async ({ account, service }, provide) => {
    const ana = await account({ verified: true, firstName: 'Ana' });
    const ben = await account({ verified: true, firstName: 'Ben', gender: 'man' });
    const members = [ana.memberId, ben.memberId];
    const { threadId } = await service.control('/threads', { members, messages: 20 });
    const asBen = async (path: string, body = {}) =>
      (await service.api('POST', path, body, ben.accessToken)).body;
    await provide({ ana, ben, threadId, asBen });
  },
});

// Two browsers encode sound and picture, which a busy machine does slowly.
test.describe.configure({ timeout: 120_000 });

const GRANTED = { microphone: { status: 'granted' }, camera: { status: 'granted' } };

type Watched = typeof globalThis & {
  link?: RTCPeerConnection;
  tracks: MediaStreamTrack[];
  quorelSim: { log?: string[]; captureBlocked?: boolean };
};

/** Opens the page with its connection and its devices in view. */
async function open(page: Page, path: string, permissions: object = GRANTED) {
  await simulate(page, { permissions });
  await page.addInitScript(() => {
    const watched = globalThis as Watched;
    watched.tracks = [];
    globalThis.RTCPeerConnection = class extends RTCPeerConnection {
      constructor(config?: RTCConfiguration) {
        super(config);
        watched.link = this;
      }
    };
    const devices = navigator.mediaDevices;
    const openMedia = devices.getUserMedia.bind(devices);
    devices.getUserMedia = async (wish) => {
      const stream = await openMedia(wish);
      watched.tracks.push(...stream.getTracks());
      return stream;
    };
  });
  await page.goto(path);
}

const openDevices = (page: Page) =>
  page.evaluate(() =>
    (globalThis as Watched).tracks
      .filter(({ readyState }) => readyState === 'live')
      .map(({ kind, enabled }) => (enabled ? kind : `${kind} off`)),
  );

const lastAsked = (page: Page, what: string) =>
  page.evaluate(
    (what) => (globalThis as Watched).quorelSim.log?.findLast((line) => line.startsWith(what)),
    what,
  );

/** The energy of the sound that was played, or the pictures that were decoded, grow from now on. */
async function expectFlow(page: Page, figure: 'totalAudioEnergy' | 'framesDecoded') {
  const read = () =>
    page.evaluate(async (figure) => {
      let sum = 0;
      (await (globalThis as Watched).link?.getStats())?.forEach((report) => {
        if (report.type === 'inbound-rtp') sum += report[figure] ?? 0;
      });
      return sum;
    }, figure);
  await expect.poll(read, { timeout: 20_000 }).toBeGreaterThan(await read());
}

const status = (page: Page) => page.getByTestId('j5-call-status');

async function expectTalk(...pages: Page[]) {
  for (const page of pages) {
    await expect(status(page)).toHaveText(/00:\d\d/, { timeout: 20_000 });
    await expectFlow(page, 'totalAudioEnergy');
  }
}

test('two phones hear and see each other, though no answer reaches them, until a report with a block ends it', async ({
  page,
  phone,
  otherPhone,
  service,
  pair: { ana, ben, threadId },
}) => {
  await service.api('PATCH', '/settings/privacy', { screenshotProtect: true }, ben.accessToken);
  await phone({ lang: 'en', account: ana });
  await open(page, `/chat/${threadId}`);
  const his = await otherPhone({ lang: 'en', account: ben });
  // An hour fast, which his side of the call must not add to the talk.
  await his.clock.install({ time: Date.now() + 3_600_000 });
  await open(his, `/chat/${threadId}`);
  // The call comes over an open sheet.
  await his.getByTestId('j5-flag').click();

  for (const path of ['/calls', '/calls/*/accept']) {
    await service.control('/faults', { path, method: 'POST', failure: 'lost' });
  }
  await page.getByTestId('j5-video').click();
  await page.getByTestId('j5-consent-call').click();
  await expect(status(page)).toContainText('Connecting…');
  await expect(status(his)).toContainText('Calling you…');
  expect(await openDevices(his)).toEqual([]);
  await his.getByTestId('j5-call-accept').click();
  await expectTalk(page, his);
  for (const side of [page, his]) {
    await expectFlow(side, 'framesDecoded');
    await expect(side.getByTestId('j5-call-remote').locator('video')).toHaveJSProperty('readyState', 4);
    await expect(side.getByTestId('j5-call-local')).toBeVisible();
  }
  expect(await lastAsked(his, 'vibration')).toBe('vibration off');
  expect(await page.evaluate(() => (globalThis as Watched).quorelSim.captureBlocked)).toBe(true);

  await page.getByTestId('j5-call-mute').click();
  await page.getByTestId('j5-call-camera').click();
  await expect(page.getByTestId('j5-call-local')).toBeHidden();
  expect(await openDevices(page)).toEqual(['audio off', 'video off']);
  // Her photo in place of a black picture, until the camera is on again.
  const herPicture = his.getByTestId('j5-call-remote');
  await expect(herPicture).toBeHidden();
  await page.getByTestId('j5-call-camera').click();
  await expect(herPicture).toBeVisible();

  // Neither the way back nor a link takes the call away.
  await page.keyboard.press('Escape');
  await simulate(page, { link: 'quorel://discover' });
  await page.getByTestId('j5-call-report').click();
  await page.getByTestId('report-reason-inappropriate').click();
  await expectFlow(page, 'totalAudioEnergy');
  await page.getByTestId('report-send').click();
  await expect(his).toHaveURL(`/chat/${threadId}`);
  await expect(his.getByTestId('j5-closed-bar')).toBeVisible();
  for (const side of [page, his]) await expect.poll(() => openDevices(side)).toEqual([]);
  await page.getByTestId('report-leave').click();
  await expect(page).not.toHaveURL(/\/(call|report)\//);
});

test('a voice call outlasts a broken connection and a restart, and ends although the service is not reached', async ({
  page,
  phone,
  otherPhone,
  service,
  pair: { ana, ben, threadId },
}) => {
  await phone({ lang: 'en', account: ana });
  await open(page, `/chat/${threadId}`);
  const his = await otherPhone({ lang: 'en', account: ben });
  await open(his, '/home', { microphone: { status: 'undetermined' } });

  await page.getByTestId('j5-call').click();
  await page.getByTestId('j5-consent-call').click();
  await his.getByTestId('j5-call-accept').click();
  await his.getByTestId('perm-not-now').click();
  await expect(his.getByTestId('perm-microphone')).toBeHidden();
  await expect(async () => {
    await his.getByTestId('j5-call-accept').click({ timeout: 1_000 });
    await his.getByTestId('perm-continue').click({ timeout: 1_000 });
  }).toPass();
  await expectTalk(page, his);
  expect(await lastAsked(his, 'call audio')).toBe('call audio earpiece');
  await his.getByTestId('j5-call-speaker').click();
  await expect.poll(() => lastAsked(his, 'call audio')).toBe('call audio speaker');

  await service.control('/sockets', { memberId: ben.memberId, drop: 'network' });
  await simulate(his, { permissions: GRANTED });
  await his.goto('/');
  await expectTalk(his, page);

  await page.route('**/v1/calls/*/end', (route) => route.abort());
  await page.getByTestId('j5-call-end').click();
  await expect(status(page)).toContainText('Call ended');
  expect(await openDevices(page)).toEqual([]);
  await page.unrouteAll();
  await expect(his).toHaveURL('/home');
  expect(await openDevices(his)).toEqual([]);
  expect(await lastAsked(his, 'call audio')).toBe('call audio rest');
  await expect(page.getByTestId('j5-thread').getByText(/Voice call\s· .00:\d\d/)).toBeVisible();
});

test('a call reaches a member who reads the help with the microphone off, and what a banner opens above it leads back', async ({
  page,
  phone,
  service,
  pair: { ana, threadId, asBen },
}) => {
  await phone({ lang: 'en', account: ana });
  await open(page, '/', { microphone: { status: 'denied', canAskAgain: false } });
  await expect(page).toHaveURL('/home');
  await simulate(page, { link: 'quorel://notifications' });
  await expect(page).toHaveURL('/notifications');
  await simulate(page, { link: 'quorel://help' });
  await expect(page.getByTestId('help-new')).toBeVisible();
  const { id } = await asBen('/calls', { threadId });
  await page.getByTestId('j5-call-accept').click();
  // She turns her microphone on in the phone's settings, and comes back.
  await expect(page.getByTestId('denied-microphone')).toBeVisible();
  await simulate(page, { permissions: GRANTED, phase: 'background' });
  await simulate(page, { phase: 'active' });
  await expect(status(page)).toContainText('Connecting…');

  await service.control('/notices', { memberId: ana.memberId, kind: 'game_said_ready' });
  await page.getByTestId('notice-banner').click();
  await page.getByTestId('j8-quiet-back').click();
  await expect(page).toHaveURL(`/call/${id}`);
  await expect(page.getByTestId('j5-call-end')).toBeVisible();

  await page.getByTestId('j5-call-mute').click();
  await service.control('/notices', { memberId: ana.memberId, kind: 'verification_approved' });
  await page.getByTestId('notice-banner').click();
  await page.getByTestId('verified-go').click();
  await page.getByTestId('tips-skip').click();
  await expect(page).toHaveURL(`/call/${id}`);

  const destination = { screenId: 'APP-OF-A-LATER-VERSION', params: {} };
  await service.control('/notices', { memberId: ana.memberId, kind: 'announcement', destination });
  await page.getByTestId('notice-banner').click();
  await page.getByTestId('unavailable-open-list').click();
  await expect(page).toHaveURL(/notifications\?flash=/);
  await page.getByTestId('back').last().click();
  await expect(page).toHaveURL(`/call/${id}`);
  expect(await openDevices(page)).toEqual(['audio off']);
});

test('the ringing ends with the call, however that is heard of, and waits behind the lock', async ({
  page,
  phone,
  service,
  pair: { ana, threadId, asBen },
}) => {
  await page.clock.install();
  await phone({ lang: 'en', account: ana, prefs: { quickSignIn: true } });
  await simulate(page, { biometrics: {} });
  await open(page, '/call/none');
  await expect(page).toHaveURL('/home');

  async function ring() {
    const { id } = await asBen('/calls', { threadId });
    await expect(status(page)).toContainText('Calling you…');
    return id;
  }
  async function expectRest() {
    await expect(page.getByTestId('j5-call-screen')).toBeHidden();
    expect(await lastAsked(page, 'vibration')).toBe('vibration off');
    expect(await openDevices(page)).toEqual([]);
  }
  const otherPhone = async (method: string, path: string) =>
    (await service.control(`/as/${ana.memberId}`, { method, path })).body;
  const current = () => otherPhone('GET', '/calls/current');

  // A banner would lead away from the buttons that answer.
  await service.control('/notices', { memberId: ana.memberId, kind: 'support_reply' });
  await expect(page.getByTestId('notice-banner')).toBeVisible();
  await ring();
  await expect(page.getByTestId('notice-banner')).toBeHidden({ timeout: 1_000 });
  await page.keyboard.press('Escape');
  await expectRest();
  await expect.poll(current).toBeNull();

  // Taken back while the live connection is down.
  let id = await ring();
  await service.control('/sockets', { memberId: ana.memberId, drop: 'network' });
  await asBen(`/calls/${id}/end`);
  await expectRest();

  // Answered on her other phone, where it goes on.
  id = await ring();
  await otherPhone('POST', `/calls/${id}/accept`);
  await expectRest();
  expect(await current()).toMatchObject({ id, state: 'active' });
  await asBen(`/calls/${id}/end`);

  async function comeBackLocked() {
    await simulate(page, {
      biometrics: { result: { success: false, error: 'user_cancel' } },
      phase: 'background',
    });
    await page.clock.fastForward('05:00');
    await simulate(page, { phase: 'active' });
    await expect(page).toHaveURL('/login');
  }
  // Her own call, whose start got no answer, ends when the lock turns her away.
  await page.route('**/v1/calls', (route) => route.fetch().then(() => route.abort()));
  await page.getByTestId(`j5-row-${threadId}`).click();
  await page.getByTestId('j5-call').click();
  await page.getByTestId('j5-consent-call').click();
  await expect(status(page)).toContainText('Connecting…');
  await comeBackLocked();
  await expect.poll(current).toBeNull();

  await asBen('/calls', { threadId });
  await expect(page.getByTestId('j7-relock')).toBeHidden();
  await expect(page).toHaveURL('/login');
  await simulate(page, { biometrics: {} });
  await page.getByTestId('biometric').click();

  // Ben's end never connects.
  await page.getByTestId('j5-call-accept').click();
  await expect.poll(() => openDevices(page)).toEqual(['audio']);
  await page.clock.fastForward('00:20');
  await expect(status(page)).toContainText('The call didn’t connect.');
  await expectRest();
  await expect.poll(current).toBeNull();
});
