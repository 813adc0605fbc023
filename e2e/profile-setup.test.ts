import type { Page } from '@playwright/test';

import type { MyProfile } from '../src/core/wire/profile';

import { drag, expect, simulate, test as base, type Account } from './fixtures';

interface Member extends Account {
  /** What the service holds. */
  read: <T = MyProfile>(path?: string) => Promise<T>;
}

const test = base.extend<{ open: (path: string, lang: 'fa' | 'en', wish?: object) => Promise<Member> }>({
  open: async ({ page, phone, account, service }, provide) =>
    provide(async (path, lang, wish) => {
      const me = await account({ locale: lang, ...wish });
      await phone({ lang, account: me });
      await page.goto(path);
      const read = async (asked = '/profile/me') =>
        (await service.control(`/as/${me.memberId}`, { method: 'GET', path: asked })).body;
      return { ...me, read };
    }),
});

const STEP = '/profile/onboarding/step';
const MICROPHONE = { permissions: { microphone: { status: 'granted' } } };

async function tap(page: Page, ...ids: string[]) {
  for (const id of ids) await page.getByTestId(id).click();
}

/** Two steps are drawn while one gives way to the other. */
async function at(page: Page, step: string) {
  await expect(page.getByTestId(`step-${step}`)).toBeVisible();
  await expect(page.getByTestId(/^(about-hub$|step-(?!primary|skip))/)).toHaveCount(1);
}

async function pickPicture(page: Page) {
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 390, height: 844 }] });
}

/** Whether a finger that comes down as soon as the link shows would hit it. */
const underFinger = (page: Page, id: string) =>
  page.evaluate(
    (testID) =>
      new Promise<boolean>((resolve) => {
        (function look() {
          const link = document.querySelector(`[data-testid="${testID}"]`);
          if (!link?.checkVisibility({ visibilityProperty: true })) return void requestAnimationFrame(look);
          const { x, y, width, height } = link.getBoundingClientRect();
          resolve(link.contains(document.elementFromPoint(x + width / 2, y + height / 2)));
        })();
      }),
    id,
  );

const microphoneLog = (page: Page) =>
  page.evaluate(() => (globalThis.quorelSim?.log ?? []).filter((line) => line.startsWith('microphone')));

test('a new member answers every step and ends on Discover', async ({ page, open, service }) => {
  await simulate(page, MICROPHONE);
  const me = await open('/', 'fa', { step: 'photo', photos: 1 });
  await service.control('/deck', { memberId: me.memberId, only: ['pouya'] });
  await tap(page, 'resume-continue', 'photo-next', 'complete-profile');
  const cards = page.getByTestId(/^card-/);
  await expect(cards.first()).toBeAttached();

  await at(page, 'prompts');
  await page.getByTestId('step-prompts').getByTestId('prompt-perfect_friday').click({ trial: true });
  await drag(page, { x: 200, y: 300 }, -90);
  await page.getByTestId('step-prompts').getByTestId('prompt-talk_all_night').click();
  await page.getByTestId('prompt-input').fill('کوه');
  await tap(page, 'prompt-save');
  await expect(page.getByTestId('prompt-hint')).toContainText('کوه');
  await tap(page, 'prompt-keep-short', 'step-primary');

  await at(page, 'voice-idle');
  await tap(page, 'voice-rec');
  await expect(page.getByTestId('voice-timer')).toContainText(/۰:۰[۳-۹]/);
  await tap(page, 'voice-stop', 'voice-keep');

  await at(page, 'goal');
  await tap(page, 'goal-serious', 'step-primary');
  await at(page, 'job');
  // Discover lies beneath, and may never get another deck: the last step can be put off.
  await expect(page.getByText(/هر دو:.*رابطه‌ی جدی/)).toBeAttached();
  await tap(page, 'job-law');
  await page.getByTestId('job-custom').fill(' زنبوردار ');
  await tap(page, 'step-primary');
  await at(page, 'relationship');
  await tap(page, 'step-skip');
  await at(page, 'pets');
  await pickPicture(page);
  await tap(page, 'pet-none_like', 'pet-cat', 'pet-photo');
  await expect.poll(async () => (await me.read()).petPhoto?.status).toBe('pending');
  await tap(page, 'step-primary');

  await at(page, 'interests');
  await tap(
    page,
    'interest-tile-books',
    'interest-books_poetry',
    'interest-tile-music',
    'interest-music_jazz',
  );
  await expect(page.getByTestId('step-primary')).toBeDisabled();
  await tap(page, 'interest-music_pop', 'step-primary', 'about-hub-later');

  await at(page, 'places');
  await page.getByTestId('places-search').fill('توچ');
  await tap(page, 'place-4');
  await page.getByTestId('places-search').fill('بهمن');
  await page.getByRole('button', { name: /سینما بهمن/ }).click();
  await tap(page, 'step-primary');

  await at(page, 'preferences');
  const widen = underFinger(page, 'see-widen');
  await tap(page, 'see-row-job', 'see-row-job-fashion');
  expect(await widen).toBe(false);
  await tap(page, 'see-widen');
  await expect(page.getByTestId('see-thin')).toBeHidden();
  const youngest = page.getByRole('slider').first();
  await youngest.click({ trial: true });
  const knob = (await youngest.boundingBox())!;
  await drag(page, { x: knob.x + 22, y: knob.y + 22 }, -30);
  const ageMin = Number(await youngest.getAttribute('aria-valuenow'));
  expect(ageMin).toBeGreaterThan(21);
  await tap(page, 'see-row-month', 'see-row-month-7', 'step-primary');
  await expect(page).toHaveURL('/discover');
  // Nobody is left of the deck that lay beneath the setup.
  await expect(cards).toHaveCount(0);

  expect(await me.read('/filters')).toMatchObject({
    see: ['man'],
    ageMin,
    jobs: [],
    birthMonths: [7],
    birthMonthsCalendar: 'jalali',
  });
  expect(await me.read()).toMatchObject({
    prompts: [{ key: 'talk_all_night', answer: 'کوه' }],
    profile: { goal: 'serious' },
    job: { key: 'custom', custom: 'زنبوردار' },
    pets: ['cat'],
    interests: ['music', 'books'],
    interest_subs: ['books_poetry', 'music_jazz', 'music_pop'],
    places: [{ nameEn: 'Tochal' }, { nameEn: 'Bahman Cinema' }],
    onboarding: { skipped: ['relationship', 'about'], nextStep: null },
  });

  await page.goto('/profile-setup?step=voice_intro');
  await tap(page, 'voice-play');
  await expect(page.getByTestId('voice-timer')).toContainText(/۰:۰[۱۲]/);
});

test('no answer is lost or sent twice, however the member hurries', async ({ page, open, service }) => {
  const me = await open('/profile-setup?step=goal', 'en', { filled: true });
  const sent = async () =>
    (await service.control<{ memberId: string; body: { step: string } }[]>(`/arrivals?path=${STEP}`))
      .filter(({ memberId }) => memberId === me.memberId)
      .map(({ body }) => body.step);

  await test.step('a refused save stays on its step, and is tried again with what is chosen by then', async () => {
    await tap(page, 'goal-friendship');
    await service.control('/faults', { path: STEP, status: 503 });
    await tap(page, 'step-primary');
    await expect(page.getByTestId('goal-friendship')).toBeChecked();
    await tap(page, 'goal-unsure');
    await service.control('/faults', { path: '/profile/me', delayMs: 3_000 });
    await tap(page, 'toast-action');
    await at(page, 'job');
  });

  await test.step('straight back, the new answer is there before the profile is reloaded', async () => {
    await tap(page, 'back');
    await at(page, 'goal');
    expect(await page.getByTestId('goal-unsure').isChecked()).toBe(true);
  });

  await test.step('a double tap ends one step', async () => {
    const before = (await sent()).length;
    await page.getByTestId('step-primary').dblclick({ delay: 60 });
    await at(page, 'job');
    expect((await sent()).slice(before)).toEqual(['goal']);
  });

  await test.step('a finger that comes down as the step changes hits nothing of the next', async () => {
    await tap(page, 'back');
    await at(page, 'goal');
    await service.control('/faults', { path: STEP, delayMs: 600 });
    const under = underFinger(page, 'job-undisclosed');
    await tap(page, 'step-primary');
    expect(await under).toBe(false);
    await at(page, 'job');
  });

  await test.step('a save that ends after its step was left is kept, and moves nothing', async () => {
    await service.control('/faults', { path: STEP, delayMs: 1_000 });
    const answered = page.waitForResponse(`**${STEP}`);
    await tap(page, 'job-nursing', 'step-primary');
    // What was chosen now would look saved.
    const change = page.getByTestId('job-architecture').click({ trial: true, timeout: 300 });
    await expect(change).rejects.toThrow('Timeout');
    await page.keyboard.press('Escape');
    await answered;
    await at(page, 'goal');
    await tap(page, 'step-primary');
    await at(page, 'job');
    await expect(page.getByTestId('job-nursing')).toBeChecked();
  });
});

test('a choice that is not saved yet outlasts the end of the app, but not what another phone has saved', async ({
  page,
  open,
  service,
}) => {
  const me = await open('/profile-setup?step=goal', 'en');
  for (const [step, choice] of [
    ['goal', 'goal-friendship'],
    ['preferences', 'see-another'],
  ]) {
    await page.goto(`/profile-setup?step=${step}`);
    const before = await page.getByTestId(choice).isChecked();
    await tap(page, choice);
    await page.reload();
    await expect(page.getByTestId(choice)).toBeChecked({ checked: !before });
  }
  expect((await me.read()).profile?.goal).toBeNull();

  const elsewhere = { method: 'PUT', path: '/profile/goal', body: { goal: 'serious' } };
  await page.goto('/profile-setup?step=goal');
  await tap(page, 'goal-friendship');
  await service.control(`/as/${me.memberId}`, elsewhere);
  await page.reload();
  await expect(page.getByTestId('goal-serious')).toBeChecked();
});

test('a second tap on what saves an answer or doubts it does nothing more', async ({ page, open }) => {
  const me = await open('/profile/edit?focus=prompts', 'en', { filled: true });
  const saved = async () => (await me.read()).prompts[0].answer;
  const tapTwice = async () => {
    await page.getByTestId('prompt-save').click({ trial: true });
    const { x, y } = (await page.getByTestId('prompt-save').boundingBox())!;
    for (const wait of [300, 0]) {
      await page.mouse.click(x + 20, y + 20);
      await page.waitForTimeout(wait);
    }
  };
  await tap(page, 'prompt-perfect_friday');
  await expect(page.getByTestId('prompt-input')).toBeFocused();
  await page.getByTestId('prompt-input').fill('Tea');
  await tapTwice();
  await expect(page.getByTestId('prompt-keep-short')).toBeVisible();
  expect(await saved()).not.toBe('Tea');

  await page.getByTestId('prompt-input').fill('Tea with friends');
  await tapTwice();
  await expect.poll(saved).toBe('Tea with friends');
  await at(page, 'prompts');
});

test('what a tap opens comes into sight and stays open at a second tap, and one beside it counts at once', async ({
  page,
  open,
}) => {
  await open('/profile-setup?step=preferences', 'en');
  const row = page.getByTestId('see-row-job');
  const other = page.getByTestId('see-another');
  await row.click({ trial: true });
  const chosen = await other.isChecked();
  const [on, beside] = await Promise.all([row, other].map(async (part) => (await part.boundingBox())!));
  for (const { x, y } of [on, on, beside]) await page.mouse.click(x + 20, y + 20);
  await expect(other).toBeChecked({ checked: !chosen });
  await expect(row).toHaveAttribute('aria-expanded', 'true');

  await page.setViewportSize({ width: 360, height: 560 });
  await tap(page, 'see-row-job', 'see-row-status');
  await expect(page.getByTestId('see-row-status-friendship_first')).toBeInViewport({ ratio: 1 });
});

test('what a step finds or asks comes into sight above the keyboard of a small phone', async ({
  page,
  open,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await open('/profile-setup?step=places', 'en');
  await simulate(page, { keyboard: 290 });
  await page.getByTestId('places-search').fill('a');
  await expect(page.getByTestId(/^place-\d/).first()).toBeInViewport({ ratio: 1 });

  await page.goto('/profile-setup?step=prompts');
  await tap(page, 'prompt-perfect_friday');
  await page.getByTestId('prompt-input').fill('Tea');
  await tap(page, 'prompt-save');
  await expect(page.getByTestId('prompt-hint')).toBeInViewport({ ratio: 1 });
});

test('emptied places stay an answer when it takes two tries', async ({ page, open, service }) => {
  const me = await open('/profile-setup?step=places', 'en', { filled: true });
  await at(page, 'places');
  const places = page.getByTestId(/^place-remove-/);
  for (let left = await places.count(); left > 0; left--) {
    await places.first().click();
    await expect(places).toHaveCount(left - 1);
  }
  await service.control('/faults', { path: STEP, status: 503 });
  await tap(page, 'step-primary', 'toast-action');
  await at(page, 'preferences');
  expect((await me.read()).places).toEqual([]);
  expect((await me.read()).onboarding.skipped).not.toContain('places');
});

test('leaving the setup breaks nothing, though something still moves in its step', async ({ page, open }) => {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await open('/profile', 'en');
  await expect(page.getByTestId('j7-profile')).toBeVisible();
  await simulate(page, { link: 'quorel://profile/setup?step=photos' });
  await at(page, 'photos');
  await page.addStyleTag({ content: '@keyframes moves { from { opacity: 0 } }' });
  await page.getByTestId('step-photos').evaluate((step) => {
    // Moved with the leaving step, it starts again, and ends in the same frame.
    step.appendChild(document.createElement('i')).style.animation = 'moves 144ms';
  });
  await tap(page, 'back');
  await expect(page.getByTestId('step-photos')).toHaveCount(0);
  expect(errors).toEqual([]);
});

test('a take survives what happens to the microphone, which never stays open', async ({ page, open }) => {
  await page.clock.install();
  await simulate(page, MICROPHONE);
  await open('/profile-setup?step=voice_intro', 'en');
  const timer = page.getByTestId('voice-timer');
  const recordAgain = () => tap(page, 'voice-rerecord', 'voice-confirm-yes');

  await tap(page, 'voice-rec', 'voice-stop');
  await expect(page.getByText('A little longer').first()).toBeVisible();

  await tap(page, 'voice-rec');
  await at(page, 'voice-recording');
  await page.clock.fastForward(31_000);
  await at(page, 'voice-review');
  await expect(timer).toContainText(/0:00.*0:30/);

  await recordAgain();
  await at(page, 'voice-recording');
  await page.clock.fastForward(10_000);
  await simulate(page, { microphone: 'busy' });
  await at(page, 'voice-review');
  await expect(timer).toContainText(/0:00.*0:1\d/);

  await recordAgain();
  await expect(page.getByText('Something didn’t work').first()).toBeVisible();
  await expect(timer).toContainText(/0:00.*0:1\d/);

  await simulate(page, { microphone: 'free' });
  await recordAgain();
  await at(page, 'voice-recording');
  await tap(page, 'back');
  await expect
    .poll(() => microphoneLog(page))
    .toEqual(Array(4).fill(['microphone open', 'microphone closed']).flat());
});

test('photos are put in order and a rejected one replaced; after a restart the setup goes on where it was', async ({
  page,
  open,
  service,
}) => {
  const me = await open('/profile-setup?step=photos', 'en', { photos: 3 });
  const order = async () => (await me.read()).photos.map(({ id }) => id);
  const [first, second, third] = await order();

  await page.getByRole('button', { name: 'Photo options' }).last().click();
  await tap(page, 'photo-menu-move');
  await expect(page.getByTestId('photos-later')).toBeDisabled();
  await tap(page, 'photos-earlier', 'photos-done');
  await expect.poll(order).toEqual([first, third, second]);

  await service.control(`/photos/${third}`, { status: 'rejected', reason: 'تار است' });
  await page.reload();
  await expect(page.getByTestId('photos-rejected')).toContainText('your face isn’t visible');
  await expect(page.getByTestId('step-primary')).toBeHidden();
  await pickPicture(page);
  await page.getByRole('button', { name: 'Replace photo 2' }).click();
  await expect.poll(order).toEqual([first, expect.not.stringMatching(third), second]);
  await tap(page, 'step-primary');
  await at(page, 'prompts');

  await tap(page, 'step-skip');
  await at(page, 'voice-idle');
  await page.goto('/profile/setup');
  await at(page, 'voice-idle');
});
