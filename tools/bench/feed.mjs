import { tsImport } from 'tsx/esm/api';

import { gone, openPage, scrolledBy, shown, withBrowser, withServer } from './browser.mjs';
import { boxOf, fling, repeat, tap } from './finger.mjs';
import { record, recordScrolling } from './frames.mjs';

const { startService } = await tsImport('../../service/server.ts', import.meta.url);
const { createClient } = await tsImport('../../service/client.ts', import.meta.url);

const PAGE = 10;
const FLINGS = 50;
const [FEW, MANY] = [20, 520];

/** A member whose deck is the town over and over, without an end. Gives what their phone holds. */
async function memberWithLongDeck({ api, control }) {
  const { memberId, accessToken, refreshToken } = await control('/accounts', { verified: true });
  const ask = async (method, path) => (await api(method, path, undefined, accessToken)).body;
  const ids = (await control('/members')).filter(({ phone }) => !phone).map(({ id }) => id);
  const town = await ask('GET', `/discover/cards?ids=${ids}`);
  // Pictures are drawn when first asked for, which is not what is measured.
  for (const { photos } of town) await (await fetch(photos[0].url)).arrayBuffer();
  for (const hint of ['scroll', 'element']) await ask('POST', `/me/hints/discover.${hint}`);
  await control('/deck', { memberId, only: [] });

  const cards = Array.from({ length: MANY + 3 * PAGE }, (_, n) => ({
    ...town[n % town.length],
    id: `person-${n}`,
    birthdayToday: false,
  }));
  const deck = { ...(await ask('GET', '/discover/deck')), end: null };
  const answer = (path, body, times) => control('/faults', { path, status: 200, body, times });
  for (let n = 0; n < cards.length; n += PAGE)
    await answer('/discover/deck', { ...deck, cards: cards.slice(n, n + PAGE) });
  for (const card of cards.slice(0, 2 * PAGE)) await answer(`/discover/profiles/${card.id}`, card, PAGE);
  await answer('/discover/*/like', { matched: false }, PAGE);
  await answer('/play/tot/someone', { card: null }, MANY);

  return {
    'quorel.secret/quorel.refreshToken': refreshToken,
    'quorel.device/prefs.v1': 's:{"lang":"fa"}',
    'quorel.device/j4.locationSheetShown': 'b:true',
    people: cards.map(({ id, firstName: name, photos }) => ({ id, name, photo: photos[0].url })),
  };
}

async function framesOn(phone) {
  const { page } = phone;
  const like = async () => {
    await tap(phone, 'interested');
    await page.waitForTimeout(2_400);
  };
  const open = async () => {
    await tap(phone, 'card-name');
    await page.waitForURL(/person/);
    await page.waitForTimeout(900);
  };
  // The first card has another form, and the first of everything finds cold code.
  await like();
  const interest = await record(page, () => repeat(5, like));
  const openings = [];
  await repeat(5, async () => {
    openings.push(await record(page, open));
    await page.goBack();
    await page.waitForTimeout(900);
  });
  const flings = await recordScrolling(phone, () => repeat(FLINGS, () => fling(phone, 620, 140)));
  const screens = (await scrolledBy(page, 'feed')) / (await boxOf(page, 'feed')).height;
  if (screens < FLINGS / 2) console.log(`The flings went only ${Math.round(screens)} screens far.`);
  return {
    'an interest sent': interest,
    'a person opened': openings.toSorted((a, b) => a.late - b.late)[2],
    [`${FLINGS} flings`]: flings,
  };
}

/** Runs in the page: goes from card to card, and waits for each to be drawn. */
async function walk([from, to]) {
  for (let n = from; n < to; n++) {
    let card;
    while (!(card = document.querySelector(`[data-testid="card-person-${n}"]`)))
      await new Promise(requestAnimationFrame);
    card.scrollIntoView();
    await new Promise(requestAnimationFrame);
  }
}

async function heapOn({ page, devTools }) {
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const heapAfter = async (range) => {
    await page.evaluate(walk, range);
    await page.waitForTimeout(1_000);
    await devTools.send('HeapProfiler.collectGarbage');
    return (await devTools.send('Runtime.getHeapUsage')).usedSize;
  };
  return { few: await heapAfter([0, FEW]), many: await heapAfter([FEW, MANY]) };
}

/** Discover beside the simplest screen that does the same, and what its memory does over many cards. */
export async function feedFigures(browser, { served, stage }) {
  const service = await startService({ port: 0, webDir: served, quiet: true });

  async function on(inBrowser, url, measure, withPeople = false) {
    await fetch(`${service.url}/control/faults`, { method: 'DELETE' });
    const { people, ...stored } = await memberWithLongDeck(createClient(service.url));
    const phone = await openPage(inBrowser);
    await phone.page.addInitScript(
      (entries) => localStorage.length || Object.assign(localStorage, entries),
      withPeople ? { people: JSON.stringify(people.slice(0, FLINGS + 2 * PAGE)) } : stored,
    );
    await phone.page.goto(url);
    await shown(phone.page, 'feed');
    await gone(phone.page, 'splash');
    await phone.page.waitForTimeout(2_000);
    return measure(phone).finally(phone.close);
  }

  try {
    return {
      app: await on(browser, `${service.url}/discover`, framesOn),
      simplest: await withServer(stage, (url) => on(browser, `${url}/plain`, framesOn, true)),
      // Like the phone's engine it makes no machine code, which would count as 2.5 MB of growth.
      heap: await withBrowser(
        (plain) => on(plain, `${service.url}/discover`, heapOn),
        '--js-flags=--jitless',
      ),
    };
  } finally {
    await service.stop();
  }
}
