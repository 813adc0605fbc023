import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { readInTurn } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { askOn } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serverRecord } from '@/core/server-record';
import type { InterestElement, LikeResult } from '@/core/wire/interest';
import type {
  BirthdayState,
  FocusPatch,
  FocusState,
  GlanceGuessResult,
  GlanceSkipResult,
  GlanceState,
  NotesQuota,
  PlayHub,
  SaidGuessResult,
  SaidState,
  TotAnswers,
  TotMatches,
  TotSaveResult,
  TotSomeone,
  TotSomeoneResult,
  TotState,
} from '@/core/wire/play';

export const playApi = {
  hub: () => http.get<PlayHub>('/play/hub'),

  glance: () => http.get<GlanceState>('/play/glance'),
  glanceGuess: (roundId: string, candidateId: string) =>
    http.post<GlanceGuessResult>(path`/play/glance/${roundId}/guess`, { candidateId }),
  glanceOpeningLine: (roundId: string, body: string, clientId: string, confirmTone = false) =>
    http.tell('POST', path`/play/glance/${roundId}/opening-line`, {
      body,
      clientId,
      ...(confirmTone && { confirmTone }),
    }),
  glanceSkip: (roundId: string) => http.post<GlanceSkipResult>(path`/play/glance/${roundId}/skip`, {}),

  said: () => http.get<SaidState>('/play/said'),
  saidGuess: (roundId: string, candidateId: string) =>
    http.post<SaidGuessResult>(path`/play/said/${roundId}/guess`, { candidateId }),
  saidSkip: (roundId: string) => http.tell('POST', path`/play/said/${roundId}/skip`, {}),

  setTot: (answers: TotAnswers) => http.put<TotSaveResult>('/play/tot', { answers }),
  totMatches: () => http.get<TotMatches>('/play/tot/matches'),
  totSomeone: () => http.get<TotSomeone>('/play/tot/someone'),
  totSomeoneAnswer: (personId: string, pair: string, choice: string) =>
    http.post<TotSomeoneResult>('/play/tot/someone', { personId, pair, choice }),

  focus: () => http.get<FocusState>('/focus'),
  setFocus: (patch: FocusPatch) => http.put<FocusState>('/focus', patch),

  birthday: () => http.get<BirthdayState>('/me/birthday'),
  birthdaySeen: () => http.tell('POST', '/me/birthday/seen', {}),
  setTellOthers: (tellOthers: boolean) => http.patch<BirthdayState>('/me/birthday', { tellOthers }),

  notesQuota: () => http.get<NotesQuota>('/notes/quota'),
  likeWithNote: (personId: string, note: string, element?: InterestElement) =>
    http.post<LikeResult>(path`/discover/${personId}/like`, { element, note }),
};

export const birthdayQuery = queryOptions({
  queryKey: keys.games.birthday,
  queryFn: () => readInTurn(keys.games.birthday, playApi.birthday),
  refetchInterval: askOn,
});
const focusQuery = queryOptions({
  queryKey: keys.games.focus,
  queryFn: () => readInTurn(keys.games.focus, playApi.focus),
});
export const glanceQuery = queryOptions({ queryKey: keys.games.glance, queryFn: playApi.glance });
export const saidQuery = queryOptions({ queryKey: keys.games.said, queryFn: playApi.said });
export const totRecord = serverRecord(keys.games.tot, () => http.get<TotState>('/play/tot'));
export const totMatchesQuery = queryOptions({ queryKey: keys.games.totMatches, queryFn: playApi.totMatches });
export const totSomeoneQuery = queryOptions({ queryKey: keys.games.totSomeone, queryFn: playApi.totSomeone });

export const usePlayHub = () => useMemberQuery({ queryKey: keys.games.hub, queryFn: playApi.hub });
export const useBirthday = () => useMemberQuery(birthdayQuery);
export const useFocus = () => useMemberQuery(focusQuery);
export const useNotesQuota = () =>
  useMemberQuery({ queryKey: keys.games.notesQuota, queryFn: playApi.notesQuota });
