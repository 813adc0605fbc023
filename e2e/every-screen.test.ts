import type { Page } from '@playwright/test';

import { ROUTES } from '../src/shell/route-table';

import { expect, test } from './fixtures';

/** Leaves the page as it is: loading each screen anew would take minutes. Ends when the screen has come to rest. */
const go = (page: Page, path: string) =>
  page.evaluate(async (address) => {
    const rest = new Promise<void>((done) => {
      const end = () => {
        changes.disconnect();
        done();
      };
      let quiet = setTimeout(end, 2_000);
      const changes = new MutationObserver(() => {
        clearTimeout(quiet);
        quiet = setTimeout(end, 150);
      });
      changes.observe(document.body, { childList: true, characterData: true, subtree: true });
      setTimeout(end, 5_000);
    });
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
    await rest;
  }, path);

/** Raw text keys, and texts that stick out of the phone though nothing around them scrolls sideways. */
function faultsOnScreen() {
  const KEY = /\b(?:j\d+b?|common|error|search|about)\.[a-z][\w.]+/i;
  const faults: string[] = [];
  const scrolls = (element: Element | null): boolean =>
    !!element &&
    ((element.scrollWidth > element.clientWidth + 1 &&
      /auto|scroll/.test(getComputedStyle(element).overflowX)) ||
      scrolls(element.parentElement));
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { textContent, parentElement } = texts.currentNode;
    if (!textContent?.trim() || !parentElement?.checkVisibility({ opacityProperty: true })) continue;
    if (/SCRIPT|STYLE/.test(parentElement.tagName)) continue;
    if (KEY.test(textContent)) faults.push(`raw key: ${textContent}`);
    const { left, right, width } = parentElement.getBoundingClientRect();
    const out = width > 1 && (left < -1 || right > innerWidth + 1);
    if (
      out &&
      right > 0 &&
      left < innerWidth &&
      !scrolls(parentElement) &&
      !parentElement.closest('[aria-hidden=true]')
    )
      faults.push(`wider than the phone: ${textContent} (${Math.round(left)} to ${Math.round(right)})`);
  }
  return faults;
}

const shown = () => document.body.innerText.trim().length > 0;

for (const lang of ['fa', 'en'] as const)
  test(`every screen opens, in ${lang}`, async ({ page, phone, account, service }) => {
    test.setTimeout(180_000);
    const member = await account({ filled: true, verified: true, greeted: true, locale: lang });
    const { memberId, accessToken, threadIds } = member;
    await service.control('/points', { memberId, pastDays: 9 });
    await service.control('/play', { memberId, glance: true, said: true });
    const question = { topic: 'other', body: 'سلام، یک سؤال دارم.' };
    const ticket = await service.api('POST', '/support/tickets', question, accessToken);
    const ids: Partial<Record<string, string>> = {
      '/chat/[id]': threadIds[0],
      '/profile/about/[field]': 'height',
      '/help/tickets/[id]': ticket.body.id,
    };

    let at = '/';
    const faults = new Set<string>();
    const note = (fault: string) => faults.add(`${at}: ${fault}`);
    page.on('pageerror', (error) => note(error.message));
    page.on('console', (line) => {
      if (line.type() === 'error' && !line.text().startsWith('Failed to load resource')) note(line.text());
    });
    await page.setViewportSize({ width: 360, height: 640 });
    await phone({ account: member, lang });
    await page.goto('/');
    await expect(page).toHaveURL('/home');

    for (const { path } of ROUTES) {
      at = path.replace(/\[\w+\]/, ids[path] ?? 'kaveh');
      await go(page, at);
      await page.waitForFunction(shown, null, { timeout: 5_000 }).catch(() => note('shows nothing'));
      (await page.evaluate(faultsOnScreen)).forEach(note);
    }
    expect([...faults]).toEqual([]);
  });
