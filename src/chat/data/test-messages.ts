import type { HistoryMessage } from '@/core/wire/chat';

const START = new Date(2025, 2, 10, 9).getTime();

export const minute = (n: number): number => START + n * 60_000;

/** The peer's text "m3", sent in the third minute. */
export const message = (n: number, facts: Partial<HistoryMessage> = {}): HistoryMessage => ({
  id: `m${n}`,
  clientId: '',
  threadId: 't',
  authorId: 'peer',
  body: `m${n}`,
  kind: 'text',
  status: 'sent',
  sentAt: new Date(minute(n)).toISOString(),
  storyRef: null,
  call: null,
  voice: null,
  image: null,
  gameId: null,
  flags: [],
  reactions: [],
  game: null,
  ...facts,
});
