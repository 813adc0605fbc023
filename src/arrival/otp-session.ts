import { create } from 'zustand';

import { auth, type CodeRequest } from '@/core/auth';
import { onMemberLeft } from '@/core/member';
import { msSince } from '@/core/ms-since';
import { isMobile, requestPhone } from '@/core/phone';
import { rememberedAccount, type TokenSet } from '@/core/session';
import { devicePrefs, readJSON, writeJSON } from '@/core/storage';
import type { Wait } from '@/ui/use-countdown';

import { requestOutcome, verifyOutcome } from './code-outcomes';

const CODE_LENGTH = 6;

export type CodeFlow = 'signin' | 'signup';

/** "fault": the service gave no verdict on the code. */
type CodePhase = 'typing' | 'verifying' | 'accepted' | 'wrong' | 'expired' | 'exhausted' | 'fault';

interface Entry {
  phase: CodePhase;
  /** ASCII digits typed so far. */
  code: string;
  /** A refused code; it stays in the boxes until the next digit. */
  refused: string;
  /** What went wrong in phase "fault". */
  error: unknown;
}

/** A number on its way to be proved by a code. */
export interface OtpSession extends Entry {
  /** Ten digits, without the leading zero. */
  national: string;
  flow: CodeFlow;
  challengeId: string;
  /** Before another text may be asked for. */
  resend: Wait;
}

const BLANK: Entry = { phase: 'typing', code: '', refused: '', error: null };

const KEPT = 'otp';

/** Android may end the app while the member reads the text. Later on they get another one anyway. */
function keptSession(): OtpSession | null {
  const kept = readJSON<OtpSession | null>(devicePrefs, KEPT, null);
  if (kept && msSince(kept.resend.since) < kept.resend.seconds * 1000) return kept;
  devicePrefs.remove(KEPT);
  return null;
}

/** The one session there is. */
export const useOtpSession = create(() => ({ session: keptSession() }));

useOtpSession.subscribe(({ session }) => {
  if (session && session.phase !== 'accepted') writeJSON(devicePrefs, KEPT, { ...session, ...BLANK });
  else devicePrefs.remove(KEPT);
});

const live = () => useOtpSession.getState().session;

const put = (session: OtpSession | null) => useOtpSession.setState({ session });

function change(fields: Partial<OtpSession>): void {
  const session = live();
  if (session) put({ ...session, ...fields });
}

/** The code is on trial or has done its work: nothing may be typed or changed. */
export const isSettled = (phase: CodePhase): boolean => phase === 'verifying' || phase === 'accepted';

const waitOf = (seconds: number): Wait => ({ since: Date.now(), seconds });

const challenge = ({ challengeId, resendInSec }: CodeRequest) => ({
  challengeId,
  resend: waitOf(resendInSec),
});

/** Texts a code to the number and begins its session. */
export async function requestCode(national: string, flow: CodeFlow, signal?: AbortSignal): Promise<void> {
  const answer = await auth.requestOtp(requestPhone(national), 'sms', signal);
  put({ ...BLANK, national, flow, ...challenge(answer) });
}

/** Goes on with the code that the number was sent before. False: this phone knows of none. */
export function resumeCode(national: string, flow: CodeFlow): boolean {
  const session = live();
  if (session?.national !== national || session.phase === 'accepted') return false;
  put({ ...session, ...BLANK, flow });
  return true;
}

/** Sends a new code to the same number. False: it was too early, and the countdown now shows the service's wait. */
export async function requestAgain(channel: 'sms' | 'voice'): Promise<boolean> {
  const national = live()?.national ?? '';
  const stillAsked = () => live()?.national === national;
  try {
    const answer = await auth.requestOtp(requestPhone(national), channel);
    // Digits typed meanwhile belong to the code before; one on trial keeps its place.
    if (stillAsked()) change({ ...(!isSettled(live()!.phase) && BLANK), ...challenge(answer) });
    return true;
  } catch (error) {
    const outcome = requestOutcome(error);
    if (outcome.to !== 'cooldown') throw error;
    if (stillAsked()) change({ resend: waitOf(outcome.seconds) });
    return false;
  }
}

/** A sign-in that a code has opened, and whose it is. */
export interface Proof {
  tokens: TokenSet;
  national: string;
  flow: CodeFlow;
}

/**
 * Takes what stands in the boxes; the last digit has the code verified. Gives the sign-in when it was right, and
 * rejects only with what ends the road: a banned device, a closed region, a limit.
 */
export async function typeCode(code: string): Promise<Proof | null> {
  const session = live();
  if (!session || isSettled(session.phase)) return null;
  const complete = code.length === CODE_LENGTH;
  change({ ...BLANK, code, phase: complete ? 'verifying' : 'typing' });
  if (!complete) return null;

  const { challengeId, national, flow } = session;
  const refuse = (entry: Partial<Entry>) => {
    const now = live();
    const onTrial = now?.phase === 'verifying' && now.national === national && now.code === code;
    if (onTrial) change({ ...BLANK, ...entry });
  };
  try {
    const answer = await auth.verifyOtp(challengeId, code);
    if (!answer.ok) {
      refuse({ phase: 'wrong', refused: code });
      return null;
    }
    // The member may have gone on with another number.
    if (live()?.national !== national) return null;
    change({ phase: 'accepted' });
    return { tokens: answer, national, flow };
  } catch (error) {
    const { to } = verifyOutcome(error);
    if (to === 'expired' || to === 'exhausted') refuse({ phase: to, refused: code });
    else if (to === 'retry') refuse({ phase: 'fault', refused: code, error });
    else {
      refuse({});
      throw error;
    }
    return null;
  }
}

/** The code was right, but the phone could not keep the sign-in. */
export const failEntry = (error: unknown): void => change({ ...BLANK, phase: 'fault', error });

/** An accepted code is used up: whoever signs in again needs a new one. */
export function endUsedSession(): void {
  if (live()?.phase === 'accepted') put(null);
}

onMemberLeft(() => {
  // A member who signs in as somebody else leaves on the way; that session is the newcomer's.
  if (live()?.phase !== 'accepted') put(null);
});

/** The number proved last on this phone, until its member signs out. */
export function rememberedNational(): string | null {
  const national = rememberedAccount()?.national ?? '';
  return isMobile(national) ? national : null;
}
