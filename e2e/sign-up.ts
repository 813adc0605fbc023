import type { Page } from '@playwright/test';

import { expect, simulate } from './fixtures';

/** A phone that may say where it is. */
export const AT_HOME = {
  permissions: { location: { status: 'undetermined', answer: 'granted' } },
  location: { lat: 35.7, lng: 51.4, accuracy: 20 },
};

export async function agree(page: Page) {
  for (const card of ['agree-terms', 'agree-privacy']) {
    // In the middle of the card stands a link.
    await page.getByTestId(card).click({ position: { x: 40, y: 20 } });
  }
  await page.getByTestId('agreements-continue').click();
}

export async function enterBirthDate(page: Page, year: string, month = 2, day = 9) {
  await page.getByTestId('birth-date-field').click();
  await page.getByTestId(`dob-month-${month}`).click();
  await page.getByTestId(`dob-day-${day}`).click();
  await page.getByTestId('dob-year').getByText(year).click();
  await page.getByTestId('birth-date-done').click();
  await expect(page.getByTestId('birth-date-sheet')).toBeHidden();
  await page.getByTestId('birth-date-continue').click();
}

/** Everything but sending it. */
export async function enterEssentials(page: Page, name: string, city: string) {
  await page.getByTestId('basics-name').fill(name);
  await page.getByTestId('basics-iam-woman').click();
  await page.getByTestId('basics-city').click();
  await page.getByTestId('city-find-me').click();
  await expect(page.getByTestId('basics-city')).toContainText(city);
  await expect(page.getByTestId('city-sheet')).toBeHidden();
}

export async function addPhoto(page: Page) {
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 390, height: 844 }] });
  await page.getByTestId('photo-add-0').click();
}
