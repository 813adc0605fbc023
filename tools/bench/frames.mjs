import { median, openPage, withServer } from './browser.mjs';

const FRAME = 1000 / 60;
/** How long a finger stays. */
export const PRESS = 80;

/** Runs in the page. */
function recordFrames() {
  const times = [];
  const note = (time) => {
    times.push(time);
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

async function drag(page, testID) {
  const box = await page.getByTestId(testID).boundingBox();
  const x = box.x + box.width / 2;
  const y = box.y + 20;
  await page.mouse.move(x, y);
  await page.mouse.down();
  for (let step = 1; step <= 90; step++) {
    await page.mouse.move(x, y + 100 * Math.sin(step / 15) ** 2);
    await page.waitForTimeout(FRAME);
  }
  await page.mouse.up();
}

async function toggle(page) {
  for (let i = 0; i < 6; i++) {
    await page.getByTestId('switch').click({ delay: PRESS });
    await page.waitForTimeout(350);
  }
}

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

async function switchTab(page, tab, screen) {
  await page.evaluate(watchSwitch, [tab, screen]);
  await page.getByTestId(tab).click({ delay: PRESS });
  const ms = await page.evaluate(() => globalThis.switched);
  await page.waitForTimeout(400);
  return ms;
}

const scroll = (devTools) =>
  devTools.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 400,
    yDistance: -10_000,
    speed: 2500,
    gestureSourceType: 'mouse',
  });

/** Opens the sheet with that list, scrolls it, and types a search letter by letter. */
async function countryFrames(page, devTools, list) {
  const opened = await record(page, async () => {
    await page.getByTestId(`open-${list}`).click();
    await page.waitForTimeout(2000);
  });
  const scrolled = await record(page, () => scroll(devTools));
  await page.getByRole('searchbox').focus();
  const searched = await record(page, () => page.keyboard.type('south a', { delay: 300 }));
  return { opened, scrolled, searched };
}

export const countryFigures = (browser, stage) =>
  withServer(stage, async (url) => {
    const figures = {};
    for (const list of ['countries', 'plain']) {
      const { page, devTools, close } = await openPage(browser);
      await page.goto(`${url}/countries`);
      await page.getByTestId(`open-${list}`).waitFor();
      figures[list] = await countryFrames(page, devTools, list);
      await close();
    }
    return figures;
  });

export const frameFigures = (browser, stage) =>
  withServer(stage, async (url) => {
    const { page, devTools, close } = await openPage(browser);
    await page.goto(`${url}/home`);
    await page.getByTestId('list').waitFor();

    const frames = {};
    frames['nothing moves'] = await record(page, () => page.waitForTimeout(1500));
    frames['a list of 500 rows scrolled'] = await record(page, () => scroll(devTools));
    await switchTab(page, 'tab-nearby', 'plain-list');
    frames['the same with plain texts'] = await record(page, () => scroll(devTools));

    await switchTab(page, 'tab-discover', 'controls');
    const switches = [];
    frames['tabs switched'] = await record(page, async () => {
      for (let i = 0; i < 5; i++) {
        switches.push(await switchTab(page, 'tab-home', 'list'));
        switches.push(await switchTab(page, 'tab-discover', 'controls'));
      }
    });

    frames['a switch toggled'] = await record(page, () => toggle(page));
    await page.getByTestId('open').click();
    await page.waitForTimeout(1000);
    frames['a sheet dragged'] = await record(page, () => drag(page, 'sheet'));

    await close();
    return { frames, tabSwitch: median(switches) };
  });
