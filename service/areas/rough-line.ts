import { dice } from '../people/drawing/brush';
import { strike, type Blow } from '../kit/faults';
import { fieldsOf, integer } from '../kit/fields';
import type { Area } from '../kit/service';
import { memberNamed } from './members';

interface RoughLine {
  seed: number;
  /** Requests so far, by method and path. */
  met: Record<string, number>;
}

const PAGE = '<!doctype html><title>Blocked</title><p>Access to this page is denied.</p>';

/** What can become of a request, and how often in a hundred. */
const FATES: [name: string, share: number, blow: Blow][] = [
  ['fine', 45, {}],
  ['slow', 25, { delayMs: 4_000 }],
  ['lost after it was done', 10, { failure: 'lost' }],
  ['lost on the way', 5, { failure: 'drop' }],
  ["a gateway's error", 5, { status: 502, body: PAGE }],
  ["a filter's page", 7, { status: 200, body: PAGE }],
  ["a filter's refusal", 3, { status: 403, body: PAGE }],
];

function fateOf({ seed, met }: RoughLine, request: string) {
  met[request] = (met[request] ?? 0) + 1;
  let throwOf100 = dice(`${seed} ${met[request]} ${request}`)() * 100;
  return FATES.find(([, share]) => (throwOf100 -= share) < 0) ?? FATES[0];
}

/** One member's requests fare as on a bad line. By a seed: the third read of a path ends the same way every time. */
export const roughLine: Area = ({ api, control }, service) => {
  const lines = new Map<string, RoughLine>();

  // Once the member is known, and before anything is done.
  api.addHook('preValidation', async (request, reply) => {
    const line = lines.get(request.member?.id ?? '');
    // What /control asks in the member's name comes by another way.
    if (!line || request.headers['user-agent'] === 'lightMyRequest') return;
    const asked = `${request.method} ${request.url.replace(/^\/v1|\?.*/g, '')}`;
    const [name, , blow] = fateOf(line, asked);
    service.print(`${asked}: ${name}`);
    return strike(blow, request, reply);
  });

  control.post<{ Params: { memberId: string } }>('/rough-line/:memberId', (request) => {
    const { id } = memberNamed(service, request.params.memberId);
    const { seed } = fieldsOf(request, { seed: integer });
    lines.set(id, { seed, met: {} });
    return { seed };
  });
  control.delete<{ Params: { memberId: string } }>('/rough-line/:memberId', ({ params }) => ({
    ended: lines.delete(params.memberId),
  }));
};
