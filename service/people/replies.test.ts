import { expect, test } from 'vitest';

import type { StoredMessage } from '../areas/chat/conversations';
import { PEOPLE, type Person } from './people';
import { replyOf } from './replies';

const message = (authorId: string, body: string, kind = 'text') =>
  ({ authorId, body, kind, flags: [] as string[] }) as StoredMessage;

function converse(person: Person, texts: string[]): StoredMessage[] {
  const messages: StoredMessage[] = [];
  for (const text of texts) {
    messages.push(message('me', text));
    for (const said of replyOf(person, messages, messages.at(-1)!).says) {
      messages.push(
        'text' in said
          ? message(person.id, said.text)
          : message(person.id, '', 'photo' in said ? 'image' : 'voice'),
      );
    }
  }
  return messages.filter(({ authorId }) => authorId === person.id);
}

test('everybody says enough to open video calls, sends a photo, and never repeats themselves', () => {
  for (const person of PEOPLE) {
    const said = converse(person, Array<string>(20).fill('…'));
    expect(said.length, person.id).toBeGreaterThanOrEqual(10);
    expect(said.map(({ kind }) => kind)).toContain('image');
    expect(new Set(said.map(({ kind, body }) => kind + body)).size).toBe(said.length);
  }
});

test('a proposal is turned down at first and taken later', () => {
  const [person] = PEOPLE;
  const said = converse(person, ['بریم کافه؟', '…', '…', '…', 'بریم کافه؟']);
  expect([said[0].body, said.at(-1)?.body]).toEqual([person.lines.no, person.lines.yes]);
});
