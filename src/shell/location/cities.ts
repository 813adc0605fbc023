import { keepPreviousData, useQuery } from '@tanstack/react-query';

import { locationApi } from '@/core/location-api';
import { useLangValue } from '@/core/prefs';
import { keys } from '@/core/query-keys';
import type { City } from '@/core/wire/location';
import { useSettled } from '@/ui/search/use-settled';

const SEARCH_PAUSE_MS = 300;
const MIN_SEARCH_LENGTH = 2;

const SAME_LETTERS: [RegExp, string][] = [
  [/[\u064a\u0649\u0626]/g, '\u06cc'],
  [/\u0643/g, '\u06a9'],
  [/[\u0622\u0623\u0625\u0671]/g, '\u0627'],
  [/[\u0629\u06c0]/g, '\u0647'],
  [/\u0624/g, '\u0648'],
];
const UNSPOKEN = /[\s\u200c\u200d\u0640\u064b-\u065f\u0670._,\u060c()-]/g;

/** A city name without what people spell differently. */
export const cityKey = (text: string | null | undefined): string =>
  SAME_LETTERS.reduce(
    (key, [letters, letter]) => key.replace(letters, letter),
    (text ?? '').toLowerCase(),
  ).replace(UNSPOKEN, '');

const NO_MATCH = 3;

/** 0 for the same name, 1 for its beginning, 2 for any part of it. */
function tierOf(name: string, part: string): number {
  if (name === part) return 0;
  if (name.startsWith(part)) return 1;
  return name.includes(part) ? 2 : NO_MATCH;
}

/** The cities of both lists that match the text, best first. */
export function cityMatches(
  cities: readonly City[] | undefined,
  found: readonly City[] | undefined,
  text: string,
  limit = 50,
): City[] {
  const key = cityKey(text);
  if (!key) return [];
  const english = text.trim().toLowerCase();
  const tiers: City[][] = [[], [], []];
  const taken = new Set<number>();
  for (const city of [...(cities ?? []), ...(found ?? [])]) {
    const tier = Math.min(tierOf(cityKey(city.name), key), tierOf(city.nameEn.toLowerCase(), english));
    if (tier === NO_MATCH || taken.has(city.id)) continue;
    taken.add(city.id);
    tiers[tier].push(city);
  }
  return tiers.flat().slice(0, limit);
}

/** All cities, their provinces named in the language of the app. */
export function useCities() {
  const queryKey = [...keys.location.cities, useLangValue()];
  return useQuery({ queryKey, queryFn: locationApi.cities, staleTime: 86_400_000 });
}

/** The service's own search, which runs once the member pauses; cityMatches ranks its answer. */
export function useCitySearch(text: string) {
  const q = useSettled(text.trim(), SEARCH_PAUSE_MS);
  const lang = useLangValue();
  return useQuery({
    queryKey: [...keys.location.citySearch(q), lang],
    queryFn: ({ signal }) => locationApi.searchCities(q, signal),
    enabled: cityKey(q).length >= MIN_SEARCH_LENGTH,
    staleTime: 600_000,
    placeholderData: keepPreviousData,
  });
}
