import { expect, it } from 'vitest';

import type { PlayHub } from '@/core/wire/play';
import { translate } from '@/i18n/translate';

import { hubStatus, readyGame, type HubGame } from './hub-status';

const hub = (glance: boolean, left: number, answered: number): PlayHub => ({
  glance: { ready: glance },
  said: { ready: left > 0, left },
  tot: { answered, total: 5 },
});

it.each<[PlayHub | undefined, HubGame | null, (string | null)[]]>([
  [undefined, null, [null, null, null]],
  [hub(true, 3, 0), 'glance', ['A round is ready', '3 for today', 'Not answered yet']],
  [hub(false, 1, 3), 'said', ['No round right now', '1 for today', 'Pick up where you left off']],
  [hub(false, 0, 5), null, ['No round right now', 'Again tomorrow', 'You answered — see the result']],
])('tells what waits, and marks one game at most: %j', (state, ready, lines) => {
  const line = (game: HubGame) => hubStatus((key, values) => translate('en', key, values), game, state);
  expect((['glance', 'said', 'tot'] as const).map(line)).toEqual(lines);
  expect(line('xo')).toBe('New · inside a chat');
  expect(readyGame(state)).toBe(ready);
});
