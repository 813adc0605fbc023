import type { ServerEvents } from '@/core/wire/realtime';

import { anything, fieldsOf, flag, oneOf, optional, text } from '../kit/fields';
import type { Area } from '../kit/service';
import { liveSession } from './auth';
import { lineOf, membersOf } from './members';

/** Lets sockets in: each joins a room named after its member and one after its sign-in. */
export const realtime: Area = ({ control }, service) => {
  const { sockets } = service;
  let refusing = false;

  sockets.use((socket, next) => {
    if (refusing) return next(new Error('refused'));
    const { token } = socket.handshake.auth;
    const found = text(token) && liveSession(service, token);
    const member = found && membersOf(service)[found.session.memberId];
    if (member) {
      socket.data.memberId = member.id;
      void socket.join([lineOf(member), found.id]);
      socket.use((_event, pass) => void (member.suspended || pass()));
    }
    next();
  });

  sockets.on('connection', (socket) => {
    // Accepted and closed again: the app takes that as the sign to renew its token.
    if (!socket.data.memberId) socket.disconnect();
  });

  control.post('/emit', (request) => {
    const { memberId, event, payload } = fieldsOf(request, {
      memberId: text,
      event: (value): value is keyof ServerEvents => text(value),
      payload: anything,
    });
    sockets.to(memberId).emit(event, payload as never);
    return { sockets: sockets.sockets.adapter.rooms.get(memberId)?.size ?? 0 };
  });

  control.post('/sockets', async (request) => {
    const { memberId, drop, refuse } = fieldsOf(request, {
      memberId: optional(text),
      drop: optional(oneOf(['service', 'network'])),
      refuse: optional(flag),
    });
    refusing = refuse ?? refusing;
    const open = [...sockets.sockets.sockets.values()].filter(
      (socket) => !memberId || socket.data.memberId === memberId,
    );
    for (const socket of open) {
      if (drop === 'service') socket.disconnect();
      if (drop === 'network') socket.conn.close();
    }
    return { sockets: open.length, refusing };
  });
};
