import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';

/** After a block or an unblock: whatever may show the person is read again. */
export function afterBlockChange(personId: string): void {
  const touched = [
    keys.safety.blocked,
    keys.safety.relation(personId),
    keys.chat.all,
    keys.discover.all,
    keys.notifications.all,
  ];
  for (const queryKey of touched) void queryClient.invalidateQueries({ queryKey });
}
