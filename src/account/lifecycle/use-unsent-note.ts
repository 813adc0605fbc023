import { useSyncExternalStore } from 'react';

import { outbox } from '@/core/chat/outbox';
import { anyMoveWaits, onMoves } from '@/games/chat/game-requests';
import { useI18n } from '@/i18n/use-i18n';
import { anyUnsent, onUnsentChange } from '@/safety/report/unsent-reports';

/** A report, a message or a move in a game would be lost with the sign-in. */
export const hasUnsent = () => anyUnsent() || outbox.all().length > 0 || anyMoveWaits();

function onChange(listener: () => void): () => void {
  const stops = [onUnsentChange(listener), outbox.subscribe(listener), onMoves(listener)];
  return () => stops.forEach((stop) => stop());
}

/** Adds to a dialog's text that leaving may cost the member something. */
export function useUnsentNote(): (body: string) => string {
  const { t } = useI18n();
  const unsent = useSyncExternalStore(onChange, hasUnsent, hasUnsent);
  return (body) => (unsent ? `${body}\n${t('j7.logout.unsent')}` : body);
}
