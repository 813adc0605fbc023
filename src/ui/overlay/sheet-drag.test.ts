import { describe, expect, it } from 'vitest';

import { sheetDragStep, sheetShouldClose } from './sheet-drag';

/** Moves a finger along [travel, list offset] pairs and returns the drag after each. */
function play(onScroller: boolean, moves: [travel: number, scrollY: number][]): number[] {
  let state = { drag: 0, anchor: 0 };
  return moves.map(([translationY, scrollY]) => {
    state = sheetDragStep({ ...state, onScroller, translationY, scrollY });
    return state.drag;
  });
}

describe('dragging a sheet', () => {
  it('follows a finger down and two fifths of its way up', () => {
    expect(play(false, [[30, 0], [-100, 0], [50, 0]])).toEqual([30, -40, 50]); // prettier-ignore
  });

  it('leaves the finger to a scrolled list and takes over from zero at its top', () => {
    expect(play(true, [[100, 200], [290, 10], [300, 0], [340, 0]])).toEqual([0, 0, 10, 50]); // prettier-ignore
  });

  it('is never lifted from a list', () => {
    expect(play(true, [[-80, 0], [-120, 40], [-60, 0]])).toEqual([0, 0, 60]); // prettier-ignore
  });

  it('keeps hold of the sheet when the list moves while it is pulled down', () => {
    expect(play(true, [[40, 0], [50, 6], [45, 0]])).toEqual([40, 50, 45]); // prettier-ignore
  });
});

it.each([
  ['far enough', { drag: 130 }, true],
  ['not far enough', { drag: 125 }, false],
  ['a flick', { drag: 10, velocityY: 1000 }, true],
  ['a slow pull', { drag: 10, velocityY: 900 }, false],
  ['a flick up', { drag: -40, velocityY: -2000 }, false],
  ['a flick on a list that has not moved the sheet', { velocityY: 1200, onScroller: true }, false],
  ['a flick on a list that has', { drag: 1, velocityY: 1200, onScroller: true }, true],
])('closes or stays after %s', (_, release, closes) => {
  const still = { drag: 0, height: 500, velocityY: 0, onScroller: false };
  expect(sheetShouldClose({ ...still, ...release })).toBe(closes);
});
