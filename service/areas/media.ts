import type { FastifyInstance, FastifyReply } from 'fastify';

import { refuse } from '../kit/refusal';
import type { Service } from '../kit/service';
import { readMedium } from '../kit/uploads';
import { pictureAt } from '../people/albums';
import { develop } from '../people/darkroom';
import { hum } from '../people/humming';
import { personOf } from '../people/people';

/** Serves what members uploaded, and the town's pictures and voices. */
export function media(app: FastifyInstance, service: Service): void {
  app.get<{ Params: { id: string } }>('/media/people/:id/voice.wav', ({ params }, reply) =>
    send(reply, 'audio/wav', hum(personOf(params) ?? refuse(404, 'not_found'))),
  );

  app.get<{ Params: { id: string; name: string } }>(
    '/media/people/:id/:name.webp',
    async ({ params }, reply) =>
      send(reply, 'image/webp', await develop(pictureAt(params.id, params.name) ?? refuse(404, 'not_found'))),
  );

  app.get<{ Params: { id: string } }>('/media/:id', ({ params }, reply) => {
    const { type, bytes } = readMedium(service, params.id) ?? refuse(404, 'not_found');
    return send(reply, type, bytes);
  });
}

/** A player can only seek in a file that is given out in parts. */
function send(reply: FastifyReply, type: string, bytes: Buffer): FastifyReply {
  reply.type(type).headers({
    'accept-ranges': 'bytes',
    'cache-control': 'private, max-age=86400',
    'x-content-type-options': 'nosniff',
  });
  const range = /^bytes=(\d+)-(\d*)$/.exec(reply.request.headers.range ?? '');
  const first = Number(range?.[1]);
  const last = Math.min(Number(range?.[2] || Infinity), bytes.length - 1);
  if (!range || first > last) return reply.send(bytes);
  return reply
    .code(206)
    .header('content-range', `bytes ${first}-${last}/${bytes.length}`)
    .send(bytes.subarray(first, last + 1));
}
