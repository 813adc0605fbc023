import { useIsFocused } from 'expo-router';
import { useEffect, useLayoutEffect, useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { useToast } from '@/ui/overlay/use-toast';

import { createVoiceHold, type RecordedVoice, type VoiceHold } from './voice-hold';

/** A recording ends unsent when its screen goes or is covered, as by a call. */
export function useVoiceHold(onRecorded: ((voice: RecordedVoice) => void) | undefined): VoiceHold {
  const { t } = useI18n();
  const toast = useToast();
  const focused = useIsFocused();
  const [hold] = useState(createVoiceHold);

  useLayoutEffect(() =>
    hold.onOutcome((outcome) => {
      if (outcome === 'tooShort') toast.show({ kind: 'info', text: t('j5.voice.tooShort') });
      else if (outcome === 'failed') toast.show({ kind: 'error', text: t('common.errorGeneric') });
      else onRecorded?.(outcome);
    }),
  );
  useEffect(() => (focused ? hold.cancel : undefined), [focused, hold]);

  return hold;
}
