import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { markHint, useSeenHints } from '@/core/hints';

import { InterestWhileUnderSheet } from './InterestWhileUnderSheet';
import { useVerified } from './use-verified';
import { VerifyFirstSheet } from './VerifyFirstSheet';

const INTEREST_UNVERIFIED_HINT = 'verify.interest_unverified';

/**
 * Stands before every message and interest. Only a verified member writes; anybody may show interest,
 * after a word on the label it will carry. The screen draws `sheet` once, anywhere in its tree.
 */
export function useVerifyGate() {
  const verified = useVerified();
  const explained = useSeenHints(!verified)?.includes(INTEREST_UNVERIFIED_HINT);
  const [verifyFirst, setVerifyFirst] = useState(false);
  const [interest, setInterest] = useState<{ open: boolean; name?: string | null }>({ open: false });
  const held = useRef<(() => unknown) | null>(null);

  function guard(
    action: 'message' | 'interest',
    fn: () => unknown,
    options?: { name?: string | null },
  ): void {
    if (verified) fn();
    else if (action === 'message') setVerifyFirst(true);
    else if (explained) fn();
    else {
      held.current = fn;
      setInterest({ open: true, name: options?.name });
    }
  }

  function closeInterest() {
    held.current = null;
    // The name stays while the sheet slides away.
    setInterest(({ name }) => ({ open: false, name }));
  }

  function sendInterest(dontShowAgain: boolean) {
    const send = held.current;
    closeInterest();
    if (dontShowAgain) markHint(INTEREST_UNVERIFIED_HINT);
    send?.();
  }

  // Neither sheet has anything to say to a verified member.
  const letThrough = useEffectEvent(() => sendInterest(false));
  useEffect(() => {
    if (verified && held.current) letThrough();
  }, [verified]);
  if (verified && verifyFirst) setVerifyFirst(false);

  const sheet = (
    <>
      <VerifyFirstSheet open={verifyFirst && !verified} onClose={() => setVerifyFirst(false)} />
      <InterestWhileUnderSheet {...interest} onClose={closeInterest} onSend={sendInterest} />
    </>
  );

  return { verified, guard, sheet };
}
