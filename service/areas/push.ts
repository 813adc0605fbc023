import { PassThrough } from 'node:stream';

import type { AppNotification, NotificationKind } from '@/core/wire/notices';

import { fieldsOf, oneOf, text } from '../kit/fields';
import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { sessionStands } from './auth';
import { memberNamed, perMember, signedIn, WHILE_SUSPENDED, type Member } from './members';
import { localeOf, switchesOf } from './settings';

const KEPT = 50;

interface Push {
  id: string;
  to: string;
  channelId: string;
  title: string;
  body: string;
  data: object;
}

/** A token belongs to the sign-in that registered it last, and ends with it. */
const tokensOf = (service: Service) => service.table<{ memberId: string; sessionId: string }>('pushTokens');

/** Oldest first. */
const sentTo = perMember<Push[]>('pushes', () => []);

/** The browsers that listen in place of a phone. Nothing is sent to a real push service from here. */
const lines = new Set<{ token: string; stream: PassThrough }>();

/** Whoever holds a locked phone can read a push: these would tell them what the app is for. */
const TELLING: NotificationKind[] = [
  'match',
  'interest',
  'verified_interest',
  'saved_person_verified',
  'new_people_intention',
  'game_glance_ready',
  'game_tot_matches',
];
const DISCREET = { fa: 'یه خبر تازه داری', en: 'You have something new' };

export function sendPush(service: Service, member: Member, notice: AppNotification): void {
  const { id: notificationId, kind, destination, link, payload } = notice;
  const { sound, messagePreview } = switchesOf(member);
  const channel = kind === 'message' || kind === 'call_missed' ? kind : 'default';
  const content = {
    channelId: sound ? channel : `${channel}_silent`,
    title: TELLING.includes(kind) ? DISCREET[localeOf(member).locale] : notice.title,
    body: kind === 'message' && messagePreview ? notice.body : '',
    data: { notificationId, kind, destination, link, threadId: payload.threadId },
  };

  for (const [to, { memberId, sessionId }] of Object.entries(tokensOf(service))) {
    if (memberId !== member.id || !sessionStands(service, sessionId)) continue;
    const push = { id: newId('push'), to, ...content };
    if (sentTo(member).push(push) > KEPT) sentTo(member).shift();
    for (const { token, stream } of lines)
      if (token === to) stream.write(`data: ${JSON.stringify(push)}\n\n`);
  }
}

export const push: Area = ({ api, control }, service) => {
  const tokens = tokensOf(service);

  api.post('/push/expo', WHILE_SUSPENDED, (request) => {
    const { id: memberId } = signedIn(request);
    const sessionId = request.sessionId ?? refuse(401, 'session_expired');
    const { token } = fieldsOf(request, {
      token: text,
      platform: oneOf(['android']),
    });
    if (!token) refuse(422, 'invalid_request', { field: 'token' });
    // A phone has one token: the one it had before is dead.
    for (const [old, owner] of Object.entries(tokens)) if (owner.sessionId === sessionId) delete tokens[old];
    tokens[token] = { memberId, sessionId };
    return { ok: true };
  });

  api.delete('/push/expo', WHILE_SUSPENDED, (request) => {
    const { id } = signedIn(request);
    const { token } = fieldsOf(request, { token: text });
    if (tokens[token]?.memberId === id) delete tokens[token];
    return { ok: true };
  });

  control.get<{ Params: { token: string } }>('/push/:token', ({ params: { token } }, reply) => {
    const line = { token, stream: new PassThrough() };
    lines.add(line);
    reply.raw.once('close', () => lines.delete(line));
    // The head goes out only with the first bytes.
    line.stream.write(':\n\n');
    return reply.type('text/event-stream').send(line.stream);
  });

  control.get<{ Params: { memberId: string } }>('/pushes/:memberId', ({ params: { memberId } }) => ({
    tokens: Object.keys(tokens).filter((token) => tokens[token].memberId === memberId),
    sent: sentTo(memberNamed(service, memberId)),
  }));
};
