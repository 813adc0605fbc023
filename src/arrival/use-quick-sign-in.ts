import { useEffect, useEffectEvent, useState } from 'react';

import { useQuickSignInOn } from '@/core/quick-sign-in';
import { restoreSession, useSession, useSignedIn } from '@/core/session';
import { useI18n } from '@/i18n/use-i18n';
import { goToAnchor } from '@/shell/anchor';
import { biometricKind, promptSignIn, type BiometricKind } from '@/shell/biometric';
import type { BiometricState } from '@/shell/BiometricButton';
import { D } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

/** Lets a signed-in member in by fingerprint or face; `atOnce` asks for it before anything else is shown. */
export function useQuickSignIn(atOnce: boolean) {
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const allowed = useSignedIn();
  const wanted = useQuickSignInOn();
  const [kind, setKind] = useState<BiometricKind | null>(null);
  const [state, setState] = useState<BiometricState>('rest');
  const [covered, setCovered] = useState(atOnce);

  const prompt = async () => {
    setState('prompt');
    const outcome = await promptSignIn(t);
    setCovered(false);
    if (outcome === 'success') await enter();
    else setState('failed');
  };

  const enter = async () => {
    setState('success');
    await new Promise((resolve) => setTimeout(resolve, D.base));
    try {
      await goToAnchor();
    } catch (error) {
      // The start would only lead back here and ask for the finger again, for as long as the service fails.
      setState('rest');
      showError(error, () => void enter());
    }
  };

  const begin = useEffectEvent((found: BiometricKind | null) => {
    setKind(found);
    const signedIn = useSession.getState().status === 'signedIn';
    if (atOnce && found && signedIn) void prompt();
    else setCovered(false);
  });
  useEffect(() => {
    let shown = true;
    void Promise.all([biometricKind(), restoreSession()]).then(([found]) => shown && begin(found));
    return () => {
      shown = false;
    };
  }, []);

  return { kind: allowed && wanted ? kind : null, state, covered, prompt: () => void prompt() };
}
