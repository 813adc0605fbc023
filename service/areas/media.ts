import type { FastifyInstance } from 'fastify';

import { refuse } from '../kit/refusal';
import type { Service } from '../kit/service';
import { readMedium } from '../kit/uploads';
import { PEOPLE } from '../people/people';
import { portrait } from '../people/portrait';

/** Serves what members uploaded, and the drawn portraits. */
export function media(app: FastifyInstance, service: Service): void {
  app.get<{ Params: { file: string } }>('/media/people/:file', ({ params }, reply) => {
    const person = PEOPLE.find(({ id }) => `${id}.svg` === params.file) ?? refuse(404, 'not_found');
    return reply.type('image/svg+xml').send(portrait(person.look));
  });

  app.get<{ Params: { id: string } }>('/media/:id', ({ params }, reply) => {
    const { type, bytes } = readMedium(service, params.id) ?? refuse(404, 'not_found');
    return reply
      .type(type)
      .headers({ 'cache-control': 'private, max-age=86400', 'x-content-type-options': 'nosniff' })
      .send(bytes);
  });
}
