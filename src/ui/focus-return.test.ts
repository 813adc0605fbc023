import { beforeEach, expect, it, vi } from 'vitest';

import { noteTrigger, returnFocus, takeOpeners } from './focus-return';

const focused = vi.hoisted(() => [] as unknown[]);
const member = vi.hoisted(() => ({ at: null as string | null }));
vi.mock('@/platform/screen-reader', () => ({
  focusedView: () => member.at,
  focusView: (view: unknown) => view !== null && focused.push(view) > 0,
}));

const control = (view: string | null) => ({ current: view });

beforeEach(() => {
  vi.useFakeTimers();
  focused.length = 0;
  member.at = null;
  takeOpeners();
});

it('goes back to the control that opened the overlay', () => {
  noteTrigger(control('button'));
  vi.advanceTimersByTime(1400);
  returnFocus(takeOpeners());
  vi.advanceTimersByTime(449);
  expect(focused).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(focused).toEqual(['button']);
});

it('leaves the focus where the member has taken it meanwhile', () => {
  noteTrigger(control('button'));
  returnFocus(takeOpeners());
  member.at = 'field';
  vi.advanceTimersByTime(450);
  expect(focused).toEqual([]);
});

it('has no opener when the last press was long ago', () => {
  noteTrigger(control('button'));
  vi.advanceTimersByTime(1600);
  expect(takeOpeners()).toEqual([]);
});

it('waits for the second overlay when one hands over to another', () => {
  noteTrigger(control('row'));
  const sheet = takeOpeners();
  const inSheet = control('sheet button');
  noteTrigger(inSheet);
  returnFocus(sheet);
  vi.advanceTimersByTime(200);
  const dialog = takeOpeners();
  vi.advanceTimersByTime(5000);
  expect(focused).toEqual([]);

  inSheet.current = null as never;
  returnFocus(dialog);
  vi.advanceTimersByTime(450);
  expect(focused).toEqual(['row']);
});

it('goes back to the opener of the sheet when the dialog on it closes along with it', () => {
  noteTrigger(control('row'));
  const sheet = takeOpeners();
  const inSheet = control('sheet button');
  noteTrigger(inSheet);
  const dialog = takeOpeners();

  returnFocus(sheet);
  returnFocus(dialog);
  inSheet.current = null as never;
  vi.advanceTimersByTime(450);
  expect(focused).toEqual(['row']);
});
