import { expect, test } from './fixtures';

const remembered = { 'quorel.device/account.remembered': 's:{"firstName":"سارا","maskedPhone":"•••• ۴۳۲۱"}' };

test('a first start asks for the language, the next one welcomes', async ({ page, phone }) => {
  await page.goto('/');
  await expect(page).toHaveURL('/language');
  await phone({});
  await page.goto('/');
  await expect(page).toHaveURL('/welcome');
});

test('a remembered member is led to the sign-in', async ({ page, phone }) => {
  await phone({});
  await page.addInitScript((entries) => {
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
  }, remembered);
  await page.goto('/');
  await expect(page).toHaveURL('/login');
});

for (const [state, wish, path] of [
  ['a member', {}, '/home'],
  ['an unfinished registration', { step: 'basics' }, '/signup/resume'],
  ['a restored account', { restored: true }, '/settings/restore'],
  ['a suspended account', { suspended: true }, '/suspended'],
] as const) {
  test(`${state} lands on ${path}`, async ({ page, phone, account }) => {
    await phone({ account: await account(wish) });
    await page.goto('/');
    await expect(page).toHaveURL(path);
  });
}

test('the quick sign-in comes before anything else', async ({ page, phone, account }) => {
  await phone({ account: await account(), prefs: { quickSignIn: true } });
  await page.goto('/');
  await expect(page).toHaveURL('/login?quick=1');
});
