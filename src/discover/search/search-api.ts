import { http } from '@/core/http';
import { path } from '@/core/path';
import type { PeopleSearchOpen, PeopleSearchPage } from '@/core/wire/discover';

export const searchPeopleApi = {
  people: (q: string, { cursor, signal }: { cursor?: string; signal?: AbortSignal }) =>
    http.get<PeopleSearchPage>('/search/people', { query: { q, cursor }, signal }),
  /** Counts against the day's share of people. */
  open: (id: string) => http.post<PeopleSearchOpen>(path`/search/people/${id}/open`, {}),
};
