import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';

import { onAnswered } from '@/cards/answers';
import { discoverApi } from '@/core/deck/discover-api';
import { searchFold } from '@/core/search-fold';
import type { PeopleSearchPage, PeopleSearchPerson } from '@/core/wire/discover';
import { useJustBlocked } from '@/safety/just-blocked';
import { useSearchRecents } from '@/ui/search/recents';
import { useSearchQuery } from '@/ui/search/use-search-query';
import { useNow } from '@/ui/use-now';
import { useSingleFlight } from '@/ui/use-single-flight';

import { CLOCK_SLACK_MS, limitOfPage, type DayLimit } from '../day-limit';
import { usePersonOpening } from '../use-person-opening';
import { searchPeopleApi } from './search-api';

/** All that one run of a query has brought so far. */
interface Found extends Pick<PeopleSearchPage, 'people' | 'next' | 'basis'> {
  query: string;
  limit: DayLimit | null;
}

const withPage = (found: Found, page: PeopleSearchPage): Found => ({
  ...found,
  people: [
    ...found.people,
    ...page.people.filter(({ id }) => !found.people.some((known) => known.id === id)),
  ],
  next: page.next,
  limit: limitOfPage(page) ?? found.limit,
});

export function usePeopleSearch() {
  const focused = useIsFocused();
  const recents = useSearchRecents('people');
  const [found, setFound] = useState<Found | null>(null);
  const [hidden, hide] = useReducer((ids: string[], id: string) => [...ids, id], []);
  useEffect(() => onAnswered(hide), []);
  const gone = [...hidden, ...useJustBlocked()];
  const paging = useSingleFlight();

  const search = useSearchQuery(async (query, signal) => {
    const page = await searchPeopleApi.people(query, { signal });
    if (!signal.aborted)
      setFound(withPage({ query, people: [], next: null, basis: page.basis, limit: null }, page));
    return page.people;
  });
  const { phase, ranQuery } = search;

  const answered = (phase === 'results' || phase === 'empty') && found?.query === ranQuery ? found : null;
  const limit = answered?.limit ?? null;
  const people = answered && !limit ? answered.people.filter(({ id }) => !gone.includes(id)) : [];

  // Once everybody has left the list nothing scrolls, and further pages may hold others.
  const emptied = limit || people.length ? undefined : answered?.people[0]?.id;
  // Once for each: the service may still find those whom the member has answered.
  const lookedAgain = useRef<string>(null);
  const lookAgain = useEffectEvent(search.submit);
  useEffect(() => {
    if (!emptied || lookedAgain.current === emptied) return;
    lookedAgain.current = emptied;
    lookAgain();
  }, [emptied]);

  function searchFor(text: string) {
    search.setQuery(text);
    search.submit();
  }

  function submit(text: string) {
    const isNew = ranQuery === null || searchFold(text) !== searchFold(ranQuery);
    if (isNew || search.pending || phase === 'error') searchFor(text);
    if (phase === 'results') recents.add(text);
  }

  function loadMore() {
    if (!answered?.next || limit) return;
    const { query, next } = answered;
    paging.run(async () => {
      const page = await searchPeopleApi.people(query, { cursor: next }).catch(() => null);
      if (page) setFound((now) => (now?.query === query && now.next === next ? withPage(now, page) : now));
    });
  }

  const opened = useRef<string>(null);
  const { opening, open, giveUp } = usePersonOpening({
    ask: searchPeopleApi.open,
    onLimit: (resetsAt) => setFound((now) => now && { ...now, limit: { resetsAt } }),
    onGone: hide,
    onOpened: (id) => void (opened.current = id),
  });

  const turnAway = useEffectEvent(giveUp);
  useEffect(() => turnAway(), [search.query]);

  // Back from a person, who may have gone meanwhile.
  const checkOpened = useEffectEvent(async (id: string) => {
    const cards = await discoverApi.cards([id]).catch(() => null);
    if (cards && !cards.some((card) => card.id === id)) hide(id);
  });
  useEffect(() => {
    if (!focused || !opened.current) return;
    void checkOpened(opened.current);
    opened.current = null;
  }, [focused]);

  // Once for each renewal: with the phone's clock ahead, every answer would start the next search.
  const retriedAfter = useRef<string>(null);
  const { submit: runAgain } = search;
  const renewsAt = Date.parse(limit?.resetsAt ?? '') + CLOCK_SLACK_MS;
  const renewed = useNow(60_000, [renewsAt]) >= renewsAt;
  useEffect(() => {
    if (!focused || !limit || !renewed || retriedAfter.current === limit.resetsAt) return;
    retriedAfter.current = limit.resetsAt;
    runAgain();
  }, [focused, limit, renewed, runAgain]);

  return {
    search,
    recents,
    people,
    limit,
    basis: answered?.basis ?? null,
    loadingMore: paging.busy,
    searchFor,
    submit,
    loadMore,
    opening,
    open(person: PeopleSearchPerson) {
      if (ranQuery) recents.add(ranQuery);
      open(person.id);
    },
  };
}
