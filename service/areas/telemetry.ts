import { anything, fieldsOf, listOf, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area } from '../kit/service';

const MAX_BATCH = 50;
const KEPT = 2_000;

interface UsageEvent {
  name: string;
  at: string;
  props?: Record<string, unknown>;
  memberId: string | null;
  installId: string;
}

/** What the app reports about itself is only kept to be looked at. */
export const telemetry: Area = ({ api, control }) => {
  const events: UsageEvent[] = [];
  const crashes: unknown[] = [];

  api.post('/events', (request, reply) => {
    const batch = fieldsOf(request, {
      installId: text,
      events: listOf(
        (event): event is UsageEvent =>
          text((event as UsageEvent | null)?.name) && text((event as UsageEvent).at),
      ),
    });
    if (batch.events.length > MAX_BATCH) refuse(413, 'invalid_request', { field: 'events' });
    const from = { memberId: request.member?.id ?? null, installId: batch.installId };
    events.push(...batch.events.map((event) => ({ ...event, ...from })));
    events.splice(0, Math.max(0, events.length - KEPT));
    return reply.code(204).send();
  });

  api.post('/telemetry/errors', (request, reply) => {
    fieldsOf(request, {
      kind: anything,
      name: text,
      message: text,
    });
    crashes.push(request.body);
    crashes.splice(0, Math.max(0, crashes.length - KEPT));
    return reply.code(204).send();
  });

  control.get('/events', () => events);
  control.get('/crashes', () => crashes);
  control.delete('/events', () => events.splice(0));
  control.delete('/crashes', () => crashes.splice(0));
};
