import type { Page } from '@playwright/test';

import { expect, simulate, test } from './fixtures';

const CAMERA = { permissions: { camera: { status: 'granted' } } };

const show = (page: Page, trace: string) => simulate(page, { face: { trace, speed: 8 } });

test('refused twice, a member asks for a person, is verified and sees the celebration and the tips once', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  const { memberId } = me;
  const decide = (decision: string, reasonCode?: string) =>
    service.control('/verification', { memberId, decision, reasonCode });
  const pending = page.getByTestId('verification-pending');
  await phone({ lang: 'en', account: me });
  await simulate(page, CAMERA);

  await test.step('half a turn fills half the ring; the whole one sends the photo', async () => {
    await show(page, 'turn-incomplete');
    await page.goto('/verification/review');
    await expect(page.locator('#announce-polite')).toContainText(/50.?%/);
    const arc = page.getByTestId('selfie-ring').locator('circle').last();
    await expect
      .poll(async () => Math.round(Number(await arc.getAttribute('stroke-dashoffset')) / 10))
      .toBe(40);
    await show(page, 'turn');
    await expect(pending).toBeVisible();
    const { selfie } = await service.control(`/verification/${memberId}`);
    expect(selfie.liveness).toBe('head_turn');
    expect(selfie.bytes).toBeGreaterThan(2000);
  });

  await test.step('the refusal arrives live; the retake meets bad light, then blinks', async () => {
    await decide('reject', 'mismatch_photo');
    await expect(page.getByText('Hold the phone at eye level')).toBeVisible();
    await show(page, 'dark');
    await page.getByTestId('rejected-default-retake').click();
    await expect(page.getByText('We couldn’t see your face clearly')).toBeVisible();
    await show(page, 'blink');
    await page.getByTestId('selfie-try-again').click();
    await page.getByTestId('selfie-switch').click();
    await expect(page.getByTestId('selfie')).toHaveCount(0);
    await expect(pending).toBeVisible();
    expect((await service.control(`/verification/${memberId}`)).selfie.liveness).toBe('blink');
  });

  await test.step('the second one offers a person', async () => {
    await decide('reject');
    await service.control('/faults', { path: '/verification/escalate', status: 500, code: 'internal' });
    await page.getByTestId('human-send').click();
    await page.getByTestId('toast-action').click();
    await expect(pending).toBeVisible();
  });

  await test.step('an old reminder asks for no selfie while one is looked at', async () => {
    await page.goto('/selfie?from=push');
    await expect(pending).toBeVisible();
  });

  await test.step('the reminder of a refusal that the app has missed does', async () => {
    await page.goto('/discover');
    await expect(page.getByTestId('j2b-strip')).toBeVisible();
    await show(page, 'turn');
    const now = (answers: object) =>
      page.evaluate((given) => void Object.assign(globalThis.quorelSim ?? {}, given), answers);
    await now({ phase: 'background' });
    await decide('reject');
    await page.clock.setSystemTime(Date.now() + 60_000);
    await now({ phase: 'active', pushTap: { id: 'r', data: { kind: 'verification_reminder' } } });
    const newest = async () => (await service.control(`/verification/${memberId}`)).selfie;
    await expect.poll(newest).toMatchObject({ decidedAt: null });
    await expect(pending).toBeVisible();
  });

  await test.step('a decision under another screen waits until the member is back', async () => {
    await page.getByTestId('pending-tour-safety').click();
    await expect(page).toHaveURL(/\/safety$/);
    await decide('approve');
    await expect(page.getByText('Your profile is visible')).toBeVisible();
    await page.getByTestId('back').last().click();
    await page.getByTestId('verified-go').click();
  });

  await test.step('the tips lead to Discover', async () => {
    await page.getByTestId('tips-next').click();
    await expect(page.getByText('Money, never')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByText('First dates, busy places')).toBeVisible();
    await page.getByTestId('tips-skip').click();
    await expect(page).toHaveURL(/\/discover$/);
  });

  await test.step('an old reminder asks for no selfie and celebrates nothing again', async () => {
    await simulate(page, { permissions: { camera: { status: 'undetermined' } } });
    await page.goto('/selfie?from=push');
    await expect(page).toHaveURL(/\/home$/);
    await expect(page.getByTestId('perm-camera')).toHaveCount(0);
  });
});

test('the celebration waits for a member who still stands before the lock', async ({
  page,
  phone,
  account,
}) => {
  await phone({ account: await account({ verified: true }), prefs: { quickSignIn: true } });
  await page.addInitScript(() => {
    const own = globalThis as unknown as { quorelSim: object; unlock: () => void };
    const result = new Promise((answer) => (own.unlock = () => answer({ success: true })));
    own.quorelSim = { biometrics: { result } };
  });
  await page.goto('/verification/review');
  await expect(page).toHaveURL('/verification/verified');
  await expect(page.getByTestId('j7-relock')).toBeVisible();
  await expect(page.getByTestId('verified-go')).toHaveCount(0);
  await page.evaluate(() => (globalThis as unknown as { unlock: () => void }).unlock());
  await expect(page.getByTestId('verified-go')).toBeVisible();
});

test('from the end of the registration: no leave, no detector, no photo and no answer each have a way on', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  await phone({ lang: 'en', account: me });
  // This machine has no camera: the drawn face is photographed.
  await page.addInitScript(() => {
    navigator.mediaDevices.enumerateDevices = async () => [];
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
    navigator.permissions.query = () => Promise.reject(new TypeError());
  });
  await simulate(page, { selfieFault: 'no-detector' });
  await page.goto('/signup/complete');
  await page.getByTestId('complete-selfie').click();
  await page.getByTestId('verify-now').click();
  await page.getByTestId('perm-not-now').click();
  await expect(page).toHaveURL(/\/discover$/);

  await page.getByTestId('j2b-strip').getByRole('link').click();
  await page.getByTestId('perm-continue').click();
  await expect(page.getByText('The camera isn’t available')).toBeVisible();

  await simulate(page, { selfieFault: 'no-photo' });
  await show(page, 'turn');
  await page.getByTestId('selfie-try-again').click();
  await expect(page.getByText('Something didn’t work. Try again.').first()).toBeVisible();

  // The selfie arrives and its answer doesn't: the next one is told that a review is under way.
  await service.control('/faults', { path: '/verification/selfie', status: 500, code: 'internal' });
  await service.control('/faults', { path: '/verification/selfie', failure: 'lost' });
  await simulate(page, { selfieFault: undefined });
  await expect(page.getByTestId('verification-pending')).toBeVisible({ timeout: 20_000 });
  await page.getByTestId('back').last().click();
  await expect(page.getByTestId('j2b-strip')).toContainText('We’re checking your identity');
});

test('a selfie that is left while it is sent takes nobody anywhere, and its approval lets a held interest go', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  const { memberId: him } = await account({ gender: 'man', verified: true });
  await service.control('/deck', { memberId: me.memberId, only: [him] });
  await phone({ lang: 'en', account: me });
  await simulate(page, CAMERA);
  await show(page, 'turn');
  let leave = () => {};
  const left = new Promise<void>((resolve) => (leave = resolve));
  await page.route('**/verification/selfie', (route) => left.then(() => route.continue()));
  await page.goto('/discover');
  const upload = page.waitForRequest('**/verification/selfie');
  await page.getByTestId('j2b-strip').getByRole('link').click();
  await upload;
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('selfie')).toHaveCount(0);
  leave();
  await expect(page.getByTestId('j2b-strip')).toContainText('We’re checking your identity');

  await page.getByTestId('interested').click();
  await expect(page.getByTestId('interest-unverified-sheet')).toBeVisible();
  await service.control('/verification', { memberId: me.memberId, decision: 'approve' });
  await expect(page.getByTestId('interest-unverified-sheet')).toHaveCount(0);
  await expect(page.getByTestId(`card-${him}`)).toHaveCount(0);
  expect(await service.control(`/arrivals?path=/discover/${him}/like`)).toHaveLength(1);
  await expect(page.getByTestId('j2b-strip')).toHaveCount(0);
  await expect(page).toHaveURL(/\/discover$/);
});
