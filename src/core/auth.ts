import { timeZone } from '@/platform/locale';

import { http } from './http';
import { maskNational } from './phone';
import { currentLang, type Lang } from './prefs';
import { rememberAccount, rememberedAccount, useSession, type TokenSet } from './session';
import { accountCache } from './storage';

export interface CodeRequest {
  challengeId: string;
  resendInSec: number;
}

/** `ok` false: the code was wrong, and there are no tokens. */
export type Verification = { ok: false } | ({ ok: true } & TokenSet);

export interface SignInPrefs {
  locale: Lang;
  timezone?: string;
  termsVersion?: string;
}

export const deviceTimeZone = (): string | undefined => timeZone() ?? undefined;

export const signInPrefs = (termsVersion?: string): SignInPrefs => ({
  locale: currentLang(),
  timezone: deviceTimeZone(),
  termsVersion: termsVersion || undefined,
});

const open = { auth: false };

export const auth = {
  requestOtp: (phone: string, channel: 'sms' | 'voice' = 'sms', signal?: AbortSignal) =>
    http.post<CodeRequest>('/auth/otp/request', { phone, channel }, { ...open, signal }),
  verifyOtp: (challengeId: string, code: string, termsVersion?: string) =>
    http.post<Verification>('/auth/otp/verify', { challengeId, code, ...signInPrefs(termsVersion) }, open),
  joinWaitlist: (email: string) => http.tell('POST', '/auth/waitlist', { email }, open),
};

export async function completeSignIn(tokens: TokenSet, national: string): Promise<void> {
  // A lapsed sign-in may leave notes behind, for the same member only.
  const returning = rememberedAccount()?.national === national;
  if (!returning) {
    const { status, signOut } = useSession.getState();
    if (status === 'signedIn') await signOut();
    accountCache.clearAll();
  }
  await useSession.getState().signIn(tokens);
  const account = { national, maskedPhone: maskNational(national) };
  rememberAccount(returning ? account : { ...account, firstName: null });
}
