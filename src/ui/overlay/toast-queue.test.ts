import { expect, it } from 'vitest';

import { createToastQueue } from './toast-queue';

it('keeps one toast on screen and the latest waiting, and tells the dropped one', () => {
  const { queue, show, done } = createToastQueue();
  const expired: string[] = [];
  const add = (text: string) => show({ text, onExpire: () => expired.push(text) });
  const texts = () => [queue.getState().current?.text, queue.getState().next?.text];

  add('first');
  const first = queue.getState().current!.id;
  add('second');
  expect(texts()).toEqual(['first', 'second']);
  expect(expired).toEqual([]);

  add('third');
  expect(texts()).toEqual(['first', 'third']);
  expect(expired).toEqual(['second']);

  done(first);
  done(first);
  expect(texts()).toEqual(['third', undefined]);
});
