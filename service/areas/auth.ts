import { randomInt } from 'node:crypto';

import type { CodeRequest, Verification } from '@/core/auth';
import type { TokenSet } from '@/core/session';

import { fieldsOf, number, oneOf, optional, orNull, text } from '../kit/fields';
import { newId, newSecret } from '../kit/ids';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { recordIn } from '../kit/store';
import { MINUTE, SECOND } from '../kit/time';
import { deleteWhatIsDue, restoreAccount } from './account';
import { addMember, memberByPhone, membersOf, type Member } from './members';
import { setLocale } from './settings';

const COOLDOWN_SEC = 60;
const CODE_LIFE = 10 * MINUTE;
const MAX_WRONG = 5;
const LOCK_SEC = 900;
const REQUESTS = { most: 5, within: 10 * MINUTE };

interface Challenge {
  phone: string;
  code: string;
  sentAt: number;
  wrong: number;
  used: boolean;
}

interface PhoneRecord {
  requestedAt: number[];
  textedAt: number;
  lockedUntil: number;
}

interface Session {
  memberId: string;
  accessToken: string;
  expiresAt: number;
  refreshToken: string;
  /** The one before it. It works until the new ones have been used, since their answer may have been lost. */
  spentToken?: string;
}

/** What /control may set for every sign-in to come. */
interface SignInSettings {
  code: string | null;
  accessLifeSec: number;
}

const challengesOf = (service: Service) => service.table<Challenge>('challenges');
const sessionsOf = (service: Service) => service.table<Session>('sessions');

const settingsOf = (service: Service): SignInSettings =>
  recordIn(service.table('control'), 'signIn', () => ({ code: null, accessLifeSec: 900 }));

const phoneRecord = (service: Service, phone: string): PhoneRecord =>
  recordIn(service.table('phones'), phone, () => ({ requestedAt: [], textedAt: 0, lockedUntil: 0 }));

const secondsUntil = (service: Service, at: number) => Math.ceil((at - service.now()) / SECOND);

/** A token is its session's id and a secret, joined by a dot. */
function sessionByToken(service: Service, token: string, kind: `${'access' | 'refresh' | 'spent'}Token`) {
  const id = token.slice(0, token.indexOf('.'));
  const session = sessionsOf(service)[id];
  return session?.[kind] === token && membersOf(service)[session.memberId] ? { id, session } : null;
}

export function liveSession(service: Service, token: string) {
  const found = sessionByToken(service, token, 'accessToken');
  return found && found.session.expiresAt > service.now() ? found : null;
}

/** It has been neither ended nor revoked, however old its access token is. */
export const sessionStands = (service: Service, id: string): boolean => id in sessionsOf(service);

function issueTokens(
  service: Service,
  memberId: string,
  sessionId = newId('s'),
  spentToken?: string,
): TokenSet {
  const { accessLifeSec } = settingsOf(service);
  const session: Session = {
    memberId,
    accessToken: `${sessionId}.${newSecret()}`,
    refreshToken: `${sessionId}.${newSecret()}`,
    expiresAt: service.now() + accessLifeSec * SECOND,
    spentToken,
  };
  sessionsOf(service)[sessionId] = session;
  const { accessToken, refreshToken } = session;
  return { accessToken, refreshToken, expiresInSec: accessLifeSec };
}

export const signInAs = (service: Service, member: Member): TokenSet => issueTokens(service, member.id);

function refuseLocked(service: Service, { lockedUntil }: PhoneRecord) {
  const retryAfterSec = secondsUntil(service, lockedUntil);
  if (retryAfterSec > 0) refuse(429, 'phone_locked', { retryAfterSec });
}

function sendCode(service: Service, phone: string, channel: 'sms' | 'voice'): CodeRequest {
  if (/^\+(?!98)\d{8,15}$/.test(phone)) refuse(422, 'foreign_phone', { field: 'phone' });
  if (!/^09\d{9}$/.test(phone)) refuse(422, 'invalid_phone', { field: 'phone' });

  const now = service.now();
  const record = phoneRecord(service, phone);
  refuseLocked(service, record);
  // Whoever got no text may have themselves called at once.
  const wait = secondsUntil(service, record.textedAt + COOLDOWN_SEC * SECOND);
  if (channel === 'sms' && wait > 0) refuse(429, 'otp_cooldown', { retryAfterSec: wait });
  record.requestedAt = record.requestedAt.filter((at) => at > now - REQUESTS.within);
  if (record.requestedAt.length >= REQUESTS.most) {
    refuse(429, 'rate_limited', {
      retryAfterSec: secondsUntil(service, record.requestedAt[0] + REQUESTS.within),
    });
  }
  record.requestedAt.push(now);
  if (channel === 'sms') record.textedAt = now;

  const challengeId = newId('otp');
  const code = settingsOf(service).code ?? String(randomInt(1_000_000)).padStart(6, '0');
  challengesOf(service)[challengeId] = { phone, code, sentAt: now, wrong: 0, used: false };
  service.print(`${channel === 'sms' ? 'Text' : 'Call'} to ${phone}: your Quorel code is ${code}`);
  return { challengeId, resendInSec: COOLDOWN_SEC };
}

/** The member the code proves, or null for a wrong code. */
function checkCode(service: Service, challengeId: string, code: string): Member | null {
  const challenge = challengesOf(service)[challengeId];
  if (!challenge) refuse(410, 'otp_unusable');
  const { phone } = challenge;
  const record = phoneRecord(service, phone);
  refuseLocked(service, record);
  if (challenge.wrong >= MAX_WRONG) refuse(410, 'otp_attempts_exhausted');
  if (challenge.used || service.now() > challenge.sentAt + CODE_LIFE) refuse(410, 'otp_unusable');

  if (challenge.code !== code) {
    challenge.wrong += 1;
    if (challenge.wrong >= MAX_WRONG) {
      record.lockedUntil = service.now() + LOCK_SEC * SECOND;
      refuseLocked(service, record);
    }
    return null;
  }
  challenge.used = true;
  record.requestedAt = [];
  return memberByPhone(service, phone) ?? addMember(service, { phone });
}

export const auth: Area = ({ api, control }, service) => {
  api.decorateRequest('member', null);
  api.decorateRequest('sessionId', null);
  api.addHook('onRequest', async (request) => {
    deleteWhatIsDue(service);
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
    const found = token ? liveSession(service, token) : null;
    delete found?.session.spentToken;
    request.sessionId = found?.id ?? null;
    request.member = found ? membersOf(service)[found.session.memberId] : null;
  });

  api.post('/auth/otp/request', (request): CodeRequest => {
    const { phone, channel = 'sms' } = fieldsOf(request, {
      phone: text,
      channel: optional(oneOf(['sms', 'voice'])),
    });
    return sendCode(service, phone, channel);
  });

  api.post('/auth/otp/verify', (request): Verification => {
    const { challengeId, code, locale, timezone } = fieldsOf(request, {
      challengeId: text,
      code: text,
      locale: oneOf(['fa', 'en']),
      timezone: optional(text),
    });
    const member = checkCode(service, challengeId, code);
    if (!member) return { ok: false };
    setLocale(member, locale, timezone);
    // "If you change your mind, just log in."
    restoreAccount(service, member);
    return { ok: true, ...signInAs(service, member) };
  });

  api.post('/auth/waitlist', (request, reply) => {
    const { email } = fieldsOf(request, { email: text });
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) refuse(422, 'invalid_email', { field: 'email' });
    service.table<boolean>('waitlist')[email] = true;
    return reply.code(204).send();
  });

  api.post('/auth/refresh', (request): TokenSet => {
    const { refreshToken } = fieldsOf(request, { refreshToken: text });
    const found =
      sessionByToken(service, refreshToken, 'refreshToken') ??
      sessionByToken(service, refreshToken, 'spentToken');
    if (!found) refuse(401, 'session_expired');
    return issueTokens(service, found.session.memberId, found.id, refreshToken);
  });

  api.post('/auth/revoke', (request, reply) => {
    const { refreshToken } = fieldsOf(request, { refreshToken: text });
    const found = sessionByToken(service, refreshToken, 'refreshToken');
    if (found) endSession(found.id);
    return reply.code(204).send();
  });

  function endSession(id: string) {
    delete sessionsOf(service)[id];
    service.sockets.in(id).disconnectSockets();
  }

  control.get<{ Params: { phone: string } }>('/codes/:phone', ({ params }) => {
    const sent = Object.values(challengesOf(service)).filter(({ phone }) => phone === params.phone);
    return { code: sent.at(-1)?.code ?? null };
  });

  control.post('/sign-in', (request): SignInSettings =>
    Object.assign(
      settingsOf(service),
      fieldsOf<Partial<SignInSettings>>(request, {
        code: optional(orNull(text)),
        accessLifeSec: optional(number),
      }),
    ),
  );

  control.post('/tokens', (request) => {
    const { memberId, action } = fieldsOf(request, {
      memberId: optional(text),
      action: oneOf(['expire', 'revoke']),
    });
    const chosen = Object.entries(sessionsOf(service)).filter(
      ([, session]) => !memberId || session.memberId === memberId,
    );
    for (const [id, session] of chosen) {
      if (action === 'revoke') endSession(id);
      else session.expiresAt = 0;
    }
    return { sessions: chosen.length };
  });
};
