import type { Page } from '@playwright/test';

import { expect, simulate, test } from './fixtures';

/** Of controls with the same name, that of the screen on top. */
async function tap(page: Page, ...ids: string[]) {
  for (const id of ids) await page.getByTestId(id).last().click();
}

const showTab = (page: Page, name: string) => page.getByTestId('edit-tabs').getByText(name).click();

test('the tab leads through what is missing, and every change reaches the preview and other members', async ({
  page,
  phone,
  otherPhone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en', verified: true, firstName: 'Nasim' });
  await simulate(page, { permissions: { microphone: { status: 'granted' } } });
  await phone({ lang: 'en', account: me });
  await page.goto('/profile');
  await expect(page.getByTestId('j7-row-referral-code')).toContainText(me.referralCode);

  async function next(done: number, line: string) {
    await expect(page).toHaveURL('/profile');
    await expect(page.getByLabel(`${done} of 7 sections complete`)).toBeVisible();
    await page.getByRole('link', { name: line }).click();
  }
  await next(2, 'Answer a prompt.');
  await tap(page, 'prompt-perfect_friday');
  await page.getByTestId('prompt-input').fill('A long breakfast');
  await tap(page, 'prompt-save', 'step-primary');
  await next(3, 'Add a voice prompt.');
  await tap(page, 'voice-rec');
  await expect(page.getByTestId('voice-timer')).toContainText(/0:0[3-9]/);
  await tap(page, 'voice-stop', 'voice-keep');
  await next(4, 'Pick three interests.');
  await tap(
    page,
    'interest-tile-art',
    'interest-art_design',
    'interest-art_pottery',
    'interest-art_theater',
    'step-primary',
  );
  await next(5, 'Say what you’re looking for.');
  await tap(page, 'goal-serious', 'step-primary');
  await next(6, 'Add your job.');
  await tap(page, 'job-architecture', 'step-primary');
  await expect(page.getByTestId('j7-next')).toHaveText('Every section is filled in.');
  await expect(page.getByTestId('j7-own-card')).toContainText('1 photo · 1 prompt · with voice');

  await tap(page, 'j7-edit');
  await showTab(page, 'Preview');
  const preview = page.getByTestId('profile-preview');
  await expect(preview).toContainText('A long breakfast');
  await showTab(page, 'Edit');
  await tap(page, 'edit-row-relationship', 'rel-friendship_first', 'step-primary');
  await expect(page.getByTestId('step-relationship')).toBeHidden();
  await expect(page.getByTestId('edit-row-relationship')).toBeInViewport();

  await tap(page, 'edit-row-pets', 'pet-cat');
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 390, height: 844 }] });
  await service.control('/faults', { path: '/profile/pet-photo', status: 500, code: 'internal' });
  await tap(page, 'pet-photo');
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await expect(page.getByTestId('pet-photo').locator('img')).toHaveCount(0);
  await tap(page, 'step-primary', 'edit-row-city', 'city-change');
  await expect(page.getByTestId('step-primary')).toBeDisabled();
  await page.getByTestId('city-search').fill('shira');
  await page.getByRole('button', { name: 'Shiraz' }).click();
  await Promise.all([page.waitForRequest('**/discover/deck'), tap(page, 'step-primary')]);
  await expect(page.getByTestId('edit-row-city')).toContainText('Shiraz');
  await showTab(page, 'Preview');
  await expect(preview).toContainText(/Architect.*Friendship first.*Cat/);

  const other = await otherPhone({
    lang: 'en',
    account: await account({ locale: 'en', gender: 'man', verified: true }),
  });
  await other.goto(`/person/${me.memberId}`);
  for (const told of ['A long breakfast', 'Architect', 'Open to friendship first'])
    await expect(other.getByText(told).first()).toBeAttached();
});

test('search opens a section, and a save that ends late closes nothing else', async ({
  page,
  phone,
  account,
  service,
}) => {
  await phone({ account: await account({ filled: true, photos: 2 }) });
  await page.goto('/profile/edit');
  await page.getByTestId('edit-search').fill('job');
  await tap(page, 'edit-search-job', 'job-law');

  let release = () => {};
  const held = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/v1/profile/{job,goal}', (route) => held.then(() => route.continue()));
  await service.control('/faults', { path: '/profile/goal', method: 'PUT', status: 500, code: 'internal' });
  await tap(page, 'step-primary', 'back');
  await expect(page.getByTestId('step-job')).toBeHidden();
  await page.getByTestId('edit-search').fill('');
  await tap(page, 'edit-row-goal', 'goal-unsure', 'step-primary');
  await page.keyboard.press('Escape');
  await tap(page, 'edit-row-pets');
  release();
  await tap(page, 'toast-action');
  await expect(page.getByTestId('edit-row-job')).toContainText(/وکیل|حقوق/);
  await expect(page.getByTestId('edit-row-goal')).toContainText('هنوز');
  await expect(page.getByTestId('step-pets')).toBeVisible();

  await tap(
    page,
    'back',
    'edit-photo-1-menu',
    'photo-menu-move',
    'photos-done',
    'photo-1-menu',
    'photo-menu-delete',
  );
  await expect(page.getByTestId('photo-add-1')).toBeVisible();
  await tap(page, 'back');
  await expect(page.getByTestId(/^edit-photo-add-/)).toHaveAttribute('data-testid', 'edit-photo-add-1');
});

test('a paused member comes back and answers those who are interested', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en', verified: true });
  const as = (id: string, method: string, path: string, body?: object) =>
    service.control(`/as/${id}`, { method, path, body });
  for (const id of ['mina', 'aylin']) await as(id, 'POST', `/discover/${me.memberId}/like`, {});
  await as('mina', 'GET', `/discover/profiles/${me.memberId}`);
  await as(me.memberId, 'POST', '/account/pause', { paused: true });
  await phone({ lang: 'en', account: me });
  const reads = /\/v1\/(profile\/me|account)$/;
  // Once refused, they are asked for again by nothing but the button.
  await page.route(reads, (route) => route.fulfill({ status: 400, json: { code: 'invalid_request' } }));
  await page.goto('/profile');
  await page.getByTestId('network-retry').waitFor();
  await page.unroute(reads);
  await tap(page, 'network-retry', 'j7-paused-settings');
  await expect(page.getByTestId('settings-logout')).toBeVisible();
  await tap(page, 'back', 'j7-come-back');
  await expect(page.getByTestId('j7-stat-views')).toHaveAttribute('aria-label', /^Profile views, 1,/);

  await service.control('/faults', { path: '/me/interested-in-you', status: 400, code: 'invalid_request' });
  await tap(page, 'j7-insights-see-who');
  await expect(page.getByTestId('j7-insights').getByText('Not available right now')).toHaveCount(2);
  await tap(page, 'j7-insights-retry', 'j7-insights-person-aylin');
  await page.getByTestId('j7-insights-notnow').dblclick();
  await expect(page.getByTestId('j7-insights-person-aylin')).toHaveCount(0);
  await expect(page).toHaveURL('/profile/insights');

  await tap(page, 'j7-insights-person-mina', 'j7-insights-interested');
  await expect(page).toHaveURL('/mutual');
  await page.goBack();
  await expect(page.getByText(/You already responded to .?Mina/)).toBeVisible();
  await tap(page, 'back');
  await expect(page.getByTestId('j7-insights-person')).toHaveCount(0);
  await tap(page, 'back');
  await expect(page.getByTestId('j7-profile').getByTestId('j7-stat-interested')).toHaveAttribute(
    'aria-label',
    /, 1,/,
  );
});

test('a member without a selfie is told so, and can edit the profile or take one', async ({
  page,
  phone,
  account,
}) => {
  await phone({ lang: 'en', account: await account({ locale: 'en' }) });
  await page.goto('/profile');
  await expect(page.getByTestId('j2b-pill')).toHaveText('Not verified yet');
  await page.getByTestId('j7-edit').click();
  await expect(page).toHaveURL('/profile/edit');
  await page.goBack();
  await page.getByTestId('j7-take-selfie').click();
  await expect(page).toHaveURL(/\/selfie/);
});
