import type { Page } from '@playwright/test';

import { ROUTES } from '../src/shell/route-table';

import { expect, simulate, test } from './fixtures';
import { answerLater } from './later-service';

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

/**
 * Raw text keys, words that break in the middle, texts that stick out of the phone though nothing around them scrolls
 * sideways, buttons below its edge that nothing scrolls into view, and controls of which a screen reader tells no name
 * or state.
 */
function faultsOnScreen() {
  const KEY = /\b(?:j\d+b?|common|error|search|about)\.[a-z][\w.]+/i;
  const faults: string[] = [];
  const scrolls = (element: Element | null, way: 'X' | 'Y'): boolean => {
    if (!element) return false;
    const beyond =
      way === 'X'
        ? element.scrollWidth > element.clientWidth + 1
        : element.scrollHeight > element.clientHeight + 1;
    const can = /auto|scroll/.test(getComputedStyle(element)[`overflow${way}`]);
    return (beyond && can) || scrolls(element.parentElement, way);
  };
  const inSight = (element: Element) =>
    element.checkVisibility({ opacityProperty: true }) && !element.closest('[aria-hidden=true]');

  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { textContent, parentElement } = texts.currentNode;
    if (!textContent?.trim() || !parentElement?.checkVisibility({ opacityProperty: true })) continue;
    if (/SCRIPT|STYLE/.test(parentElement.tagName)) continue;
    if (KEY.test(textContent)) faults.push(`raw key: ${textContent}`);
    if (!inSight(parentElement)) continue;
    const { left, right, width } = parentElement.getBoundingClientRect();
    const out = width > 1 && (left < -1 || right > innerWidth + 1);
    if (out && right > 0 && left < innerWidth && !scrolls(parentElement, 'X'))
      faults.push(`wider than the phone: ${textContent} (${Math.round(left)} to ${Math.round(right)})`);
    for (const { 0: word, index } of textContent.matchAll(/[\p{L}\p{M}\u200c]+/gu)) {
      const range = document.createRange();
      range.setStart(texts.currentNode, index);
      range.setEnd(texts.currentNode, index + word.length);
      const parts = [...range.getClientRects()].filter((part) => part.width > 1);
      if (parts.some(({ top }) => top > parts[0].bottom - 2)) faults.push(`broken word: ${word}`);
    }
  }
  const STATES: Record<string, string> = {
    radio: 'aria-checked',
    checkbox: 'aria-checked',
    switch: 'aria-checked',
    tab: 'aria-selected',
  };
  const roles = ['button', 'link', ...Object.keys(STATES)].map((role) => `[role=${role}]`);
  for (const button of document.querySelectorAll([...roles, 'button'].join())) {
    const { top, bottom, height } = button.getBoundingClientRect();
    const name = button.ariaLabel || button.textContent?.trim() || button.querySelector('[aria-label]');
    if (!name && inSight(button)) faults.push(`no name: ${button.outerHTML.slice(0, 200)}`);
    const state = STATES[button.role ?? ''];
    if (state && !button.hasAttribute(state)) faults.push(`no ${state}: ${button.ariaLabel}`);
    if (height > 1 && bottom > innerHeight + 1 && inSight(button) && !scrolls(button, 'Y'))
      faults.push(`out of reach: ${button.ariaLabel} (${Math.round(top)} to ${Math.round(bottom)})`);
  }
  return faults;
}

const shown = () => document.body.innerText.trim().length > 0;

/** The second one's app is older than the service; the last one has set the phone's texts to their largest. */
const MEMBERS = [
  { lang: 'fa', fontScale: 1, old: false },
  { lang: 'en', fontScale: 1, old: true },
  { lang: 'en', fontScale: 2, old: false },
] as const;

for (const { lang, fontScale, old } of MEMBERS)
  test(`every screen opens, in ${lang}, with texts ${fontScale}×`, async ({
    page,
    phone,
    account,
    service,
  }) => {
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
    await simulate(page, { fontScale });
    if (old) await answerLater(page);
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
