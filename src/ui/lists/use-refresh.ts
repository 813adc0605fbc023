import { useState } from 'react';

/** What a pull needs of its list: `refreshing` holds until `reload` has ended, however it ends. */
export function useRefresh(reload: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const end = () => setRefreshing(false);
  const onRefresh = () => {
    setRefreshing(true);
    reload().then(end, end);
  };
  return { refreshing, onRefresh };
}
