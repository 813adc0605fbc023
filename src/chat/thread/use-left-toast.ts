import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import type { ThreadDetail } from '@/core/wire/chat';
import { useI18n } from '@/i18n/use-i18n';
import { useToast } from '@/ui/overlay/use-toast';

import { shownState } from '../data/items';

/** Says so when the other person closes the conversation before the member's eyes. */
export function useLeftToast(detail: ThreadDetail | undefined): void {
  const { t } = useI18n();
  const toast = useToast();
  const focused = useIsFocused();
  const state = detail && shownState(detail);
  const before = useRef(state);

  const tell = useEffectEvent(() => {
    if (!focused || !detail || detail.endedByMe) return;
    toast.show({
      kind: 'info',
      text: t('j5.ended.left', { name: detail.peer.firstName ?? '' }),
      action: { label: t('common.ok'), onPress: () => {} },
    });
  });
  useEffect(() => {
    if (before.current === 'active' && state === 'ended') tell();
    before.current = state;
  }, [state]);
}
