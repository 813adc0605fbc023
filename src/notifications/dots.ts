import { useMemberQuery } from '@/core/member-query';
import type { NoticeDots } from '@/core/wire/notices';
import { TABS } from '@/shell/route-table';
import type { TabKey } from '@/ui/tab-reselect';

import { dotsQuery } from './notifications-api';

/** Where unresolved notices wait. */
export const useNoticeDots = () => useMemberQuery(dotsQuery);

function tabDotsOf(paths: NoticeDots['paths'] = []): Record<TabKey, boolean> {
  const lit = new Set<string>(paths.map((path) => path.tab));
  return Object.fromEntries(TABS.map((tab) => [tab, lit.has(tab)])) as Record<TabKey, boolean>;
}

export const useNoticeTabDots = (): Record<TabKey, boolean> => tabDotsOf(useNoticeDots().data?.paths);

const rowDotOf = (paths: NoticeDots['paths'], tab: TabKey, rowKey: string): boolean =>
  paths.some((path) => path.tab === tab && path.rowKey === rowKey);

export const useNoticeRowDot = (tab: TabKey, rowKey: string): boolean =>
  rowDotOf(useNoticeDots().data?.paths ?? [], tab, rowKey);

export const useNotificationsUnread = (): boolean => Boolean(useNoticeDots().data?.paths.length);
