import { create } from 'zustand';

import { onMemberLeft } from '@/core/member';
import { msSince } from '@/core/ms-since';
import type { NoticeDestination } from '@/core/wire/notices';

import type { ShownRoute } from './showing';

const OPENING_COUNTS_MS = 60_000;

/** A notice has sent the member to a screen. */
export interface Opening {
  path: string;
  id: string | undefined;
  destination: NoticeDestination | null | undefined;
  at: number;
}

export type DestinationState = 'loading' | 'ready' | 'failed';

interface ArrivalState {
  /** The screen on show, while a member is in the app. */
  route: ShownRoute | null;
  /** Tells the paths of all screens that are open, the one in front last. */
  openPaths: () => string[];
  opening: Opening | null;
  /** What screens that load their content say of it, by path. */
  states: Partial<Record<string, DestinationState>>;
}

export const useArrival = create<ArrivalState>(() => ({
  route: null,
  openPaths: () => [],
  opening: null,
  states: {},
}));

export const noteOpened = (opening: Omit<Opening, 'at'>): void =>
  useArrival.setState({ opening: { ...opening, at: Date.now() } });

export function openedFor(pathname: string, now = Date.now()): Opening | null {
  const { opening } = useArrival.getState();
  return opening?.path.split('?', 1)[0] === pathname && msSince(opening.at, now) <= OPENING_COUNTS_MS
    ? opening
    : null;
}

export const clearOpened = (): void => useArrival.setState({ opening: null });

export const setDestinationState = (path: string, state: DestinationState | undefined): void =>
  useArrival.setState(({ states: { [path]: _before, ...others } }) => ({
    states: state ? { ...others, [path]: state } : others,
  }));

onMemberLeft(clearOpened);
