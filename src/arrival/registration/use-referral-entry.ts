import { useEffect, useState } from 'react';

import { changeDraft, useRegistrationDraft, type ReferralCheck } from './draft';
import { checkReferral, normaliseReferral, referralShaped } from './referral';

const PAUSE_MS = 500;

/** What the draft knows of a code. */
function known(code: string) {
  const { referralCode, referralCheck: check, referralState: state } = useRegistrationDraft.getState();
  return code && code === referralCode ? { check, state } : { check: null, state: null };
}

/** The optional code of a friend, checked as soon as the typing pauses. */
export function useReferralEntry() {
  const [code, setCode] = useState(() => useRegistrationDraft.getState().referralCode);
  const [open, setOpen] = useState(code !== '');
  const [check, setCheck] = useState<ReferralCheck | null>(() => known(code).check);
  const [checking, setChecking] = useState(false);

  const change = (text: string) => {
    const next = normaliseReferral(text);
    setCode(next);
    if (next !== code) setCheck(known(next).check);
  };

  useEffect(() => {
    if (!open || !referralShaped(code) || known(code).check) return;
    let current = true;
    const timer = setTimeout(async () => {
      setChecking(true);
      const result = await checkReferral(code);
      if (!current) return;
      setChecking(false);
      setCheck(result);
      changeDraft({ referralCode: code, referralCheck: result, referralState: known(code).state });
    }, PAUSE_MS);
    return () => {
      current = false;
      clearTimeout(timer);
      setChecking(false);
    };
  }, [open, code]);

  /** What goes on to the next step: a code that was hidden, is too short or was refused does not. */
  const kept = (sameMember: boolean) => {
    const counts = open && referralShaped(code) && check !== 'invalid';
    if (!counts) return { referralCode: '', referralCheck: null, referralState: null };
    return {
      referralCode: code,
      referralCheck: check ?? 'unavailable',
      referralState: sameMember ? known(code).state : null,
    } as const;
  };

  return { open, toggle: () => setOpen(!open), code, change, check, checking, kept };
}

export type ReferralEntry = ReturnType<typeof useReferralEntry>;
