import { median, openPage, withServer } from './browser.mjs';

const RUNS = 15;
/** How long the splash stands under reduced motion; see REDUCED_HOLD_MS. */
const SPLASH_MS = 900;

/** Runs in the page: when the view with this testID has come to the screen, counted from the request. */
function watch(testID) {
  globalThis.drawn = new Promise((resolve) => {
    const look = () => {
      if (!document.querySelector(`[data-testid="${testID}"]`)) return requestAnimationFrame(look);
      // The frame in hand is drawn before the next task.
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    };
    look();
  });
}

async function firstDrawn(browser, url, testID, reducedMotion) {
  const { page, close } = await openPage(browser, { reducedMotion });
  await page.addInitScript(watch, testID);
  await page.goto(url, { waitUntil: 'commit' });
  const ms = await page.evaluate(() => globalThis.drawn);
  await close();
  return ms;
}

/** In turns, so that whatever else the machine does slows all of them alike. */
export const startFigures = (browser, { app, empty }) =>
  withServer(app.browser, (appUrl) =>
    withServer(empty.browser, async (emptyUrl) => {
      const cases = {
        empty: [emptyUrl, 'first', 'no-preference'],
        splash: [appUrl, 'splash', 'no-preference'],
        'first screen': [appUrl, 'language', 'reduce'],
      };
      const times = Object.fromEntries(Object.keys(cases).map((name) => [name, []]));
      for (let run = 0; run < RUNS; run++) {
        for (const [name, given] of Object.entries(cases)) {
          times[name].push(await firstDrawn(browser, ...given));
        }
      }
      return {
        empty: median(times.empty),
        splash: median(times.splash),
        'first screen, without the time of the splash': median(times['first screen']) - SPLASH_MS,
      };
    }),
  );
