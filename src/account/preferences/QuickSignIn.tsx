import { FingerprintIcon } from 'phosphor-react-native/src/icons/Fingerprint';
import { ScanSmileyIcon } from 'phosphor-react-native/src/icons/ScanSmiley';
import { useEffect, useState } from 'react';

import { usePrefs } from '@/core/prefs';
import { useQuickSignInOn } from '@/core/quick-sign-in';
import { useI18n } from '@/i18n/use-i18n';
import { announce } from '@/platform/screen-reader';
import { biometricKind, promptBiometric, type BiometricKind } from '@/shell/biometric';
import { PushedHeader } from '@/ui/controls/headers';
import { feedback } from '@/ui/feedback';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { EnabledFlash } from './EnabledFlash';
import { Note } from './Note';

export function QuickSignIn() {
  const { t } = useI18n();
  const on = useQuickSignInOn();
  const { quickSignInRelock, setQuickSignIn, setQuickSignInRelock } = usePrefs();
  /** Undefined until the phone has answered. */
  const [kind, setKind] = useState<BiometricKind | null>();
  const [failed, setFailed] = useState(false);
  const [enables, setEnables] = useState(0);
  const { run } = useSingleFlight();

  useEffect(() => void biometricKind().then(setKind), []);

  async function enable() {
    const outcome = await promptBiometric({ prompt: t('j7.u.quick.prompt'), cancel: t('j7.delete.cancel') });
    if (outcome === 'success') {
      setQuickSignIn(true);
      setEnables((count) => count + 1);
      announce(t('j7.quick.enabled'));
      feedback('success');
    } else if (outcome === 'fail') {
      setFailed(true);
      feedback('miss');
    }
  }

  function change(value: boolean) {
    setFailed(false);
    if (value) run(enable);
    else setQuickSignIn(false);
  }

  return (
    <Screen scroll testID="quick-sign-in">
      <PushedHeader title={t('j7.quick.title')} />
      <Txt v="meta" color="fg3">
        {t('j7.quick.eyebrow')}
      </Txt>
      <SwitchRow
        icon={kind === 'face' ? ScanSmileyIcon : FingerprintIcon}
        label={t(kind === 'face' ? 'j7.u.quick.face' : 'j7.u.quick.finger')}
        sub={t(kind === null ? 'j7.u.quick.notEnrolled' : 'j7.quick.sub')}
        error={failed ? t('j7.u.quick.failed') : undefined}
        value={on}
        onValueChange={change}
        disabled={!kind && !on}
        dim={false}
        badge={enables > 0 && <EnabledFlash key={enables} />}
        testID="quick-switch"
      />
      <SwitchRow
        label={t('j7.quick.relock')}
        sub={t('j7.quick.relockSub')}
        value={quickSignInRelock}
        onValueChange={setQuickSignInRelock}
        disabled={!on}
        testID="quick-relock"
      />
      <Note>{t('j7.quick.note')}</Note>
    </Screen>
  );
}
