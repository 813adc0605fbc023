import type { AppNotification, NoticeDots, NotificationKind } from '@/core/wire/notices';

import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { iso } from '../kit/time';
import { perMember, signedIn, type Member } from './members';
import { localeOf } from './settings';

interface Notice extends AppNotification {
  resolvedAt: string | null;
  dot: { tab: string; rowKey: string } | null;
}

export interface NewNotice extends Pick<Notice, 'payload' | 'destination'> {
  kind: NotificationKind;
  title: { fa: string; en: string };
  dot: Notice['dot'];
  photo?: string | null;
}

/** Newest first. */
const noticesOf = perMember<Notice[]>('notices', () => []);

export function notify(service: Service, member: Member, { title, dot, ...facts }: NewNotice): void {
  const notice: Notice = {
    ...facts,
    id: newId('n'),
    title: title[localeOf(member).locale],
    body: '',
    link: null,
    read: false,
    createdAt: iso(service.now()),
    resolvedAt: null,
    dot,
  };
  noticesOf(member).unshift(notice);
  service.sockets.to(member.id).emit('notification', {
    unseen: true,
    id: notice.id,
    kind: notice.kind,
    title: notice.title,
    createdAt: notice.createdAt,
    params: notice.payload,
    destination: notice.destination ?? undefined,
  });
}

function resolve(service: Service, notice: Notice): void {
  notice.read = true;
  notice.resolvedAt ??= iso(service.now());
}

/** Resolves what was said about a row that the member has now seen. */
export function resolveRow(service: Service, member: Member, rowKey: string): void {
  for (const notice of noticesOf(member)) if (notice.dot?.rowKey === rowKey) resolve(service, notice);
}

/** Takes back what was said about these people or conversations. */
export function forgetNotices(member: Member, ids: unknown[]): void {
  const mine = noticesOf(member);
  const others = mine.filter(
    ({ payload }) => !ids.includes(payload.userId) && !ids.includes(payload.threadId),
  );
  mine.splice(0, mine.length, ...others);
}

export const notices: Area = ({ api }, service) => {
  api.get('/notifications', (request): AppNotification[] =>
    noticesOf(signedIn(request)).map(({ dot: _dot, ...notice }) => notice),
  );

  api.get('/notifications/dots', (request): NoticeDots => ({
    paths: noticesOf(signedIn(request)).flatMap(({ id, dot, destination = null, resolvedAt }) =>
      dot && !resolvedAt ? [{ id, ...dot, destination }] : [],
    ),
  }));

  const change = (path: string, apply: (notice: Notice) => void) =>
    api.post<{ Params: { id: string } }>(`/notifications/:id/${path}`, (request, reply) => {
      const notice = noticesOf(signedIn(request)).find(({ id }) => id === request.params.id);
      if (!notice) refuse(404, 'notification_not_found');
      apply(notice);
      return reply.code(204).send();
    });
  change('read', (notice) => (notice.read = true));
  change('resolve', (notice) => resolve(service, notice));
  change('destination-failed', (notice) => service.print(`Notice ${notice.kind} led nowhere`));

  api.delete<{ Params: { id: string } }>('/notifications/:id', (request, reply) => {
    const mine = noticesOf(signedIn(request));
    const index = mine.findIndex(({ id }) => id === request.params.id);
    if (index >= 0) mine.splice(index, 1);
    return reply.code(204).send();
  });
};
