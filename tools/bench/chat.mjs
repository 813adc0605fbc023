import { tsImport } from 'tsx/esm/api';

import { gone, median, openPage, scrolledBy, shown, withServer } from './browser.mjs';
import { fling, repeat, tap } from './finger.mjs';
import { recordScrolling } from './frames.mjs';

const { startService } = await tsImport('../../service/server.ts', import.meta.url);
const { createClient } = await tsImport('../../service/client.ts', import.meta.url);

const RUNS = 5;
const FLINGS = 10;
const SENDINGS = 5;
const SIZES = [50, 5_000];
const TEXTS = ['سلام، خوبی؟', 'امروز کل روز توی کتاب‌فروشی‌های کریم‌خان بودم و آخرش هیچی نخریدم.', 'OK!'];

async function withService(webDir, task) {
  const { url, stop } = await startService({ port: 0, webDir, quiet: true });
  return task(url).finally(stop);
}

/** A member with one conversation of that length, on the list of conversations. */
async function openList(browser, url, size) {
  const { control } = createClient(url);
  const [me, peer] = [await control('/accounts', { verified: true }), await control('/accounts', {})];
  const messages = Array.from({ length: size }, (_, n) => TEXTS[n % TEXTS.length]);
  const { threadId } = await control('/threads', {
    members: [me.memberId, peer.memberId],
    messages,
    minutesApart: 30,
  });

  const opened = await openPage(browser, { reducedMotion: 'reduce' });
  const { page } = opened;
  await page.addInitScript((token) => {
    localStorage.setItem('quorel.device/prefs.v1', 's:{"lang":"fa"}');
    // Or the list would open with its offer of notifications.
    localStorage.setItem('quorel.device/perm.once.notifications.home', 'b:true');
    localStorage.setItem('quorel.secret/quorel.refreshToken', token);
  }, me.refreshToken);
  await page.goto(`${url}/home`);
  await shown(page, `j5-row-${threadId}`);
  await gone(page, 'splash');
  await page.waitForTimeout(1_500);
  return { ...opened, row: `j5-row-${threadId}` };
}

/** Runs in the page: time and frames from the next click to the first picture with a view of that testID. */
function watchClick(shown) {
  globalThis.watched = new Promise((resolve) => {
    const clicked = ({ timeStamp }) => {
      let frames = 0;
      const look = () => {
        frames += 1;
        if (!document.querySelector(`[data-testid^="${shown}"]`)) return requestAnimationFrame(look);
        setTimeout(() => resolve({ ms: performance.now() - timeStamp, frames }));
      };
      requestAnimationFrame(look);
    };
    addEventListener('click', clicked, { capture: true, once: true });
  });
}

async function press(phone, testID, shown) {
  await phone.page.evaluate(watchClick, shown);
  await tap(phone, testID);
  return phone.page.evaluate(() => globalThis.watched);
}

/** Runs in the page: what each letter costs, with the layout that follows it. */
function watchLetters() {
  let began;
  globalThis.letters = [];
  addEventListener('input', () => (began = performance.now()), true);
  addEventListener('input', () => {
    document.body.getBoundingClientRect();
    globalThis.letters.push(performance.now() - began);
  });
}

/** Back through the conversation, stroke after stroke. Also tells how many points it went. */
async function flingBack(phone, testID) {
  await phone.page.waitForTimeout(1_500);
  const frames = await recordScrolling(phone, () => repeat(FLINGS, () => fling(phone, 240, 420)));
  return { ...frames, way: await scrolledBy(phone.page, testID) };
}

async function write(phone) {
  const { page } = phone;
  await page.waitForTimeout(1_500);
  await page.evaluate(watchLetters);
  const sendings = [];
  await repeat(SENDINGS, async () => {
    await tap(phone, 'j5-input');
    await page.keyboard.type('see you at five', { delay: 100 });
    sendings.push(await press(phone, 'j5-send', 'j5-outbox'));
    await page.waitForTimeout(1_000);
  });
  return {
    letter: median(await page.evaluate(() => globalThis.letters)),
    sent: {
      frames: Math.max(...sendings.map(({ frames }) => frames)),
      ms: median(sendings.map(({ ms }) => ms)),
    },
  };
}

/** The same fling through the bare texts of the long conversation. */
export const plainTextsFling = (browser, stage) =>
  withServer(stage, async (url) => {
    const phone = await openPage(browser);
    const { page } = phone;
    await page.goto(
      `${url}/texts?${new URLSearchParams({ texts: JSON.stringify(TEXTS), count: SIZES.at(-1) })}`,
    );
    await shown(page, 'texts');
    return flingBack(phone, 'texts').finally(phone.close);
  });

/** The real app against the local service, for a short and a long conversation. */
export const chatFigures = (browser, served) =>
  withService(served, async (url) => {
    const figures = SIZES.map((size) => ({ size, openings: [] }));
    for (let run = 1; run <= RUNS; run++) {
      for (const figure of figures) {
        const phone = await openList(browser, url, figure.size);
        figure.openings.push((await press(phone, phone.row, 'j5-thread-list')).ms);
        if (run === RUNS)
          Object.assign(figure, await write(phone), { flung: await flingBack(phone, 'j5-thread-list') });
        await phone.close();
      }
    }
    return figures.map(({ openings, ...figure }) => ({ ...figure, opened: median(openings) }));
  });
