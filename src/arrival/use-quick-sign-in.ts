import { useEffect, useEffectEvent, useState } from 'react';

import { usePrefs } from '@/core/prefs';
import { restoreSession, useSession } from '@/core/session';
import { useI18n } from '@/i18n/use-i18n';
import { goToAnchor } from '@/shell/anchor';
import { biometricKind, promptBiometric, type BiometricKind } from '@/shell/biometric';
import type { BiometricState } from '@/shell/BiometricButton';
import { land } from '@/shell/navigate';
import { D } from '@/ui/motion';

/** Lets a signed-in member in by fingerprint or face; `atOnce` asks for it before anything else is shown. */
export function useQuickSignIn(atOnce: boolean) {
  const { t } = useI18n();
  const allowed = useSession((s) => s.status === 'signedIn');
  const wanted = usePrefs((p) => p.quickSignIn);
  const [kind, setKind] = useState<BiometricKind | null>(null);
  const [state, setState] = useState<BiometricState>('rest');
  const [covered, setCovered] = useState(atOnce);

  const prompt = async () => {
    setState('prompt');
    const outcome = await promptBiometric({
      prompt: t('j1.bio.prompt'),
      subtitle: t('j1.bio.subtitle'),
      cancel: t('common.cancel'),
    });
    setCovered(false);
    if (outcome !== 'success') return setState('failed');
    setState('success');
    await new Promise((resolve) => setTimeout(resolve, D.base));
    await goToAnchor().catch(() => land('/'));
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
