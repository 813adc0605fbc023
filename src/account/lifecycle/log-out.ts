import { useSession } from '@/core/session';
import { markLanded } from '@/shell/boot-state';
import { land } from '@/shell/navigate';

export async function logOut(): Promise<void> {
  await useSession.getState().signOut();
  land('/welcome');
  markLanded('/welcome');
}
