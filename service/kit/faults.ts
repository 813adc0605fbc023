import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import { errorBody } from './refusal';

/** What goes wrong with the next requests to a path. */
export interface Fault {
  /** As "/chat/threads"; a "*" stands for anything. */
  path: string;
  method?: string;
  /** Text that the request's query must hold. */
  query?: string;
  /** How many requests it still meets; 1 when left out. */
  times: number;
  /** Waits before anything else happens. */
  delayMs?: number;
  /** Answers this instead of the true answer: a status with an error code or with any body. */
  status?: number;
  code?: string;
  retryAfterSec?: number;
  body?: unknown;
  /**
   * stall: no answer ever; drop: the connection breaks before the request is carried out;
   * lost: it breaks after; truncated: half of the true answer; halted: half of it, then silence;
   * empty: the true status without a body.
   */
  failure?: (typeof FAILURES)[number];
}

export const FAILURES = ['stall', 'drop', 'lost', 'truncated', 'halted', 'empty'] as const;

declare module 'fastify' {
  interface FastifyRequest {
    fault: Blow | null;
  }
}

function meets(fault: Fault, request: FastifyRequest): boolean {
  const [path, query = ''] = request.url.replace(/^\/v1/, '').split('?');
  const pattern = fault.path
    .split('*')
    .map((part) => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
    .join('.*');
  return (
    fault.times > 0 &&
    (!fault.method || fault.method === request.method) &&
    new RegExp(`^${pattern}$`).test(path) &&
    decodeURIComponent(query).includes(fault.query ?? '')
  );
}

export type Blow = Omit<Fault, 'path' | 'times'>;

/** Lets one request meet a fault; what it does to the answer follows when that is sent. */
export async function strike(fault: Blow, request: FastifyRequest, reply: FastifyReply) {
  request.fault = fault;
  if (fault.delayMs) await wait(fault.delayMs, undefined, { ref: false });
  if (fault.failure === 'stall') {
    reply.hijack();
  } else if (fault.failure === 'drop') {
    reply.hijack();
    request.raw.socket.destroy();
  } else if (fault.status) {
    const { code, retryAfterSec } = fault;
    const body = code ? errorBody({ code, message: code, extra: { retryAfterSec } }) : fault.body;
    await reply.code(fault.status).send(body);
  }
  return reply.sent ? reply : undefined;
}

function after({ failure }: Blow, request: FastifyRequest, reply: FastifyReply, payload: unknown): unknown {
  const half = typeof payload === 'string' ? payload.slice(0, payload.length / 2) : '';
  switch (failure) {
    case 'lost':
      request.raw.socket.destroy();
      return payload;
    case 'truncated':
      return half;
    case 'halted': {
      const stream = new Readable({ read() {} });
      stream.push(half || ' ');
      return stream;
    }
    case 'empty':
      reply.removeHeader('content-type');
      return '';
    default:
      return payload;
  }
}

/** Lets the faults of the list come true in every request of `api`. */
export function applyFaults(api: FastifyInstance, faults: Fault[]): void {
  api.decorateRequest('fault', null);
  api.addHook('onRequest', async (request, reply) => {
    const fault = faults.find((each) => meets(each, request));
    if (!fault) return;
    fault.times -= 1;
    return strike(fault, request, reply);
  });
  api.addHook('onSend', async (request, reply, payload) =>
    request.fault ? after(request.fault, request, reply, payload) : payload,
  );
}
