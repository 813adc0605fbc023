import { isRefusal, OutlivedError } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { LeaderboardPage } from '@/core/wire/leaderboard';

import { leaderboardApi } from './leaderboard-api';

/** Where no answer came, the board itself says whether the change was made. */
async function change(request: Promise<void>, isMade: (board: LeaderboardPage) => boolean): Promise<void> {
  try {
    await request;
  } catch (error) {
    if (isRefusal(error) || error instanceof OutlivedError) throw error;
    const board = await leaderboardApi.board('week').catch(() => null);
    if (!board || !isMade(board)) throw error;
  } finally {
    void queryClient.invalidateQueries({ queryKey: keys.points.boards });
  }
}

export const joinBoard = (nickname: string): Promise<void> =>
  change(leaderboardApi.join(nickname), (board) => board.nickname === nickname);

export const renameOnBoard = (nickname: string): Promise<void> =>
  change(leaderboardApi.rename(nickname), (board) => board.nickname === nickname);

export const leaveBoard = (): Promise<void> => change(leaderboardApi.leave(), (board) => !board.joined);
