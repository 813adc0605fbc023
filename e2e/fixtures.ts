import { test as base, type BrowserContext, type Page } from '@playwright/test';

import { createClient } from '../service/client';
import { startService } from '../service/server';

const WEB_BUILD = process.env.WEB_BUILD ?? 'dist/web';

type Client = ReturnType<typeof createClient>;

export interface Account {
  memberId: string;
  phone: string;
  referralCode: string;
  threadIds: string[];
  accessToken: string;
  refreshToken: string;
}

interface Phone {
  lang?: 'fa' | 'en' | null;
  /** Further device preferences. */
  prefs?: Record<string, unknown>;
  /** A member who is signed in on this phone. */
  account?: Account;
  /** Whatever else is stored, as src/platform/storage/kv-store.web.ts keeps it. */
  stored?: Record<string, string>;
}

export type Service = Client & { url: string };

interface Worker {
  /** Each worker runs a service of its own, so that faults and clocks stay its own. */
  service: Service;
}

interface Tests {
  /** Prepares what this phone has stored; before the first page load. */
  phone: (state: Phone) => Promise<void>;
  /** A second phone, for the other side of a conversation. */
  otherPhone: (state: Phone) => Promise<Page>;
  account: (wish?: Record<string, unknown>) => Promise<Account>;
  /** Each test begins with a service that is well and has heard nothing yet. */
  calm: void;
}

export const test = base.extend<Tests, Worker>({
  service: [
    // eslint-disable-next-line no-empty-pattern -- the runner reads the pattern
    async ({}, provide) => {
      const { url, stop } = await startService({
        port: 0,
        webDir: WEB_BUILD,
        quiet: true,
      });
      await provide({ url, ...createClient(url) });
      await stop();
    },
    { scope: 'worker' },
  ],
  calm: [
    async ({ service }, provide) => {
      // The service keeps only so many; a test that counts them would miss some.
      await fetch(`${service.url}/control/arrivals`, { method: 'DELETE' });
      await provide();
      await service.control('/system', {});
    },
    { auto: true },
  ],
  baseURL: async ({ service }, provide) => provide(service.url),
  page: async ({ page }, provide) => {
    await provide(page);
    await endRoutes(page.context());
  },
  account: async ({ service }, provide) =>
    provide((wish = {}) => service.control<Account>('/accounts', wish)),
  phone: async ({ page }, provide) => provide((state) => prepare(page, state)),
  otherPhone: async ({ browser }, provide) => {
    const context = await browser.newContext();
    await provide(async (state) => {
      const page = await context.newPage();
      await prepare(page, state);
      return page;
    });
    await endRoutes(context);
    await context.close();
  },
});

/** An answer that is still on its way through a route would fail the whole run, though every test has passed. */
const endRoutes = (context: BrowserContext) =>
  Promise.all(context.pages().map((page) => page.unrouteAll({ behavior: 'ignoreErrors' })));

async function prepare(page: Page, { lang = 'fa', prefs = {}, account, stored }: Phone) {
  // A bundler's page starts anew when it can't reach the bundler, which the service doesn't stand in for.
  if (WEB_BUILD.startsWith('http')) await page.routeWebSocket(/\/(hot|message)$/, () => {});
  await page.addInitScript(store, {
    // Or Discover would open with its question about location.
    'quorel.device/j4.locationSheetShown': 'b:true',
    // And Home with its offer of notifications.
    'quorel.device/perm.once.notifications.home': 'b:true',
    ...stored,
    'quorel.device/prefs.v1': `s:${JSON.stringify({ lang, ...prefs })}`,
    ...(account && { 'quorel.secret/quorel.refreshToken': account.refreshToken }),
  });
}

/** Runs in the page, before the app; a reload finds what the app has stored since. */
function store(entries: Record<string, string>) {
  // Also run in the map's frame, which has no storage.
  if (parent !== window || localStorage.getItem('prepared')) return;
  localStorage.setItem('prepared', '1');
  for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
}

/** Answers of the phone that a browser can't give; see src/platform/sim.ts. */
export async function simulate(page: Page, answers: Record<string, unknown>): Promise<void> {
  const apply = (given: Record<string, unknown>) => {
    const own = globalThis as { quorelSim?: object };
    Object.assign((own.quorelSim ??= {}), given);
  };
  await page.addInitScript(apply, answers);
  await page.evaluate(apply, answers);
}

/** The app goes to the background and comes back. */
export const comeBack = (page: Page): Promise<void> =>
  page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

/** Two taps on the same place, 300 ms apart. */
export async function tapTwice(page: Page, id: string): Promise<void> {
  await page.getByTestId(id).click({ trial: true });
  await page.getByTestId(id).evaluate(async (button) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    const tap = () =>
      document
        .elementFromPoint(x + width / 2, y + height / 2)
        ?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    tap();
    await new Promise((resolve) => setTimeout(resolve, 300));
    tap();
  });
}

/** Sideways with the mouse, a frame for each part of the way. */
export async function drag(page: Page, from: { x: number; y: number }, dx: number): Promise<void> {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  for (let part = 1; part <= 8; part++) {
    await page.mouse.move(from.x + (dx * part) / 8, from.y);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await page.mouse.up();
}

export { expect } from '@playwright/test';
