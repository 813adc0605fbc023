import { Image } from 'expo-image';
import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import { useSignedIn } from '@/core/session';
import { limitOver } from './day-limit';
import { onAppPhase } from '@/platform/lifecycle';

import { useFeed } from '@/core/deck/feed-store';
import type { FeedPlace } from './feed/feed-rows';

/** After this long away the pictures' addresses may have run out. */
const RESIGN_AFTER_MS = 600_000;
/** The phone's clock may be a little ahead of the service's. */
const CLOCK_SLACK_MS = 2_000;
const PICTURES_AHEAD = 4;

/** Loads the deck and keeps it good: enough cards ahead, their pictures at hand, renewed when it is due. */
export function useFreshDeck({ index, row }: FeedPlace): void {
  const inFront = [useIsFocused(), useSignedIn()].every(Boolean);
  const cards = useFeed((feed) => feed.cards);
  const waitsUntil = useFeed((feed) => (feed.end === 'daily_limit' ? feed.resetsAt : null));

  useEffect(() => {
    const feed = useFeed.getState();
    const due = feed.status === 'ready' ? limitOver(feed, Date.now()) : feed.status !== 'loading';
    if (inFront && due) void feed.load();
  }, [inFront]);

  // A member who waits at the day's limit needn't leave and come back.
  const atEnd = row === 'end';
  useEffect(() => {
    const wait = Date.parse(waitsUntil ?? '') - Date.now();
    if (!inFront || !atEnd || !(wait > 0)) return;
    const timer = setTimeout(useFeed.getState().load, wait + CLOCK_SLACK_MS);
    return () => clearTimeout(timer);
  }, [inFront, atEnd, waitsUntil]);

  useEffect(() => {
    let leftAt: number | null = null;
    return onAppPhase((phase) => {
      if (phase === 'active' && leftAt !== null && Date.now() - leftAt > RESIGN_AFTER_MS) {
        void useFeed.getState().resign();
      }
      leftAt = phase === 'active' ? null : (leftAt ?? Date.now());
    });
  }, []);

  useEffect(() => useFeed.getState().near(index), [index, atEnd, cards]);

  useEffect(() => {
    const coming = cards
      .slice(index + 1, index + 1 + PICTURES_AHEAD)
      .flatMap(({ photos }) => photos[0]?.url ?? []);
    if (coming.length) void Image.prefetch(coming, 'memory-disk');
  }, [index, cards]);
}
