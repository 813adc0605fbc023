import { Image } from 'expo-image';
import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';

import { useFeed } from '@/core/deck/feed-store';
import { msSince } from '@/core/ms-since';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useRealtimeEvent } from '@/core/realtime';
import { serviceNow } from '@/core/service-clock';
import { useSignedIn } from '@/core/session';
import { useSystem } from '@/core/system';
import { useOnline } from '@/core/use-online';
import { onAppPhase } from '@/platform/lifecycle';

import { CLOCK_SLACK_MS, limitOver } from './day-limit';
import type { FeedPlace } from './feed/feed-rows';

/** After this long away the pictures' addresses may have run out. */
const RESIGN_AFTER_MS = 600_000;
/** Asked too early, as by a phone whose clock is ahead, the service has nobody new yet: so the deck asks again. */
const ASKS_AGAIN_MS = [0, 10_000, 60_000, 600_000];
const PICTURES_AHEAD = 4;

/** What the deck is chosen by; the member may have changed it on another phone. */
const CHOSEN_BY = [keys.filters, keys.travel, keys.location.mine];

/** Nobody else was left: somebody may have come since. The end stays on show meanwhile. */
function lookAgain(): void {
  const { cards, end, more } = useFeed.getState();
  if (end || !cards.length) void more();
}

/** Loads the deck and keeps it good: enough cards ahead, their pictures at hand, renewed when it is due. */
export function useFreshDeck({ index, row }: FeedPlace): void {
  // What a gate has kept from loading loads once it lifts.
  const ungated = useSystem(({ gate }) => gate === null);
  const inFront = [useIsFocused(), useSignedIn(), ungated].every(Boolean);
  const online = useOnline();
  const cards = useFeed((feed) => feed.cards);
  const atEnd = row === 'end';

  /** A new day takes nobody off the screen: its people come when the member does. */
  const cameAt = useRef(0);
  useEffect(() => void (cameAt.current = serviceNow()), [inFront]);

  useEffect(() => {
    const feed = useFeed.getState();
    // Offline, yesterday's people are better than none.
    const outdated = online && limitOver(feed, cameAt.current);
    const due = feed.status === 'ready' ? outdated : feed.status !== 'loading';
    if (!inFront) return;
    if (due) void feed.load();
    else lookAgain();
    for (const queryKey of CHOSEN_BY)
      void queryClient.refetchQueries({ queryKey, type: 'active', stale: true });
  }, [inFront, online]);

  useRenewal(inFront && atEnd);

  useEffect(() => {
    let leftAt: number | null = null;
    return onAppPhase((phase) => {
      if (phase === 'active' && leftAt !== null && msSince(leftAt) > RESIGN_AFTER_MS) {
        const feed = useFeed.getState();
        // Put away before the new day began, the phone still shows yesterday's people.
        if (limitOver(feed)) void feed.load();
        // One after the other: whoever came while the cards are refreshed would be asked about once more.
        else void feed.resign().then(lookAgain);
      } else if (phase === 'active') lookAgain();
      leftAt = phase === 'active' ? null : (leftAt ?? Date.now());
    });
  }, []);
  useRealtimeEvent('notification', ({ kind }) => kind === 'new_people_intention' && lookAgain());

  useEffect(() => {
    if (ungated) useFeed.getState().near(index);
  }, [index, atEnd, cards, online, ungated]);

  useEffect(() => {
    const coming = cards
      .slice(index + 1, index + 1 + PICTURES_AHEAD)
      .flatMap(({ photos }) => photos[0]?.url ?? []);
    if (coming.length) void Image.prefetch(coming, 'memory-disk');
  }, [index, cards]);
}

/** A member who looks at the day's limit needn't leave and come back, also when it renewed while the phone slept. */
function useRenewal(looking: boolean): void {
  const waitsUntil = useFeed((feed) => (feed.end === 'daily_limit' ? feed.resetsAt : null));
  const asked = useRef({ at: 0, times: 0 });
  useEffect(() => {
    const at = Date.parse(waitsUntil ?? '');
    if (!looking || !at) return;
    if (asked.current.at !== at) asked.current = { at, times: 0 };
    const pause = ASKS_AGAIN_MS.at(asked.current.times);
    if (pause === undefined) return;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function ask() {
      asked.current.times++;
      void useFeed.getState().load();
    }
    function wait() {
      clearTimeout(timer);
      const left = at + CLOCK_SLACK_MS - serviceNow();
      timer = setTimeout(ask, left > 0 ? left : pause);
    }
    wait();
    const ignorePhase = onAppPhase((phase) => phase === 'active' && wait());
    return () => {
      clearTimeout(timer);
      ignorePhase();
    };
  }, [looking, waitsUntil]);
}
