import { COUNTED_WITHIN } from '@/core/deck/discover-api';
import { http } from '@/core/http';
import { path } from '@/core/path';
import type { PeopleSearchOpen, PeopleSearchPage } from '@/core/wire/discover';

interface PagePlace {
  cursor?: string;
  signal?: AbortSignal;
}

export const searchPeopleApi = {
  /** Past empty pages: only the last one says that there is nobody. */
  async people(q: string, { cursor, signal }: PagePlace): Promise<PeopleSearchPage> {
    const page = await http.get<PeopleSearchPage>('/search/people', { query: { q, cursor }, signal });
    if (page.people.length || !page.next || page.end) return page;
    return searchPeopleApi.people(q, { cursor: page.next, signal });
  },
  /** Counts against the day's limit. */
  open: (id: string) => http.post<PeopleSearchOpen>(path`/search/people/${id}/open`, {}, COUNTED_WITHIN),
};
