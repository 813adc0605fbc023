import { useIsFocused } from 'expo-router';
import { useState } from 'react';

import { ApiError } from '@/core/errors';
import { isMobile } from '@/core/phone';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { Button } from '@/ui/controls/Button';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { FormScreen } from '@/ui/page-scaffolds';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { afterNumberBlock } from './block-change';
import { Intro } from './kit';
import { NumberField } from './NumberField';
import { safetyApi } from './safety-api';

const refusesNumber = (error: unknown) =>
  error instanceof ApiError && ['invalid_phone', 'invalid_request'].includes(error.code);

export function BlockByNumber() {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const focused = useIsFocused();
  const goBack = useGoBack('/safety/blocked');
  const { busy, run } = useSingleFlight();
  const [national, setNational] = useState('');
  const [invalid, setInvalid] = useState(false);
  const [done, setDone] = useState(false);

  useOnceInFront(done, () => {
    dismissKeyboard();
    goBack();
  });

  function blocked() {
    afterNumberBlock();
    toast.show({ kind: 'success', text: t('j6.u.blockedToast') });
    setNational('');
    setDone(true);
  }

  const submit = () => {
    if (!isMobile(national)) return setInvalid(true);
    const failed = (error: unknown) => (refusesNumber(error) ? setInvalid(true) : showError(error, submit));
    run(() => safetyApi.blockByPhone(`+98${national}`).then(blocked, failed));
  };

  return (
    <FormScreen
      title={t('j6.number.title')}
      testID="block-number"
      footer={
        <Button
          kind="ink"
          label={t('j6.number.block')}
          loading={busy}
          onPress={submit}
          testID="number-block"
        />
      }
    >
      <LoadingOverlay visible={busy && focused} />
      <Intro>{t('j6.number.intro')}</Intro>
      <NumberField
        national={national}
        onChange={(typed) => {
          // What is on its way can't be changed any more.
          if (busy) return;
          setInvalid(false);
          setNational(typed);
        }}
        onSubmit={submit}
        invalid={invalid}
        label={t('j6.number.title')}
      />
      <Txt v="caption" color={invalid ? 'errorText' : 'fg3'} aria-live="polite" testID="number-line">
        {t(invalid ? 'j6.u.numberInvalid' : 'j6.number.helper')}
      </Txt>
    </FormScreen>
  );
}
