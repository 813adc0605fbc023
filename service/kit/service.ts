import type { FastifyInstance } from 'fastify';
import type { Server, Socket } from 'socket.io';

import type { ClientEvents, ServerEvents } from '@/core/wire/realtime';

type Listeners<Events> = { [E in keyof Events]: (payload: Events[E]) => void };

/** Absent for a connection without a valid token, which is closed at once. */
export interface SocketOwner {
  memberId?: string;
}

export type Sockets = Server<Listeners<ClientEvents>, Listeners<ServerEvents>, object, SocketOwner>;
export type MemberSocket = Socket<Listeners<ClientEvents>, Listeners<ServerEvents>, object, SocketOwner>;

/** What every area works with. */
export interface Service {
  /** Where pictures and the API are reached, without a path. */
  readonly origin: string;
  readonly sockets: Sockets;
  /** The service's own clock, in milliseconds, which /control can move. */
  now(): number;
  /** Plain data by id, kept in the data file under its name. */
  table<T>(name: string): Record<string, T>;
  /** Runs once, unless the service stops before. */
  later(ms: number, action: () => void): void;
  /** A line for whoever sits at the terminal. */
  print(line: string): void;
}

/**
 * One subject of the service: its requests, its rules and its data, in a module of its own.
 * `api` answers under /v1, `control` under /control.
 */
export type Area = (routes: { api: FastifyInstance; control: FastifyInstance }, service: Service) => void;
