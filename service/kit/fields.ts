import type { FastifyRequest } from 'fastify';

import { refuse } from './refusal';

export type Is<T> = (value: unknown) => value is T;

export const text: Is<string> = (value) => typeof value === 'string';
export const flag: Is<boolean> = (value) => typeof value === 'boolean';
export const number: Is<number> = (value): value is number => Number.isFinite(value);
export const integer: Is<number> = (value): value is number => Number.isInteger(value);
export const anything: Is<unknown> = (value): value is unknown => true;

export const oneOf =
  <const T>(values: readonly T[]): Is<T> =>
  (value): value is T =>
    values.includes(value as T);

export const listOf =
  <T>(is: Is<T>): Is<T[]> =>
  (value): value is T[] =>
    Array.isArray(value) && value.every(is);

export const optional =
  <T>(is: Is<T>): Is<T | undefined> =>
  (value): value is T | undefined =>
    value === undefined || is(value);

export const orNull =
  <T>(is: Is<T>): Is<T | null> =>
  (value): value is T | null =>
    value === null || is(value);

export type Shape<T> = { [K in keyof T]-?: Is<T[K]> };

/** The declared fields of a JSON body, and no others; one that doesn't fit refuses the request. */
export function fieldsOf<T extends object>(request: Pick<FastifyRequest, 'body'>, shape: Shape<T>): T {
  const body = (request.body ?? {}) as Record<string, unknown>;
  const fields: Record<string, unknown> = {};
  for (const key of Object.keys(shape) as (keyof T & string)[]) {
    const value = body[key];
    if (!shape[key](value)) refuse(400, 'invalid_request', { field: key });
    if (value !== undefined) fields[key] = value;
  }
  return fields as T;
}
