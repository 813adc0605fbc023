import type { ReactElement, ReactNode } from 'react';

import { firstLoadView, useFirstLoad, type QueryLike } from './first-load';
import { NetworkErrorView } from './NetworkErrorView';

interface FirstLoadGateProps {
  query: QueryLike;
  skeleton?: ReactElement;
  /** A function is called only once there is content. */
  children: ReactNode | (() => ReactNode);
  testID?: string;
  ownRefusal?: boolean;
}

/** Draws the content, its skeleton or the network view, by the state of a first load. */
export function FirstLoadGate({ query, skeleton, children, testID, ownRefusal }: FirstLoadGateProps) {
  const view = firstLoadView(useFirstLoad(query), ownRefusal);
  if (view === 'network')
    return <NetworkErrorView error={query.error} onRetry={() => void query.refetch()} testID={testID} />;
  if (view === 'skeleton') return skeleton ?? null;
  return typeof children === 'function' ? children() : children;
}
