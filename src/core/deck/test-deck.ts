import { vi } from 'vitest';

import type { Deck, ProfileCard } from '../wire/discover';

/** Cards with just what the deck looks at, one for each letter. */
export const cardsOf = (letters: string): ProfileCard[] =>
  [...letters].map((id) => ({ id, firstName: id, photos: [{ id, url: id }] }) as ProfileCard);

export const pageOf = (letters: string, end: Deck['end'] = null): Deck => ({
  cards: cardsOf(letters),
  end,
  expansion: null,
  resetsAt: '2026-03-10T02:30:00Z',
  basis: { source: 'city', stale: false, cityName: null, cityNameEn: null },
});

/** Stands in for the network: every request waits until the test answers it. */
export function holdRequests() {
  const open: { asked: string; respond: (answer: Response) => void }[] = [];
  vi.stubGlobal(
    'fetch',
    (url: string, { method }: RequestInit) =>
      new Promise<Response>((respond) => open.push({ asked: `${method} ${url.split('/v1')[1]}`, respond })),
  );
  return {
    asked: () => open.map(({ asked }) => asked),
    /** Answers the oldest such request. */
    async answer(request: string, body: unknown, status = 200) {
      await vi.advanceTimersByTimeAsync(0);
      const index = open.findIndex(({ asked }) => asked === request);
      if (index < 0) throw new Error(`Nobody asked for ${request}`);
      open.splice(index, 1)[0].respond(new Response(JSON.stringify(body), { status }));
      await vi.advanceTimersByTimeAsync(1);
    },
  };
}
