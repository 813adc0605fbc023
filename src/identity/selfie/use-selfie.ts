import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState, type RefObject } from 'react';

import { ApiError } from '@/core/errors';
import { myProfile, useMe } from '@/core/me';
import { track } from '@/core/telemetry/analytics';
import { useI18n } from '@/i18n/use-i18n';
import type { LivenessSample, SelfieCameraHandle } from '@/platform/media/selfie-camera';
import { announce } from '@/platform/screen-reader';
import { deferSelfie, goToAnchor } from '@/shell/anchor';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { afterSelfie, backOrAnchor } from '../routing';
import { screenFor } from '../status-rules';
import { useVerified } from '../use-verified';
import { useWayOut } from '../use-way-out';
import { submitSelfie, useVerification } from '../verification-api';
import { start, step, type LivenessMode } from './liveness';
import { useCameraAsk } from './use-camera-ask';

export type SelfieParams = { mode?: string; from?: string };

/** The way of a selfie: the camera's permission, the attempts, the upload and where the member goes then. */
export function useSelfie(camera: RefObject<SelfieCameraHandle | null>, { mode, from }: SelfieParams) {
  const { t } = useI18n();
  const focused = useIsFocused();
  const leave = useWayOut();
  const showError = useApiErrorToast();
  const onboarding = !useMe().data?.onboarding.onboarded;
  const { data: status, isFetching } = useVerification();
  const underReview = status && screenFor(status) === 'pending';
  // While it is read again, what is known may be older than the refusal that a reminder tells of.
  const handedIn = useVerified() || (underReview && !isFetching);
  const [attempt, setAttempt] = useState(() => start(mode === 'blink' ? 'blink' : 'turn'));
  /** The selfie has arrived; `onboarding` is how things stood when it left. */
  const [sent, setSent] = useState<{ onboarding: boolean } | null>(null);
  const sending = attempt.phase === 'done';

  function putOff() {
    if (onboarding) deferSelfie();
    leave(() => (onboarding ? goToAnchor() : backOrAnchor()));
  }
  const permitted = useCameraAsk(focused && !handedIn && !underReview, putOff);

  useEffect(() => {
    if (from === 'push' || from === 'screen') track('verif_retry_from', { from });
  }, [from]);

  const quarter = attempt.mode === 'turn' ? Math.floor(attempt.progress * 4) : 0;
  const sayProgress = useEffectEvent((pct: number) => announce(t('j2.selfie.progress', { pct })));
  useEffect(() => {
    if (quarter) sayProgress(quarter * 25);
  }, [quarter]);

  const submit = useEffectEvent(async () => {
    feedback('success');
    announce(t('j2.selfie.done'));
    await sendSelfie(await camera.current?.capture(), attempt.mode).then(
      () => setSent({ onboarding }),
      (error: unknown) => {
        showError(error);
        setAttempt(start(attempt.mode));
        if (error instanceof ApiError && error.code === 'consent_required') leave(() => goToAnchor());
      },
    );
  });
  useEffect(() => {
    if (!sending) return;
    const timer = setTimeout(() => void submit());
    return () => clearTimeout(timer);
  }, [sending]);

  // An old reminder also brings a member here who has sent another selfie since.
  const over = sent !== null || (handedIn && !sending);
  const moveOn = useEffectEvent(() => leave(() => afterSelfie(sent?.onboarding ?? onboarding, from)));
  useEffect(() => {
    if (over && focused) moveOn();
  }, [over, focused]);

  return {
    attempt,
    permitted,
    sending,
    putOff,
    read: (sample: LivenessSample) => setAttempt((latest) => step(latest, sample)),
    restart: (next: LivenessMode) => {
      feedback('select');
      setAttempt(start(next));
    },
  };
}

async function sendSelfie(photo: string | null | undefined, mode: LivenessMode): Promise<void> {
  if (!photo) throw new Error('capture_failed');
  await submitSelfie(photo, mode === 'turn' ? 'head_turn' : 'blink');
  await myProfile.readAgain().catch(() => {});
}
