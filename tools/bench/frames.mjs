import { median, openPage, shown, withServer } from './browser.mjs';
import { boxOf, fling, repeat, tap } from './finger.mjs';
import { stoodStill } from './screen.mjs';

const FRAME = 1000 / 60;
/** A list that has just opened still draws ahead. */
const SETTLING_MS = 2_000;

/** Runs in the page. */
function recordFrames() {
  const times = [];
  const note = () => {
    // The frame's own time: the app hands its callbacks another (platform/frame-clock).
    times.push(document.timeline.currentTime);
    globalThis.recording = requestAnimationFrame(note);
  };
  globalThis.recording = requestAnimationFrame(note);
  globalThis.recorded = times;
}

function stopRecording() {
  cancelAnimationFrame(globalThis.recording);
  return globalThis.recorded;
}

/** The share of the screen's frames that found no new picture while `act` went on. */
export async function record(page, act) {
  await page.evaluate(recordFrames);
  await act();
  const times = await page.evaluate(stopRecording);
  const gaps = times.slice(1).map((time, i) => time - times[i]);
  const late = gaps.reduce((sum, gap) => sum + Math.max(0, Math.round(gap / FRAME) - 1), 0);
  return { late: late / (late + gaps.length), longest: Math.max(...gaps) };
}

/** For scrolling: also how often the screen itself stood still. */
export async function recordScrolling({ page, devTools }, act) {
  let figures;
  const onScreen = await stoodStill(devTools, async () => (figures = await record(page, act)));
  return { ...figures, onScreen };
}

/** To and fro with the mouse, as far as `way`. */
export async function drag(page, testID, way) {
  const box = await boxOf(page, testID);
  const x = box.x + box.width / 2;
  const y = box.y + 20;
  await page.mouse.move(x, y);
  await page.mouse.down();
  for (let step = 1; step <= 90; step++) {
    await page.mouse.move(x, y + way * Math.sin(step / 15) ** 2);
    await page.waitForTimeout(FRAME);
  }
  await page.mouse.up();
}

const toggle = (phone) =>
  repeat(6, async () => {
    await tap(phone, 'switch');
    await phone.page.waitForTimeout(350);
  });

/** Runs in the page: from the press on a tab to the first picture with its screen. */
function watchSwitch([tab, screen]) {
  globalThis.switched = new Promise((resolve) => {
    document.querySelector(`[data-testid="${tab}"]`).addEventListener(
      'click',
      ({ timeStamp }) => {
        const look = () => {
          const view = document.querySelector(`[data-testid="${screen}"]`);
          if (!view?.checkVisibility({ opacityProperty: true })) return requestAnimationFrame(look);
          setTimeout(() => resolve(performance.now() - timeStamp));
        };
        requestAnimationFrame(look);
      },
      { capture: true, once: true },
    );
  });
}

export async function switchTab(phone, tab, screen) {
  const { page } = phone;
  await page.evaluate(watchSwitch, [tab, screen]);
  await tap(phone, tab);
  const ms = await page.evaluate(() => globalThis.switched);
  await page.waitForTimeout(400);
  return ms;
}

const scroll = (phone) => recordScrolling(phone, () => repeat(6, () => fling(phone, 600, 420)));

/** Opens the sheet with that list, types a search letter by letter, takes it back and scrolls. */
async function countryFrames(phone, list) {
  const { page } = phone;
  const opened = await record(page, async () => {
    await tap(phone, `open-${list}`);
    await page.waitForTimeout(2000);
  });
  await page.evaluate(() => document.querySelector('[role=searchbox]').focus());
  const searched = await record(page, () => page.keyboard.type('south a', { delay: 300 }));
  await page.keyboard.press('Control+A');
  await page.keyboard.press('Backspace');
  await page.waitForTimeout(SETTLING_MS);
  return { opened, searched, scrolled: await scroll(phone) };
}

export const countryFigures = (browser, stage) =>
  withServer(stage, async (url) => {
    const figures = {};
    for (const list of ['countries', 'plain']) {
      const phone = await openPage(browser);
      await phone.page.goto(`${url}/countries`);
      await shown(phone.page, `open-${list}`);
      await phone.page.waitForTimeout(SETTLING_MS);
      figures[list] = await countryFrames(phone, list);
      await phone.close();
    }
    return figures;
  });

/** Each on a page of its own, so that no other list is kept in a tab. */
async function scrolledList(browser, url, testID) {
  const phone = await openPage(browser);
  await phone.page.goto(url);
  await shown(phone.page, testID);
  await phone.page.waitForTimeout(SETTLING_MS);
  return scroll(phone).finally(phone.close);
}

export const frameFigures = (browser, stage) =>
  withServer(stage, async (url) => {
    const frames = {
      'a list of 500 rows scrolled': await scrolledList(browser, `${url}/home`, 'list'),
      'the same with plain texts': await scrolledList(browser, `${url}/nearby`, 'plain-list'),
    };

    const phone = await openPage(browser);
    const { page, close } = phone;
    await page.goto(`${url}/home`);
    await shown(page, 'list');
    await page.waitForTimeout(SETTLING_MS);
    frames['nothing moves'] = await record(page, () => page.waitForTimeout(1500));

    await switchTab(phone, 'tab-discover', 'controls');
    const switches = [];
    frames['tabs switched'] = await record(page, () =>
      repeat(5, async () => {
        switches.push(await switchTab(phone, 'tab-home', 'list'));
        switches.push(await switchTab(phone, 'tab-discover', 'controls'));
      }),
    );

    frames['a switch toggled'] = await record(page, () => toggle(phone));
    await tap(phone, 'open');
    await page.waitForTimeout(1000);
    frames['a sheet dragged'] = await record(page, () => drag(page, 'sheet', 100));

    await close();
    return { frames, tabSwitch: median(switches) };
  });
