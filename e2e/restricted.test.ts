import { en } from '../src/i18n/catalogue';

import { comeBack, expect, simulate, test, type Account, type Service } from './fixtures';

const decide = ({ control }: Service, { memberId }: Account, decision: string, reason?: string) =>
  control(`/restrictions/${memberId}`, { decision, reason });

test('restricted during a conversation, appealed, reinstated, and back with nothing lost', async ({
  page,
  phone,
  account,
  service,
}) => {
  const sara = await account({ verified: true, firstName: 'Sara', locale: 'en' });
  const omid = await account({ verified: true, firstName: 'Omid', gender: 'man' });
  const { memberId: stranger } = await account({ gender: 'man' });
  const members = [sara.memberId, omid.memberId];
  const { threadId } = await service.control('/threads', { members, messages: ['Are you there?'] });
  const reports = () => service.control(`/reports?by=${sara.memberId}`);
  await phone({ account: sara, lang: 'en' });
  await page.goto('/home');
  await page.getByTestId(`j5-row-${threadId}`).click();
  const thread = page.getByTestId('j5-thread');
  await expect(thread.getByText('Are you there?')).toBeVisible();

  // The restriction falls while a message and a report are on their way.
  await simulate(page, { link: `quorel://report/${stranger}` });
  await page.getByTestId('report-reason-fake').click();
  await page.context().setOffline(true);
  await page.getByTestId('report-send').click();
  await expect(page.getByTestId('report-kept')).toBeVisible();
  await page.getByTestId('report-details').getByTestId('back').click();
  await page.getByTestId('report-reasons').getByTestId('back').click();
  await page.getByTestId('j5-input').fill('I am late');
  await page.getByTestId('j5-send').click();
  await page.getByTestId('j5-input').fill('And I am sor');
  await decide(service, sara, 'suspend', 'spam');
  await page.context().setOffline(false);
  await expect(page).toHaveURL('/suspended');
  await expect(page.getByTestId('restricted-held')).toContainText('sending repeated unwanted messages');

  // Only help opens; the rest waits.
  await simulate(page, { link: `quorel://chat/${threadId}` });
  await simulate(page, { link: 'quorel://help' });
  await expect(page).toHaveURL('/help');
  await page.getByTestId('help-search').fill('points');
  await expect(page.getByTestId('help-empty')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('/suspended');

  // The first try gets lost on the way, the answer to the second on the way back.
  await page.getByTestId('restricted-appeal').click();
  const message = page.getByTestId('appeal-message');
  await message.fill('  It was a joke between friends ');
  const keys: (string | undefined)[] = [];
  for (const arrives of [false, true]) {
    await expect(page.getByTestId('appeal-send')).toBeEnabled();
    await expect(message).toHaveValue('  It was a joke between friends ');
    await page.route(
      '**/restriction/appeals',
      async (route) => {
        keys.push(route.request().headers()['idempotency-key']);
        if (arrives) await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await page.getByTestId('appeal-send').click();
    await expect.poll(() => keys.length).toBe(arrives ? 2 : 1);
  }
  await expect(page.getByTestId('restricted-sent')).toContainText(/Answer by .?\d+ \w+ \d{4}/);
  expect(keys).toEqual([expect.stringMatching(/^[0-9a-f]{32}$/), keys[0]]);
  const [{ appeal }] = await service.control(`/restrictions/${sara.memberId}`);
  expect(appeal.message).toBe('It was a joke between friends');
  expect(await reports()).toEqual([]);

  await decide(service, sara, 'reinstate');
  await page.getByTestId('restricted-continue').click();
  // The link has waited.
  await expect(page).toHaveURL(`/chat/${threadId}`);
  await expect.poll(reports).toMatchObject([{ reason: 'fake' }]);
  await expect(thread.getByText('I am late')).toBeVisible();
  await expect(page.getByTestId('j5-input')).toHaveValue('And I am sor');
  await page.getByTestId('j5-retry').click();
  await expect(page.getByTestId(/^j5-outbox/)).toHaveCount(0);
  await page.getByTestId('j5-back').click();
  await expect(page).toHaveURL('/home');
  await expect(page.getByTestId('tab-home')).toHaveCount(1);
});

test('a photo that the restriction has refused waits for its retry', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ photos: 2, filled: true, locale: 'en' });
  await phone({ account: me, lang: 'en' });
  // Nothing but the photo learns of the restriction.
  await page.routeWebSocket(/\/ws/, () => {});
  await page.route('**/points/presence', (route) => route.abort());
  await page.goto('/profile/photos');
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 4, height: 5 }] });
  await page.getByTestId('photo-add-2').click({ trial: true });
  await decide(service, me, 'suspend', 'spam');
  const refused = page.waitForResponse((answer) => answer.request().method() === 'POST' && !answer.ok());
  await page.getByTestId('photo-add-2').click();
  expect((await refused).url()).toMatch(/photos$/);
  // What is still being read then isn't read again.
  await expect(page.getByTestId('restricted-held')).toBeVisible();

  await decide(service, me, 'reinstate');
  await comeBack(page);
  await page.getByTestId('restricted-continue').click();
  await expect(page.getByTestId('tab-home')).toBeVisible();
  await simulate(page, { link: 'quorel://profile/photos' });
  await page.getByTestId('photo-2').getByRole('button', { name: en['j3.photos.retry'] }).click();
  await expect(page.getByRole('button', { name: en['j3.photos.options'] })).toHaveCount(3);
});

test('a locked phone says nothing of it, and no way leads past the restricted screen', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ suspended: true });
  await phone({ account: me, lang: 'en', prefs: { quickSignIn: true } });
  await simulate(page, {
    biometrics: { result: { success: false, error: 'user_cancel' } },
    permissions: { notifications: { status: 'granted' } },
  });
  await page.goto('/');
  await expect(page.getByTestId('login')).toBeVisible();
  // Every touch is reported, and refused.
  const refused = page.waitForResponse((answer) => answer.status() === 403);
  await page.getByTestId('login').click({ position: { x: 5, y: 300 } });
  await refused;
  await expect(page).toHaveURL('/login?quick=1');
  await simulate(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await expect(page).toHaveURL('/suspended');

  await page.evaluate(() =>
    localStorage.setItem('quorel.device/prefs.v1', 's:{"lang":"en","quickSignIn":false}'),
  );
  for (const path of ['/settings', '/suspended']) {
    await page.goto(path);
    await expect(page.getByTestId('restricted-held')).toBeVisible();
  }
  await page.getByTestId('restricted-appeal').click();
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('restricted-held')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/^blob:/);

  // Lifted while the app was closed: it greets whoever comes by its notice, once.
  await decide(service, me, 'reinstate');
  const { sent } = await service.control(`/pushes/${me.memberId}`);
  await simulate(page, { pushTap: sent.at(-1) });
  await page.goto(`${service.url}/`);
  await page.getByTestId('restricted-continue').click();
  await expect(page).toHaveURL('/home');
  await page.goto('/suspended');
  await expect(page).toHaveURL('/home');
});

test('a half-written appeal outlasts the app, and is nobody else’s', async ({
  page,
  phone,
  account,
  service,
}) => {
  const [me, other] = [await account(), await account({ suspended: true })];
  await phone({ account: me, lang: 'en' });
  await page.goto('/home');
  await page.getByTestId('tab-home').waitFor();
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 390, height: 844 }] });
  await decide(service, me, 'suspend');
  await page.goto('/');
  await page.getByTestId('restricted-appeal').click();
  await page.getByTestId('appeal-message').fill('It was a joke');
  await page.getByTestId('screenshot').click();
  await expect(page.getByTestId('screenshot-remove')).toBeVisible();

  await page.goto('/');
  await page.getByTestId('restricted-appeal').click();
  await expect(page.getByTestId('appeal-message')).toHaveValue('It was a joke');
  await expect(page.getByTestId('screenshot-remove')).toBeVisible();

  // The sign-in lapses, and the next to sign in is somebody whom the service doesn't name either.
  for (const token of ['worthless', other.refreshToken]) {
    await page.evaluate((next) => localStorage.setItem('quorel.secret/quorel.refreshToken', next), token);
    await page.goto('/');
    await expect(page.getByTestId(token === 'worthless' ? 'login' : 'restricted-held')).toBeVisible();
  }
  await page.getByTestId('restricted-appeal').click();
  await expect(page.getByTestId('appeal-message')).toHaveValue('');
  await expect(page.getByTestId('screenshot-remove')).toBeHidden();

  await page.getByTestId('appeal-message').fill('So was mine');
  await page.goto('/');
  await page.getByTestId('restricted-appeal').click();
  await expect(page.getByTestId('appeal-message')).toHaveValue('So was mine');
});

test('on a dead line the ways out stay, and log out leads to the start', async ({ page, phone, account }) => {
  await phone({ account: await account({ suspended: true }), lang: 'en' });
  await page.route('**/account/restriction', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByTestId('restricted-unreadable')).toBeVisible();
  await page.getByTestId('restricted-help').click();
  await page.getByTestId('help').getByTestId('back').click();
  await page.getByTestId('restricted-retry').click();
  // From here on the screen may find the line again by itself.
  await page.unroute('**/account/restriction');
  await page.getByTestId('restricted-log-out').click();
  await expect(page).toHaveURL('/welcome');
});

test('a state of a newer service can be appealed, and the form comes only when asked for', async ({
  page,
  phone,
  account,
}) => {
  await phone({ account: await account({ suspended: true }), lang: 'en' });
  const newer = { state: 'under_watch', reasonCategory: null, canAppeal: true, appeal: null };
  let answer: object = newer;
  await page.route('**/account/restriction', (route) => route.fulfill({ json: answer }));
  await page.goto('/');
  await page.getByTestId('restricted-appeal').click();
  const form = page.getByTestId('appeal-form');
  await page.getByTestId('appeal-message').fill('It was not me');
  await page.route('**/restriction/appeals', (route) => route.abort());
  await page.getByTestId('appeal-send').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByTestId('appeal-message')).toHaveValue('It was not me');

  answer = { ...newer, state: 'appeal_sent', canAppeal: false };
  await comeBack(page);
  await expect(page.getByTestId('restricted-sent')).toBeVisible();
  answer = newer;
  await comeBack(page);
  await expect(page.getByTestId('restricted-held')).toBeVisible();
  await expect(form).toHaveCount(0);
});
