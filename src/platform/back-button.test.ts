import { afterAll, beforeAll, expect, test, vi } from 'vitest';

const page = new EventTarget();
const pressBack = () => page.dispatchEvent(Object.assign(new Event('keyup'), { key: 'Escape' }));

let onHardwareBack: typeof import('./back-button').onHardwareBack;
let coverHardwareBack: typeof import('./back-button').coverHardwareBack;

beforeAll(async () => {
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  ({ onHardwareBack, coverHardwareBack } = await import('./back-button'));
});
afterAll(() => vi.unstubAllGlobals());

test('asks the latest handler first and stops at the one that consumes the press', () => {
  const asked: string[] = [];
  const add = (name: string, consumes: boolean) =>
    onHardwareBack(() => {
      asked.push(name);
      return consumes;
    });

  add('tab', true);
  const endScreen = add('screen', true);
  const endMenu = onHardwareBack(() => {
    asked.push('menu');
    endMenu();
    return false;
  });

  pressBack();
  expect(asked).toEqual(['menu', 'screen']);

  pressBack();
  expect(asked.slice(2)).toEqual(['screen']);

  endScreen();
  pressBack();
  expect(asked.slice(3)).toEqual(['tab']);
});

test('what covers the app takes every press, also from a screen that comes up beneath it', () => {
  const asked: string[] = [];
  const uncover = coverHardwareBack(() => void asked.push('lock'));
  const endScreen = onHardwareBack(() => asked.push('call') > 0);
  pressBack();
  uncover();
  pressBack();
  endScreen();
  expect(asked).toEqual(['lock', 'call']);
});
