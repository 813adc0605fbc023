import { expect, test, vi } from 'vitest';

import { rowView, type NoticeRowView } from './row-view';

vi.mock('expo-router', () => ({}));

test.each<[string, Record<string, unknown>, Partial<Record<keyof NoticeRowView, unknown>>]>([
  [
    'message',
    { name: ' Sara ', first: true, threadId: 't' },
    { title: 'Sara opened the conversation.', route: '/chat/t' },
  ],
  ['message', { name: 'Sara', first: 'yes' }, { title: 'Sent title' }],
  [
    'interest',
    { name: 'Sara', userId: 'u/1', element: 'voice' },
    { title: 'Sara is interested in your voice.', route: '/person/u%2F1' },
  ],
  ['interest', { name: 'Sara', userId: ' ' }, { lead: 'sparkle', route: '/games/glance' }],
  [
    'new_people_intention',
    { cityFa: 'تهران' },
    { title: 'New people in your city share your connection goal.' },
  ],
  ['award_credited', { points: 1_212.5 }, { title: 'You got 1,213 points' }],
  ['award_credited', { points: '12' }, { title: 'Sent title' }],
  ['award_reversed', { points: 0 }, { body: 'Sent body' }],
  ['safety_report_reviewed', {}, { route: null }],
  ['a_kind_to_come', {}, { title: 'Sent title', body: 'Sent body', lead: 'bell', route: '/notifications' }],
])('%s with %j', (kind, payload, expected) => {
  const view = rowView({ kind, payload, title: 'Sent title', body: 'Sent body' }, 'en');
  expect({ ...view, title: view.title.replace(/[\u2066-\u2069]/g, '') }).toMatchObject(expected);
});
