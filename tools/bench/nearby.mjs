import { tsImport } from 'tsx/esm/api';

import { gone, median, openPage, shown, withServer } from './browser.mjs';
import { repeat } from './finger.mjs';
import { drag, record, switchTab } from './frames.mjs';

const { startService } = await tsImport('../../service/server.ts', import.meta.url);
const { createClient } = await tsImport('../../service/client.ts', import.meta.url);

const RUNS = 5;
const DRAGS = 3;
const WAY = -300;

/** Of several drags the middle one. */
async function dragged(page, testID) {
  const drags = [];
  await repeat(DRAGS, async () => drags.push(await record(page, () => drag(page, testID, WAY))));
  return drags.toSorted((a, b) => a.late - b.late)[DRAGS >> 1];
}

async function openHome(browser, { url }) {
  const { refreshToken } = await createClient(url).control('/accounts', { verified: true });
  const phone = await openPage(browser, { reducedMotion: 'reduce' });
  const { page } = phone;
  await page.addInitScript((token) => {
    // Also run in the map's frame, which has no storage.
    if (parent !== window) return;
    localStorage.setItem('quorel.device/prefs.v1', 's:{"lang":"fa"}');
    localStorage.setItem('quorel.device/j4.locationSheetShown', 'b:true');
    localStorage.setItem('quorel.device/perm.once.notifications.home', 'b:true');
    localStorage.setItem('quorel.secret/quorel.refreshToken', token);
  }, refreshToken);
  await page.goto(`${url}/home`);
  await shown(page, 'tab-nearby');
  await gone(page, 'splash');
  await page.waitForTimeout(1_500);
  return phone;
}

/** The tab's first opening, up to its people, and its sheet dragged over the map. */
async function figuresOf(browser, service, liveMap) {
  const openings = [];
  let sheet;
  for (let run = 1; run <= RUNS; run++) {
    const phone = await openHome(browser, service);
    const { page, close } = phone;
    openings.push(await switchTab(phone, 'tab-nearby', 'nearby-person-0'));
    if (run === RUNS) {
      if (liveMap) await page.locator('[data-testid="nearby-live-map"]:not([aria-hidden="true"])').waitFor();
      await page.waitForTimeout(2_000);
      sheet = await dragged(page, 'nearby-sheet-handle');
    }
    await close();
  }
  return { opened: median(openings), sheet };
}

const plainSheet = (browser, stage) =>
  withServer(stage, async (url) => {
    const { page, close } = await openPage(browser);
    await page.goto(`${url}/plain/sheet`);
    await shown(page, 'sheet');
    await page.waitForTimeout(2_000);
    return dragged(page, 'sheet').finally(close);
  });

/** Nearby with either map, and a sheet that has nothing else to do. */
export async function nearbyFigures(browser, { served, stage }) {
  const figures = { plain: { sheet: await plainSheet(browser, stage) } };
  for (const [map, liveMap] of Object.entries({ drawn: false, live: true })) {
    const service = await startService({ port: 0, webDir: served, quiet: true, liveMap });
    figures[map] = await figuresOf(browser, service, liveMap).finally(service.stop);
  }
  return figures;
}
