import type { FastifyRequest } from 'fastify';

import type { PointsFeature } from '@/core/wire/points';

import type { Area, Service } from '../../kit/service';
import { HOUR, SECOND, iso } from '../../kit/time';
import type { Member } from '../members';
import { toldBy } from '../profile';
import { booksOf, hasRoom, openDay, type Deed } from './books';
import { RULES } from './rules';

declare module 'fastify' {
  interface FastifyRequest {
    /** The id of what the request has made, so that one sent again counts as the same. */
    madeId?: string;
    /** The prompts and places that stood in the profile before. */
    toldBefore?: string[];
  }
}

/** Names what was done; the same name earns once a day. */
type Naming = (request: FastifyRequest, member: Member) => string[];

const pathOf = ({ url }: FastifyRequest) => url.split('?')[0];
const here: Naming = (request) => [pathOf(request)];
/** Not the own profile. */
const somebody: Naming = (request, { id }) => (pathOf(request).endsWith(id) ? [] : [pathOf(request)]);
const made: Naming = ({ madeId }) => (madeId ? [madeId] : []);
const move: Naming = ({ url, body }) => [`${url} ${JSON.stringify(body)}`];
const newlyTold: Naming = ({ toldBefore }, member) =>
  toldOf(member).filter((told) => !toldBefore?.includes(told));

const toldOf = (member: Member) => {
  const { prompts, places } = toldBy(member);
  return [...prompts.map(({ key }) => `prompt ${key}`), ...places.map(({ id }) => `place ${id}`)];
};

/** The requests that earn. */
const EARNERS: Partial<Record<string, [PointsFeature, Naming]>> = {
  'GET /discover/profiles/:id': ['open_full_profile', somebody],
  'GET /discover/glances': ['glance_viewed', here],
  'POST /discover/:id/like': ['interest', here],
  'POST /discover/:id/second-glance': ['interest', here],
  'POST /chat/threads/:id/messages': ['message_sent', made],
  'POST /chat/threads/:id/messages/image': ['message_sent', made],
  'POST /chat/threads/:id/messages/voice': ['voice_note', made],
  'POST /chat/messages/:id/reactions': ['reaction', here],
  'POST /chat/games/:id/xo': ['game_move', move],
  'POST /chat/games/:id/bottle': ['game_move', move],
  'POST /chat/games/:id/answer': ['game_move', move],
  'POST /chat/games/:id/guess': ['game_move', move],
  'POST /chat/games/:id/song': ['game_move', move],
  'PUT /play/tot': ['game_move', here],
  'POST /play/tot/someone': ['game_move', move],
  'POST /play/glance/:id/guess': ['game_move', here],
  'POST /play/glance/:id/opening-line': ['message_sent', here],
  'POST /play/said/:id/guess': ['game_move', here],
  'POST /profile/photos': ['photo_added', made],
  'POST /profile/voice': ['voice_note', here],
  'PUT /profile/prompts': ['prompt_answered', newlyTold],
  'PUT /profile/places': ['spot_saved', newlyTold],
};

/** Tehran is half an hour off, and its members' hours begin there. */
const hourOf = (at: number) => Math.floor((at - HOUR / 2) / HOUR);
export const hourEnd = (at: number): number => (hourOf(at) + 1) * HOUR + HOUR / 2;

export const countedThisHour = (service: Service, member: Member): Deed[] =>
  (booksOf(member).day?.deeds ?? []).filter(
    ({ counts, at }) => counts && hourOf(at) === hourOf(service.now()),
  );

function earn(service: Service, member: Member, deed: Pick<Deed, 'feature' | 'what' | 'sessionId'>): void {
  if (!booksOf(member).enabled) return;
  const day = openDay(service, member);
  if (day.deeds.some(({ what }) => what === deed.what)) return;

  const now = service.now();
  const { feature, sessionId } = deed;
  const hour = countedThisHour(service, member);
  const full =
    hour.length >= RULES.hourCap ||
    hour.filter((done) => done.feature === feature).length >= RULES.featureHourCap ||
    !hasRoom(day, RULES.perAction);
  const elsewhere = day.deeds.some(
    (done) => done.counts && done.sessionId !== sessionId && now - done.at < RULES.runGapSec * SECOND,
  );
  const earned = !full && !elsewhere;
  // What only came too early may still count in another hour.
  if (!full) day.deeds.push({ ...deed, at: now, counts: earned });
  if (earned) booksOf(member).lastEarnedAt = now;
  service.sockets.to(member.id).emit('points', {
    type: earned ? 'earned' : 'capped',
    feature,
    amount: earned ? RULES.perAction : 0,
    hourUsed: countedThisHour(service, member).length,
    hourCap: RULES.hourCap,
    at: iso(now),
  });
}

/** Watches what members do. */
export const earning: Area = ({ api }, service) => {
  const earnerOf = ({ method, routeOptions }: FastifyRequest) =>
    EARNERS[`${method} ${routeOptions.url?.replace(/^\/v1/, '')}`];

  api.addHook('preHandler', async (request) => {
    if (request.member && earnerOf(request)?.[1] === newlyTold) request.toldBefore = toldOf(request.member);
  });
  api.addHook('preSerialization', async (request, _reply, answer) => {
    request.madeId = (answer as { id?: string }).id;
    return answer;
  });
  api.addHook('onResponse', async (request, { statusCode }) => {
    const { member, sessionId } = request;
    const earner = earnerOf(request);
    if (!earner || !member || statusCode >= 300) return;
    const [feature, naming] = earner;
    for (const what of naming(request, member)) earn(service, member, { feature, what, sessionId });
  });
};
