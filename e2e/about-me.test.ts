import type { Page } from '@playwright/test';

import { ABOUT_SECTIONS as FIELDS } from '../src/core/wire/profile';
import { expect, test } from './fixtures';

const SAVE = { method: 'PUT', path: '/profile/about' };

function hands(page: Page) {
  const part = (name: string) => page.getByTestId(`about-${name}`);
  const tap = async (...names: string[]) => {
    for (const name of names) await part(name).click();
  };
  /** From the middle of a scale. */
  const drag = async (name: string, ...points: [x: number, y: number][]) => {
    await part(name).hover();
    const box = (await part(name).boundingBox())!;
    await page.mouse.down();
    for (const [x, y] of points) {
      await page.mouse.move(box.x + box.width / 2 + x, box.y + box.height / 2 + y);
      await page.waitForTimeout(16);
    }
    await page.mouse.up();
  };
  return { part, tap, drag };
}

test('all nine facts are answered from the nudge on, then changed, hidden and cleared for good', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account();
  await service.control('/about/remind', { memberId: me.memberId });
  await phone({ lang: 'en', account: me });
  const { part, tap, drag } = hands(page);
  await page.goto('/');

  await tap('nudge-complete', 'tile-height');
  await drag('height-dial', [-80, 0], [-50, -50], [0, -80]);
  await expect(part('height-dial')).toHaveAttribute('aria-valuenow', '175');
  await tap('field-continue', 'exercise-often', 'field-continue', 'education-master');
  await part('education-field').fill('  Applied   physics ');
  await tap('field-continue', 'lang-fa', 'level-native', 'lang-de', 'lang-de', 'lang-other');
  await part('lang-other-name').fill('Talysh');
  await tap('field-continue');
  await part('country-search').fill('سوئد');
  await expect(part('country-SE').locator('img')).toHaveJSProperty('complete', true);
  await page.keyboard.press('Enter');
  await tap('field-continue');
  await expect(page.locator('#root').getByText('About me — done.')).toBeVisible();
  await tap('smoking-no', 'hookah-sometimes', 'field-continue', 'alcohol-socially', 'field-save');

  await tap('tile-religion', 'religion-other');
  await expect(part('field-continue')).toBeDisabled();
  await expect(part('religion-other-name')).toBeFocused();
  await page.keyboard.type('Yarsan');
  await tap('field-continue');
  await part('weight-unit').getByRole('radio', { name: 'lb' }).click();
  // 142 lb is still 64 kg.
  await tap('weight-more', 'weight-more', 'body-athletic', 'field-continue');
  await expect(page.locator('#root').getByText('You told us all of it. Thanks.')).toBeVisible();
  await expect(part('preview')).toContainText('Sweden');
  await expect(part('preview')).not.toContainText(/Yarsan|Athletic/);

  const stored = async () =>
    (await service.control(`/as/${me.memberId}`, { method: 'GET', path: '/profile/me' })).body.about;
  expect(await stored()).toMatchObject({
    heightCm: 175,
    exercise: 'often',
    educationField: 'Applied physics',
    languages: [
      { code: 'fa', level: 'native' },
      { code: 'other', name: 'Talysh' },
    ],
    hookah: 'sometimes',
    alcohol: 'socially',
    religionOther: 'Yarsan',
    weightKg: 65,
  });

  await page.goto('/profile/about');
  await tap('row-height', 'menu-edit', 'undisclosed', 'field-continue');
  await expect(part('acc-row-height')).toContainText('Prefer not to say');
  // The height that was there before.
  await tap('acc-row-height');
  await drag('height-dial', [0, -40], [0, -80]);
  await tap('acc-row-exercise', 'exercise-daily', 'field-continue');
  await expect(part('acc-row-exercise')).toContainText('Daily');
  await part('field').getByTestId('back').click();
  const switched = FIELDS.slice(0, -1);
  for (const field of switched) await tap(`row-${field}-switch`);
  await expect(part('row-religion-switch')).toBeChecked();

  await page.reload();
  await expect(part('row-height')).toContainText('175 cm');
  for (const field of switched)
    await expect(part(`row-${field}-switch`)).toBeChecked({ checked: field === 'religion' });
  for (const field of FIELDS) await tap(`row-${field}`, 'menu-clear');
  await expect(part('editor').getByRole('button', { name: /, Add$/ })).toHaveCount(9);
  expect(await stored()).toMatchObject({
    answered: [],
    religionOther: null,
    hookah: null,
    educationField: null,
  });
});

test('a save that fails, comes late or loses its answer leaves the screens true', async ({
  page,
  phone,
  account,
  service,
}) => {
  await phone({ account: await account() });
  const { part, tap, drag } = hands(page);
  const failed = page.locator('#root').getByText('ذخیره نشد');
  await page.goto('/profile/about');

  // In Persian the larger weights lie to the left.
  await tap('row-weight');
  await drag('weight-ruler', [20, 0], [40, 0], [60, 0], [80, 0]);
  const kg = Number(await part('weight-ruler').getAttribute('aria-valuenow'));
  expect(kg).toBeGreaterThan(70);
  await service.control('/faults', { ...SAVE, status: 500, code: 'internal' });
  await tap('field-continue');
  await expect(failed).toBeVisible();
  await expect(part('weight-ruler')).toHaveAttribute('aria-valuenow', String(kg));

  // Left while it saves, the screen must not go back a second time, nor close the next one.
  await service.control('/faults', { ...SAVE, delayMs: 1_500 });
  await tap('field-continue');
  await part('field').getByTestId('back').click();
  await tap('row-alcohol', 'alcohol-no');
  await expect(part('row-weight')).toContainText('فقط برای خودت');
  await tap('field-save');

  await service.control('/faults', { ...SAVE, failure: 'truncated' });
  await tap('row-alcohol-switch');
  await expect(part('row-alcohol-switch')).not.toBeChecked();
});
