import { useState } from 'react';

import { OutlivedError } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { MyReferral } from '@/core/wire/registration';
import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { myReferral, referralApi } from './referral-api';
import { afterApply, applyRefusal, initialApply, normalizeCode, type ApplyState } from './referral-rules';
import { rewardOf } from './reward';
import { useMyReferral } from './use-my-referral';

const EMPTY: ApplyState = { kind: 'empty' };

const heldBy = (record: MyReferral | null | undefined): ApplyState =>
  record ? initialApply(record.applied, record.registrationComplete !== false) : EMPTY;

/** Each account takes one code: with these there is nothing left to apply. */
const SETTLED: ApplyState['kind'][] = ['success', 'pending', 'already', 'incomplete'];

/** The code a member was invited with: what they type, and where the one they applied stands. */
export function useApplyCode() {
  const { t, num } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const record = useMyReferral().data;
  const [typed, setTyped] = useState<string | null>(null);
  /** What this visit has brought; without it the record speaks. */
  const [outcome, setOutcome] = useState<ApplyState | null>(null);

  const standing = outcome ?? heldBy(record);
  const settled = SETTLED.includes(standing.kind);
  const known = standing.kind === 'empty' ? '' : standing.code;
  const code = settled ? known : (typed ?? known);

  function change(text: string) {
    setTyped(normalizeCode(text));
    if (standing.kind !== 'empty') setOutcome(EMPTY);
  }

  async function send() {
    try {
      const { state, registrationComplete } = await referralApi.apply(code);
      const next = afterApply(code, state, registrationComplete);
      setOutcome(next);
      if (next.kind === 'success') {
        toast.show({
          kind: 'success',
          text: t('j11b.ref.apply.successToast', { amount: num(rewardOf(record)) }),
          glyph: <Dg name="gift" size={18} color="onInverse" />,
        });
      }
      void queryClient.invalidateQueries({ queryKey: keys.points.all });
    } catch (error) {
      if (!(error instanceof OutlivedError)) await explain(error);
    }
  }

  /** Only the record knows whether a code was saved: by an earlier try, or by this one although no answer came. */
  async function explain(error: unknown) {
    const refusal = applyRefusal(code, error);
    const taken = refusal?.kind === 'already';
    if (!refusal || taken || refusal.kind === 'unavailable') {
      const held = heldBy(await myReferral.readAgain().catch(() => undefined));
      if (SETTLED.includes(held.kind) || (taken && held.kind !== 'empty')) {
        setTyped(null);
        return setOutcome(held);
      }
    }
    if (refusal) return setOutcome(refusal);
    // The code stays for another try, also one that only the record held.
    setTyped(code);
    setOutcome(EMPTY);
    showError(error);
  }

  const state: ApplyState = busy ? { kind: 'validating', code } : standing;
  return {
    state,
    code,
    change,
    apply: () => {
      if (code && !settled) run(send);
    },
    locked: busy || settled,
  };
}
