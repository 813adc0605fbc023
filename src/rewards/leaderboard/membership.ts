import { confirmed } from '@/core/confirmed';
import { keepAnswer } from '@/core/keep-answer';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { LeaderboardPage } from '@/core/wire/leaderboard';

import { leaderboardApi } from './leaderboard-api';

/** What the board says now of the member. */
export const readMembership = () => keepAnswer(keys.points.board('week'), () => leaderboardApi.board('week'));

const change = (request: Promise<void>, isMade: (board: LeaderboardPage) => boolean) =>
  confirmed(request, () => leaderboardApi.board('week'), isMade).finally(
    () => void queryClient.invalidateQueries({ queryKey: keys.points.boards }),
  );

export const joinBoard = (nickname: string) =>
  change(leaderboardApi.join(nickname), (board) => board.nickname === nickname);

export const renameOnBoard = (nickname: string) =>
  change(leaderboardApi.rename(nickname), (board) => board.nickname === nickname);

export const leaveBoard = () => change(leaderboardApi.leave(), (board) => !board.joined);
