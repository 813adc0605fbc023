import type { ClientEvents } from '@/core/wire/realtime';

import { fieldsOf, type Shape } from './fields';
import { Refusal } from './refusal';
import type { MemberSocket } from './service';

/** Hears an event of a member's connection with its declared fields, and no others; one that doesn't fit is dropped. */
export function listen<E extends keyof ClientEvents>(
  socket: MemberSocket,
  event: E,
  shape: Shape<ClientEvents[E]>,
  hear: (fields: ClientEvents[E]) => void,
): void {
  const checked = (body: unknown) => {
    try {
      hear(fieldsOf({ body }, shape));
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
    }
  };
  socket.on(event, checked as never);
}
