import type { Page } from '@playwright/test';
import { toGregorian, toJalaali } from 'jalaali-js';

import { DAY, tehranDate } from '../service/kit/time';
import { expect, test as base } from './fixtures';

interface Table {
  /** Plays in English. */
  sara: Page;
  /** Plays in Persian; it is his birthday. */
  omid: Page;
  /** A request of Omid's under the conversation's path. */
  asOmid: (path: string, body: object) => Promise<unknown>;
}

const test = base.extend<{ table: Table }>({
  table: async ({ page, phone, otherPhone, account, service }, provide) => {
    // By his own calendar, in which the years begin on other days.
    const [year, month, day] = tehranDate(Date.now()).split('-').map(Number);
    const { jy, jm, jd } = toJalaali(year, month, day);
    const { gy, gm, gd } = toGregorian(jy - 30, jm, jd);
    const birthDate = tehranDate(Date.UTC(gy, gm - 1, gd));
    const her = await account({ verified: true, firstName: 'Sara', photos: 3, locale: 'en' });
    const { body: photos } = await service.api('GET', '/profile/photos', undefined, her.accessToken);
    for (const { id } of photos) await service.control(`/photos/${id}`, { status: 'approved' });
    const him = await account({ verified: true, firstName: 'امید', gender: 'man', birthDate });
    const { threadId } = await service.control('/threads', { members: [her.memberId, him.memberId] });
    await phone({ lang: 'en', account: her });
    const omid = await otherPhone({ lang: 'fa', account: him });
    await Promise.all([page, omid].map((each) => each.goto(`/chat/${threadId}`)));
    for (const each of [page, omid]) await expect(each.getByTestId('j5-thread-list')).toBeVisible();
    const asOmid: Table['asOmid'] = (path, body) =>
      service.control(`/as/${him.memberId}`, {
        method: 'POST',
        path: `/chat/threads/${threadId}${path}`,
        body,
      });
    await provide({ sara: page, omid, asOmid });
    await service.control('/clock', { at: null });
  },
});

async function press(page: Page, ...testIds: string[]) {
  for (const testId of testIds) await page.getByTestId(testId).click();
}

/** The list is upside down: its first card is the newest. */
const card = (page: Page) => page.getByTestId(/^j8-game-g_.{12}$/).first();
const cell = (page: Page, index: number) => card(page).getByTestId(`j8-xo-cell-${index}`);

/** Keeps this page's next move of that type, or its next invitation ("games"), on its way until it is let go. */
async function hold(page: Page, type: string): Promise<() => void> {
  let letGo = () => {};
  const free = new Promise<void>((resolve) => (letGo = resolve));
  await page.route(`**/chat/*/*/${type}`, (route) => free.then(() => route.continue()));
  return letGo;
}

/** The service does what this page asks of it next, but the answer is lost. */
const loseAnswer = (page: Page, path: string) =>
  page.route(path, (route) => route.fetch().then(() => route.abort()), { times: 1 });

const openPicker = (page: Page) => press(page, 'j5-attach', 'j5-attach-game');

async function pick(page: Page, kind: string) {
  await openPicker(page);
  await expect(page.getByTestId('j8-game-select-send')).toBeEnabled();
  await press(page, `j8-select-${kind}`, 'j8-game-select-send');
}

async function begin({ sara, omid }: Table) {
  await expect(card(sara)).toContainText('open for 24 hours');
  await expect(card(omid)).toContainText('یه دعوت تازه');
  await press(omid, 'j8-invite-play');
  await expect(card(sara)).toContainText('Accepted');
  await press(sara, 'j8-invite-open');
}

test('noughts and crosses through a failure and a restart; invitations that come to nothing', async ({
  table,
  service,
}) => {
  const { sara, omid, asOmid } = table;
  await loseAnswer(sara, '**/chat/threads/*/games');
  await loseAnswer(omid, '**/chat/games/*/accept');
  await pick(sara, 'xo');
  await expect.poll(() => omid.evaluate('quorelSim.log')).toContain('sound quorel-glance-short');
  await begin(table);
  await expect(cell(omid, 0)).toBeDisabled();
  for (const page of [sara, omid]) await expect(page.getByRole('alert')).toHaveCount(0);

  const tries: unknown[] = [];
  sara.on('request', (request) => request.url().endsWith('/xo') && tries.push(request.postDataJSON()));
  await service.control('/faults', { path: '/chat/games/*/xo', status: 500, code: 'internal' });
  const releaseMove = await hold(sara, 'xo');
  await cell(sara, 0).click();
  await expect(cell(sara, 0)).toHaveAccessibleName(/X/);
  releaseMove();
  await expect(cell(sara, 0)).toHaveAccessibleName(/empty/);
  await cell(sara, 0).dblclick();
  await cell(omid, 4).click();
  expect(tries).toEqual([tries[0], tries[0]]);

  await sara.reload();
  await expect(card(sara)).toContainText('Your turn');
  await openPicker(sara);
  await expect(sara.getByTestId('j8-game-select-send')).toBeDisabled();
  await press(sara, 'j8-game-select-back', 'j5-attach');
  await cell(sara, 3).click();
  await cell(omid, 1).click();
  await cell(sara, 6).click();
  await expect(card(sara)).toContainText('Three in a row');
  await expect(card(omid)).toContainText('سه تا پشت هم');

  // It waits for the connection, and the next one for it.
  await omid.context().setOffline(true);
  await press(omid, 'j8-xo-again');
  await openPicker(omid);
  await expect(omid.getByTestId('j8-game-select-send')).toBeDisabled();
  await press(omid, 'j8-game-select-back', 'j5-attach');
  await omid.context().setOffline(false);
  await expect(sara.getByTestId('j8-xo-again')).toBeHidden();
  await press(sara, 'j8-invite-notnow');
  await expect(card(omid)).toContainText('این بار نخواست');
  await expect(card(sara)).toContainText('Three in a row');

  // Withdrawn while the yes is on its way.
  await pick(sara, 'xo');
  const releaseYes = await hold(omid, 'accept');
  await press(omid, 'j8-invite-play');
  await press(sara, 'j8-invite-withdraw');
  await expect(omid.getByText('این بازی جمع شد')).toBeVisible();
  releaseYes();
  await expect(omid.getByText('در دسترس نیست').first()).toBeVisible();

  await asOmid('/games', { kind: 'bottle', clientId: 'unanswered' });
  await service.control('/clock', { advanceMs: DAY });
  await omid.reload();
  await expect(card(omid)).toContainText('دعوت منقضی شد');
  await press(omid, 'j8-invite-again');
  await expect(card(sara)).toContainText('Truth only');
  await asOmid('/end', {});
  await expect(card(sara)).toContainText('The conversation ended');
});

test('the bottle, this or that, and guess my answer, each to its end', async ({ table }) => {
  const { sara, omid } = table;
  const both = [sara, omid];
  await pick(sara, 'bottle');
  await begin(table);
  async function landsOn(): Promise<Page[]> {
    for (const page of both) await expect(page.getByTestId('j8-bottle-question')).toBeVisible();
    return (await sara.getByTestId('j8-bottle-answer').isVisible()) ? both : [omid, sara];
  }
  await expect(card(omid)).toContainText('نوبت چرخوندن توئه');
  await press(omid, 'j8-bottle-spin');
  const [asked, reader] = await landsOn();
  await asked.getByTestId('j8-bottle-answer').fill('My stupid cat');
  await press(asked, 'j8-bottle-send', 'j8-bottle-tone-edit', 'j8-bottle-send');
  await expect(asked.getByTestId('j8-bottle-tone')).toBeVisible();
  const releaseAnswer = await hold(asked, 'bottle');
  await press(asked, 'j8-bottle-tone-send');
  await asked.getByTestId('j8-bottle-answer').fill('My cat');
  await expect(asked.getByTestId('j8-bottle-answer')).toHaveValue('My stupid cat');
  releaseAnswer();
  await expect(reader.getByTestId('j8-bottle-answer-text')).toContainText('My stupid cat');
  await press(reader, 'j8-bottle-again');
  await press((await landsOn())[0], 'j8-bottle-skip');
  await expect(card(sara)).toContainText('Question skipped');
  await press(sara, 'j8-bottle-done');
  await expect(card(omid)).toContainText('تموم شد');

  await pick(sara, 'this_or_that');
  await begin(table);
  await expect(card(sara)).toContainText('Morning tea or coffee?');
  await press(sara, 'j5-tot-tea');
  await expect(card(sara)).toContainText(/1.? of .*Your answer is in/);
  await press(omid, 'j5-tot-coffee');
  await expect(card(sara)).toContainText('Different answers');
  for (const option of ['sea', 'books', 'late', 'city']) {
    await Promise.all(both.map((page) => press(page, 'j5-tot-next', `j5-tot-${option}`)));
  }
  await expect(card(omid)).toContainText('یه چیز مشترک');
  await press(sara, 'j5-game-done');

  await pick(sara, 'guess_answer');
  await begin(table);
  for (const page of both) {
    await card(page).getByRole('radio').first().click();
    await expect(page.getByTestId('j5-guess-confirm')).toBeEnabled();
    await press(page, 'j5-guess-confirm');
  }
  await expect(card(omid)).toContainText('درست حدس زدی');
  await expect(card(sara)).toContainText(/امید.? guessed it!/);
});

test('a move made offline outlives a restart; a game left open by an ended conversation waits for nobody', async ({
  table,
}) => {
  const { sara, omid, asOmid } = table;
  await pick(sara, 'guess_answer');
  await begin(table);
  await card(sara).getByRole('radio').first().click();
  await sara.context().setOffline(true);
  await press(sara, 'j5-guess-confirm');
  await expect(sara.getByTestId('j5-guess-confirm')).toBeDisabled();
  const thread = sara.url();
  await sara.goto('about:blank');

  await sara.context().setOffline(false);
  await sara.goto('/home');
  await card(omid).getByRole('radio').nth(1).click();
  await press(omid, 'j5-guess-confirm');
  await expect(card(omid)).toContainText('حدس تو');
  await sara.goto(thread);
  await expect(card(sara)).toContainText(/امید.? guessed .*; you said/);

  await pick(sara, 'this_or_that');
  await begin(table);
  await press(sara, 'j5-tot-tea');
  await expect(card(sara)).toContainText('Waiting for');
  await asOmid('/end', {});
  await expect(card(sara)).toContainText('This game was put away');
  await expect(card(sara)).not.toContainText('Waiting for');

  // A newer service has a game that this build doesn't know.
  await sara.route(/\/(messages|games)\b/, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('"this_or_that"', '"backgammon"');
    await route.fulfill({ response, body });
  });
  await sara.reload();
  await expect(sara.getByTestId(/^j8-game-unknown/)).toHaveText('This game isn’t available right now');
  await expect(sara.getByText('backgammon')).toHaveCount(0);
});

test('an invitation shows although its message comes without the game, and the game can’t be read', async ({
  table: { sara, asOmid },
}) => {
  await sara.routeWebSocket(/\/ws\//, (socket) => {
    const service = socket.connectToServer();
    service.onMessage((frame) => {
      if (!`${frame}`.startsWith('42["message"'))
        return `${frame}`.startsWith('42["game"') || socket.send(frame);
      const [event, message] = JSON.parse(`${frame}`.slice(2));
      socket.send(`42${JSON.stringify([event, { ...message, game: undefined }])}`);
    });
  });
  await sara.route('**/chat/games/*', (route) => route.fulfill({ status: 502, body: 'Bad gateway' }));
  await sara.reload();
  await expect(sara.getByTestId('j5-thread-list')).toBeVisible();
  await asOmid('/games', { kind: 'xo', clientId: 'bare' });
  await expect(sara.getByTestId('j8-invite-play')).toBeVisible();
});

test('the games that are written: a line, two truths, three photos, songs and a birthday card', async ({
  table,
}) => {
  const { sara, omid, asOmid } = table;
  await pick(sara, 'finish_line');
  await begin(table);
  await expect(sara.getByTestId('j5-line-send')).toBeDisabled();
  await sara.getByTestId('j5-line-input').fill('and then it rained.');
  await sara.reload();
  await expect(sara.getByTestId('j5-line-input')).toHaveValue('and then it rained.');
  const releaseLine = await hold(sara, 'answer');
  await press(sara, 'j5-line-send');
  await sara.getByTestId('j5-line-input').fill('and then it snowed.');
  await expect(sara.getByTestId('j5-line-input')).toHaveValue('and then it rained.');
  releaseLine();
  await omid.getByTestId('j5-line-input').fill('و بعد بارون گرفت.');
  await expect(card(sara)).toContainText('Your line is in');
  await press(omid, 'j5-line-send');
  await expect(card(omid)).toContainText('and then it rained.');
  await omid.context().setOffline(true);
  await press(omid, 'j5-line-another');
  await expect(omid.getByTestId('j5-line-another')).toBeDisabled();
  await omid.context().setOffline(false);
  await press(sara, 'j8-invite-notnow');

  await pick(sara, 'two_truths');
  for (const [place, line] of ['I fly kites', 'I have a twin', 'I keep bees'].entries()) {
    await sara.getByTestId(`j8-truths-compose-line-${place}`).fill(line);
  }
  await press(sara, 'j8-truths-compose-lie-1');
  await expect(sara.getByTestId('j8-truths-compose-send')).toBeDisabled();
  await sara.getByTestId('j8-truths-compose-why').fill('Only a brother');
  const releaseTruths = await hold(sara, 'games');
  await press(sara, 'j8-truths-compose-send');
  await sara.getByTestId('j8-truths-compose-line-0').focus();
  await sara.keyboard.type(' at night');
  await expect(sara.getByTestId('j8-truths-compose-line-0')).toHaveValue('I fly kites');
  releaseTruths();
  await begin(table);
  await press(omid, 'j8-truths-line-2');
  await expect(card(sara)).toContainText('when he guesses');
  await press(omid, 'j8-truths-pick');
  await expect(card(omid)).toContainText(/I have a twin.*Only a brother/);
  await press(omid, 'j8-truths-again');
  await expect(omid.getByTestId('j8-truths-sheet')).toBeVisible();
  await omid.keyboard.press('Escape');

  await pick(sara, 'three_photos');
  await press(sara, 'j5-photos-prompt-calm', 'j5-photos-mine-1');
  await sara.getByTestId('j5-photos-story').fill('The first snow of the year');
  await expect(sara.getByTestId('j5-photos-send')).toBeEnabled();
  await press(sara, 'j5-photos-send');
  await begin(table);
  await press(omid, 'j5-photos-1');
  await expect(card(omid).locator('img')).toHaveCount(3);
  await press(omid, 'j5-photos-pick');
  await expect(card(omid)).toContainText(/درست حدس زدی.*first snow/);
  await press(omid, 'j5-photos-yours');
  await expect(omid.getByTestId('j5-photos-composer')).toContainText('سه تا عکس');
  await omid.keyboard.press('Escape');

  await asOmid('/games', { kind: 'playlist', title: 'بارون بارونه', artist: 'ویگن', clientId: 'song' });
  await press(sara, 'j8-invite-play');
  await expect(card(sara)).toContainText('added a song');
  await press(sara, 'j5-playlist-listen');
  await expect(card(sara)).toContainText('Our songs this week');
  await press(sara, 'j5-playlist-add');
  await sara.getByTestId('j5-song-title').fill('Talagh');
  await sara.getByTestId('j5-song-artist').fill('Googoosh');
  await expect(sara.getByTestId('j5-song-save')).toBeEnabled();
  await press(sara, 'j5-song-save');
  await expect(card(omid)).toContainText('Googoosh');

  await openPicker(sara);
  await press(sara, 'j5-choose-birthday_card', 'j5-bday-tea');
  await expect(sara.getByTestId('j5-bday-text')).toHaveValue(/^Happy birthday/);
  const releaseCard = await hold(sara, 'games');
  await press(sara, 'j5-bday-send');
  await sara.getByTestId('j5-bday-text').fill('Too late');
  await expect(sara.getByTestId('j5-bday-text')).toHaveValue(/^Happy birthday/);
  releaseCard();
  await expect(omid.getByTestId('j5-birthday-card')).toContainText('«Happy birthday.');
  await expect(sara.getByTestId('j5-birthday-composer')).toBeHidden();
});
