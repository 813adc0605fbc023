import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { extname } from 'node:path';
import { chromium } from 'playwright-core';

import { findBrowser } from '../prepare.mjs';

export const SLOWED = 4;

export async function withBrowser(task, ...flags) {
  const browser = await chromium.launch({
    executablePath: await findBrowser(),
    // No request leaves the machine: each fails at once.
    args: [
      '--disable-gpu',
      '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE 127.0.0.1',
      ...flags,
    ],
  });
  try {
    return await task(browser);
  } finally {
    await browser.close();
  }
}

const TYPES = { '.html': 'text/html', '.js': 'text/javascript', '.woff2': 'font/woff2' };

/** Serves a build; every path without a file is the app's. */
export async function withServer(folder, task) {
  const server = createServer(async ({ url }, answer) => {
    const { pathname } = new URL(url, 'http://localhost');
    const file = extname(pathname) ? decodeURIComponent(pathname) : '/index.html';
    const body = await readFile(folder + file).catch(() => null);
    answer.writeHead(body ? 200 : 404, {
      'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
    });
    answer.end(body);
  });
  await new Promise((resolve) => server.listen(0, 'localhost', resolve));
  try {
    return await task(`http://localhost:${server.address().port}`);
  } finally {
    server.close();
  }
}

/** A phone that was never used, with a slow processor. */
export async function openPage(browser, options = {}) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'fa-IR',
    ...options,
  });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return { page, devTools, close: () => context.close() };
}

const isShown = (selector) => Boolean(document.querySelector(selector)?.checkVisibility());
const isGone = (selector) => !document.querySelector(selector);

async function until(page, test, testID) {
  while (!(await page.evaluate(test, `[data-testid="${testID}"]`))) await page.waitForTimeout(50);
}

// Not by Playwright's locators: after the first one every touch waits for the script, and no list scrolls beside it.
export const shown = (page, testID) => until(page, isShown, testID);
export const gone = (page, testID) => until(page, isGone, testID);

export const scrolledBy = (page, testID) =>
  page.evaluate((id) => document.querySelector(`[data-testid="${id}"]`).scrollTop, testID);

export const median = (values) => values.toSorted((a, b) => a - b)[values.length >> 1];
