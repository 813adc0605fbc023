import { useEffect } from 'react';
import { create } from 'zustand';

import { devicePrefs, readJSON, writeJSON } from '@/core/storage';
import type { AppliedReferral, ReferralState } from '@/core/wire/registration';
import { useBootState } from '@/shell/boot-state';
import { isTabRoot } from '@/shell/route-table';

export type ReferralCheck = 'valid' | 'invalid' | 'unavailable';

/** What was typed on the way; it outlives a restart and a sign-out. */
export interface RegistrationDraft {
  /** As the phone field shows it. */
  phone: string;
  /** Empty when there is none. */
  referralCode: string;
  /** null = not checked yet. */
  referralCheck: ReferralCheck | null;
  /** null = not applied yet. */
  referralState: ReferralState | null;
  /** Holds until the agreements are saved. */
  marketing: boolean;
}

const KEY = 'registration.draft';

const EMPTY: RegistrationDraft = {
  phone: '',
  referralCode: '',
  referralCheck: null,
  referralState: null,
  marketing: false,
};

export const useRegistrationDraft = create<RegistrationDraft>(() => ({
  ...EMPTY,
  ...readJSON<Partial<RegistrationDraft>>(devicePrefs, KEY, {}),
}));

export function changeDraft(change: Partial<RegistrationDraft>): void {
  useRegistrationDraft.setState(change);
  writeJSON(devicePrefs, KEY, useRegistrationDraft.getState());
}

export function clearDraft(): void {
  useRegistrationDraft.setState(EMPTY);
  devicePrefs.remove(KEY);
}

// Whoever lands in the tabs has nothing to go on with, and the next to sign up on this phone must not find their number.
useBootState.subscribe(({ landed }) => {
  if (isTabRoot(landed)) clearDraft();
});

/** Shows a code that only the service knows of, typed on another phone for example, and what has become of one. */
export function useAdoptServerReferral(referral: AppliedReferral | null | undefined): void {
  useEffect(() => {
    if (!referral) return;
    const { code, state } = referral;
    const own = useRegistrationDraft.getState().referralCode;
    if (own && own !== code) return;
    changeDraft({
      referralCode: code,
      referralState: state,
      referralCheck: state === 'REJECTED' ? 'invalid' : 'valid',
    });
  }, [referral]);
}
