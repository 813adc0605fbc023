import { onMemberLeft } from '@/core/member';
import { serviceNow } from '@/core/service-clock';
import { feedback } from '@/ui/feedback';

const INVITE_BUZZ_MS = 120_000;

const buzzed = new Set<string>();

onMemberLeft(() => buzzed.clear());

/** Once for each invitation, and only while it is fresh. */
export function buzzForInvite(gameId: string, sentAt: string | null | undefined): void {
  const fresh = serviceNow() - Date.parse(sentAt ?? '') < INVITE_BUZZ_MS;
  if (!fresh || buzzed.has(gameId)) return;
  buzzed.add(gameId);
  feedback('gameInvite');
}
