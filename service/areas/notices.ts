import {
  DOT_LIFETIME_MS,
  type AppNotification,
  type NoticeDots,
  type NotificationKind,
} from '@/core/wire/notices';
import type { NotificationSwitches } from '@/core/wire/settings';

import { fieldsOf, text } from '../kit/fields';
import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { iso } from '../kit/time';
import { lineOf, membersOf, perMember, signedIn, type Member } from './members';
import { sendPush } from './push';
import { localeOf, privacyOf, switchesOf } from './settings';

interface Notice extends AppNotification {
  resolvedAt: string | null;
  dot: { tab: string; rowKey: string } | null;
}

export type Words = { fa: string; en: string };

export interface NewNotice extends Pick<Notice, 'kind' | 'payload' | 'destination' | 'photo' | 'dot'> {
  title: Words;
  body?: Words;
  link?: string;
  /** Takes the place of earlier ones of its kind and row. */
  replaces?: boolean;
  /** Only listed: neither banner nor push. */
  quiet?: boolean;
}

/** For a notice without a screen of its own; it lights the bell. */
export const IN_THE_CENTRE = {
  destination: { screenId: 'APP-NOTIF-LIST', params: {} },
  dot: { tab: 'discover', rowKey: 'notifications' },
};

/** The switch that makes a kind quiet. What concerns the account or its safety has none. */
const SWITCHES: Partial<Record<NotificationKind, keyof NotificationSwitches>> = {
  message: 'messages',
  game_chat_turn: 'messages',
  match: 'mutual',
  new_people_intention: 'newPeople',
  game_glance_ready: 'games',
  game_said_ready: 'games',
  game_tot_matches: 'games',
  birthday: 'birthday',
  focus_reset: 'focus',
  leaderboard_weekly: 'leaderboardWeekly',
};

/** What a suspended member is told of at once. */
const OF_THE_ACCOUNT: NotificationKind[] = ['safety_account_action', 'support_reply', 'data_export_ready'];

/** Newest first. */
const noticesOf = perMember<Notice[]>('notices', () => []);

function drop(member: Member, goes: (notice: Notice) => boolean): void {
  const mine = noticesOf(member);
  mine.splice(0, mine.length, ...mine.filter((notice) => !goes(notice)));
}

/** One id for the row, the dot, the event and the push. */
export function notify(service: Service, member: Member, news: NewNotice): AppNotification {
  const { title, body, link = null, replaces, quiet, ...facts } = news;
  const { locale } = localeOf(member);
  const notice: Notice = {
    ...facts,
    id: newId('n'),
    title: title[locale],
    body: body?.[locale] ?? '',
    link,
    read: false,
    createdAt: iso(service.now()),
    resolvedAt: null,
  };
  if (replaces) drop(member, ({ kind, dot }) => kind === news.kind && dot?.rowKey === news.dot?.rowKey);
  noticesOf(member).unshift(notice);
  if (member.suspended && !OF_THE_ACCOUNT.includes(notice.kind)) return notice;

  const governedBy = SWITCHES[notice.kind];
  const aloud = !quiet && (!governedBy || switchesOf(member)[governedBy]);
  service.sockets.to(lineOf(member)).emit('notification', {
    unseen: true,
    id: notice.id,
    kind: notice.kind,
    createdAt: notice.createdAt,
    params: notice.payload,
    destination: notice.destination ?? undefined,
    // The app shows no banner for an event without a title.
    ...(aloud && { title: notice.title, body: notice.body }),
  });
  if (aloud) sendPush(service, member, notice);
  return notice;
}

/** Any other is done with once it is read. */
const awaitsArrival = ({ dot, destination }: Notice): boolean => Boolean(dot && destination);

function resolve(service: Service, notice: Notice): void {
  notice.read = true;
  notice.resolvedAt ??= iso(service.now());
}

/** Resolves what was said about a row that the member has now seen. */
export function resolveRow(service: Service, member: Member, rowKey: string): void {
  for (const notice of noticesOf(member)) if (notice.dot?.rowKey === rowKey) resolve(service, notice);
}

/** Takes back what has been overtaken by later news. */
export const forgetKind = (member: Member, kind: Notice['kind']): void =>
  drop(member, (notice) => notice.kind === kind);

/** Takes back what was said about these people or conversations. */
export const forgetNotices = (member: Member, ids: unknown[]): void =>
  drop(member, ({ payload }) => ids.includes(payload.userId) || ids.includes(payload.threadId));

/** Takes back what leads to a profile that the member can't open any more: its dot would never go. */
export const forgetWaysTo = (member: Member, personId: string): void =>
  drop(member, ({ destination }) => destination?.params.memberId === personId);

export const notices: Area = ({ api }, service) => {
  const personOf = ({ payload }: Notice): Member | undefined => membersOf(service)[String(payload.userId)];

  /** Without those about somebody who has left since. */
  function standing(member: Member): Notice[] {
    drop(member, (notice) => Boolean(notice.payload.userId) && !personOf(notice));
    return noticesOf(member);
  }

  function rowOf(notice: Notice): AppNotification {
    const { dot: _dot, resolvedAt, ...row } = notice;
    const person = personOf(notice);
    return {
      ...row,
      ...(awaitsArrival(notice) && { resolvedAt }),
      screenshotProtect: person && privacyOf(person).screenshotProtect,
    };
  }

  api.get('/notifications', (request): AppNotification[] => standing(signedIn(request)).map(rowOf));

  api.get('/notifications/dots', (request): NoticeDots => ({
    paths: standing(signedIn(request)).flatMap(({ id, dot, destination = null, resolvedAt, createdAt }) => {
      const lit = dot && !resolvedAt && service.now() - Date.parse(createdAt) < DOT_LIFETIME_MS;
      return lit ? [{ id, ...dot, destination }] : [];
    }),
  }));

  const change = (path: string, apply: (notice: Notice, body: unknown) => void) =>
    api.post<{ Params: { id: string } }>(`/notifications/:id/${path}`, (request, reply) => {
      const notice = noticesOf(signedIn(request)).find(({ id }) => id === request.params.id);
      if (!notice) refuse(404, 'notification_not_found');
      apply(notice, request.body);
      return reply.code(204).send();
    });
  change('read', (notice) => {
    notice.read = true;
    if (!awaitsArrival(notice)) resolve(service, notice);
  });
  change('resolve', (notice) => resolve(service, notice));
  change('destination-failed', ({ kind }, body) => {
    const { reason } = fieldsOf({ body }, { reason: text });
    service.print(`Notice ${kind} led nowhere: ${JSON.stringify(reason)}`);
  });

  api.delete<{ Params: { id: string } }>('/notifications/:id', (request, reply) => {
    drop(signedIn(request), ({ id }) => id === request.params.id);
    return reply.code(204).send();
  });
};
