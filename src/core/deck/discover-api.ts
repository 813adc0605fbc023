import { queryOptions, skipToken } from '@tanstack/react-query';

import { http } from '../http';
import { useMemberQuery } from '../member-query';
import { path } from '../path';
import { keys } from '../query-keys';
import type { Deck, ProfileCard } from '../wire/discover';
import type {
  InterestElement,
  InterestedSheet,
  LikeResult,
  MutualMoment,
  PassResult,
  UndoPassResult,
} from '../wire/interest';
import type { PersonOpen, SpotOpen } from '../wire/location';
import type { NearbyPage, SpotPerson } from '../wire/nearby';

/** An opening is counted while the member waits: on a dead line they get in uncounted after this long. */
export const COUNTED_WITHIN = { timeoutMs: 3_000 };

const idList = (ids: readonly string[]) => ids.map(encodeURIComponent).join(',');

export const discoverApi = {
  /** The next people, none of those still held. */
  deck: (held: readonly string[] = []) =>
    http.get<Deck>(held.length ? `/discover/deck?held=${idList(held)}` : '/discover/deck'),
  /** Leaves out whoever is no longer available. */
  cards: (ids: readonly string[]) => http.get<ProfileCard[]>(`/discover/cards?ids=${idList(ids)}`),
  profile: (id: string) => http.get<ProfileCard>(path`/discover/profiles/${id}`),
  like: (id: string, element?: InterestElement) =>
    http.post<LikeResult>(path`/discover/${id}/like`, { element }),
  pass: (id: string) => http.post<PassResult>(path`/discover/${id}/pass`, {}),
  undoPass: (id: string) => http.delete<UndoPassResult>(path`/discover/${id}/pass`),
  secondGlance: (id: string) => http.post<LikeResult>(path`/discover/${id}/second-glance`, {}),
  unseenMutuals: () => http.get<{ mutuals: MutualMoment[] }>('/discover/mutuals/unseen'),
  mutualSeen: (matchId: string) => http.tell('POST', path`/discover/mutuals/${matchId}/seen`, {}),
  interested: () => http.get<{ sheet: InterestedSheet | null }>('/discover/interested'),
  interestedSeen: () => http.tell('POST', '/discover/interested/seen', {}),
  /** For a map of this size. */
  nearby: (width: number, height: number) =>
    http.get<NearbyPage>('/nearby', { query: { w: Math.round(width), h: Math.round(height) } }),
  spotPeople: (spotId: number, limit?: number) =>
    http.get<SpotPerson[]>(`/spots/${spotId}/people`, { query: { limit } }),
  /** Both openings count against the day's limit. */
  openNearby: (id: string) => http.post<PersonOpen>(path`/nearby/people/${id}/open`, {}, COUNTED_WITHIN),
  openSpot: (spotId: number) => http.post<SpotOpen>(`/spots/${spotId}/open`, {}, COUNTED_WITHIN),
};

const personQuery = (id: string | null) =>
  queryOptions({
    queryKey: keys.discover.person(id ?? ''),
    queryFn: id ? () => discoverApi.profile(id) : skipToken,
  });

export const usePersonProfile = (id: string | null) => useMemberQuery(personQuery(id));
