import { create } from 'zustand';

import { onMemberLeft } from '@/core/member';
import type { PeriodKind } from '@/core/wire/leaderboard';

interface ViewedBoard {
  kind: PeriodKind;
  /** The period on each tab; none stands for the latest. */
  keys: Record<PeriodKind, string | null>;
  /** The weeks whose podium finish has been announced. */
  announced: readonly string[];
}

const START: ViewedBoard = { kind: 'week', keys: { week: null, month: null }, announced: [] };

/** Where the member was on the board, for as long as the app runs. */
export const useViewedBoard = create<ViewedBoard>(() => START);

onMemberLeft(() => useViewedBoard.setState(START, true));

export const viewKind = (kind: PeriodKind): void => useViewedBoard.setState({ kind });

export const viewPeriod = (kind: PeriodKind, key: string | null): void =>
  useViewedBoard.setState(({ keys }) => ({ keys: { ...keys, [kind]: key } }));

export const noteAnnounced = (week: string): void =>
  useViewedBoard.setState(({ announced }) => ({ announced: [...announced, week] }));
