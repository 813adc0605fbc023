import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import cors from '@fastify/cors';
import multipart from '@fastify/multipart';
import files from '@fastify/static';
import fastify, { type FastifyError, type FastifyInstance } from 'fastify';
import { Server } from 'socket.io';

import { about } from './areas/about';
import { aboutReminders } from './areas/about-reminders';
import { account } from './areas/account';
import { auth } from './areas/auth';
import { calls } from './areas/calls/calls';
import { attachments } from './areas/chat/attachments';
import { chat } from './areas/chat/chat';
import { conversationSearch } from './areas/chat/search';
import { answers } from './areas/discover/answers';
import { deck } from './areas/discover/deck';
import { peopleLists } from './areas/discover/lists';
import { peopleSearch } from './areas/discover/search';
import { games } from './areas/games/games';
import { handles } from './areas/handles';
import { insights } from './areas/insights/insights';
import { leaderboard } from './areas/leaderboard/leaderboard';
import { location } from './areas/location/location';
import { media } from './areas/media';
import { nearby } from './areas/nearby/nearby';
import { noticeSamples } from './areas/notice-samples';
import { notices } from './areas/notices';
import { photos } from './areas/photos';
import { playChoices } from './areas/play/choices';
import { glanceGame } from './areas/play/glance';
import { play } from './areas/play/play';
import { saidGame } from './areas/play/said';
import { earning } from './areas/points/earning';
import { points } from './areas/points/points';
import { profile } from './areas/profile';
import { push } from './areas/push';
import { realtime } from './areas/realtime';
import { referral } from './areas/referral';
import { registration } from './areas/registration';
import { restriction } from './areas/restriction/restriction';
import { reports } from './areas/safety/reports';
import { safety } from './areas/safety/safety';
import { roughLine } from './areas/rough-line';
import { settings } from './areas/settings';
import { petPhoto } from './areas/setup/pet-photo';
import { places } from './areas/setup/places';
import { setup } from './areas/setup/setup';
import { voice } from './areas/setup/voice';
import { dataFiles } from './areas/support/data-file';
import { support } from './areas/support/support';
import { visitors } from './areas/support/visitors';
import { system } from './areas/system';
import { telemetry } from './areas/telemetry';
import { terms } from './areas/terms/terms';
import { verificationReminders } from './areas/verification/reminders';
import { verification } from './areas/verification/verification';
import { Refusal, errorBody, refuse } from './kit/refusal';
import type { Area, Service, Sockets } from './kit/service';
import { createStore } from './kit/store';
import { madeUpMap } from './map/map';
import { settlePeople } from './people/settle';
import { talk } from './people/talk';

const AREAS: Area[] = [
  auth,
  roughLine,
  system,
  realtime,
  registration,
  account,
  settings,
  referral,
  terms,
  location,
  profile,
  about,
  aboutReminders,
  photos,
  petPhoto,
  voice,
  places,
  setup,
  deck,
  answers,
  peopleSearch,
  peopleLists,
  insights,
  play,
  glanceGame,
  saidGame,
  playChoices,
  chat,
  attachments,
  conversationSearch,
  talk,
  calls,
  games,
  verificationReminders,
  notices,
  noticeSamples,
  push,
  safety,
  reports,
  restriction,
  visitors,
  dataFiles,
  earning,
  points,
  leaderboard,
  telemetry,
];

const LOCAL_PAGE = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

const APP_HEADERS = [
  'Authorization',
  'Content-Type',
  'Accept-Language',
  'x-app-version',
  'x-platform',
  'x-store',
  'x-device-id',
  'X-Quorel-Presence',
  'Idempotency-Key',
];

export interface ServiceOptions {
  /** 0 takes a free one. */
  port: number;
  /** Keeps everything between starts. */
  dataFile?: string;
  /** A web build of the app to serve beside the API. */
  webDir?: string;
  quiet?: boolean;
  /** Selfies are approved and tickets answered after this time; without it they wait for /control. */
  staffAfterMs?: number;
  /** Offers the live map, which costs a journey seconds; without it they ask through /control. */
  liveMap?: boolean;
}

export async function startService(options: ServiceOptions) {
  const { port, dataFile, webDir, quiet, staffAfterMs, liveMap = false } = options;
  const app = fastify({ forceCloseConnections: true });
  const store = createStore(dataFile);
  const timers = new Set<NodeJS.Timeout>();
  const clock = { shift: 0 };
  const sockets: Sockets = new Server(app.server, {
    path: '/ws',
    transports: ['websocket'],
    // A web page may connect to any address; only those of this machine are let in. A phone names no page.
    allowRequest: ({ headers: { origin } }, answer) => answer(null, !origin || LOCAL_PAGE.test(origin)),
  });

  const service: Service = {
    get origin() {
      return `http://127.0.0.1:${(app.server.address() as AddressInfo).port}`;
    },
    sockets,
    now: () => Date.now() + clock.shift,
    table: store.table,
    later(ms, action) {
      const timer = setTimeout(() => {
        timers.delete(timer);
        action();
        store.saveSoon();
      }, ms);
      timers.add(timer);
    },
    print: (line) => {
      if (!quiet) console.log(line);
    },
  };
  settlePeople(service);

  await app.register(cors, {
    origin: LOCAL_PAGE,
    allowedHeaders: APP_HEADERS,
    exposedHeaders: ['date'],
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
    maxAge: 600,
  });
  await app.register(multipart);
  answerErrors(app, service);
  app.addHook('onResponse', async ({ method }) => {
    if (method !== 'GET') store.saveSoon();
  });

  let control!: FastifyInstance;
  await app.register(
    async (routes) => {
      control = routes;
      guardControl(routes);
      routes.setNotFoundHandler(() => refuse(404, 'not_found'));
    },
    { prefix: '/control' },
  );
  await app.register(
    async (api) => {
      // The app goes by it, so that its day turns with the service's when a clock is moved through /control.
      api.addHook('onRequest', async (_request, reply) => {
        reply.header('date', new Date(service.now()).toUTCString());
      });
      for (const area of [
        handles(clock),
        ...AREAS,
        verification(staffAfterMs),
        support(staffAfterMs),
        nearby(liveMap),
      ])
        area({ api, control }, service);
      api.setNotFoundHandler(() => refuse(404, 'not_found'));
    },
    { prefix: '/v1' },
  );
  media(app, service);
  madeUpMap(app);
  if (webDir) await serveApp(app, webDir);

  await app.listen({ port, host: '127.0.0.1' });

  return {
    url: service.origin,
    port: (app.server.address() as AddressInfo).port,
    stop: async () => {
      sockets.disconnectSockets(true);
      for (const timer of timers) clearTimeout(timer);
      await app.close();
      store.save();
    },
  };
}

function answerErrors(app: FastifyInstance, service: Service): void {
  app.setErrorHandler((error: FastifyError | Refusal, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(errorBody(error));
    const status = error.statusCode ?? 500;
    if (status >= 500) service.print(`${request.method} ${request.url} failed: ${error.stack}`);
    const code = status >= 500 ? 'internal' : 'invalid_request';
    return reply.code(status).send(errorBody({ code, message: error.message, extra: {} }));
  });
}

/** Only this machine, and no page from elsewhere that happens to be open on it. */
function guardControl(routes: FastifyInstance): void {
  routes.addHook('onRequest', async ({ ip, headers: { host, origin } }) => {
    // A page may have its own name point here; it then sends no origin, but its name as the host.
    const local = LOCAL_PAGE.test(`http://${host}`) && (!origin || LOCAL_PAGE.test(origin));
    if (!local || !['127.0.0.1', '::1'].includes(ip)) refuse(403, 'forbidden');
  });
}

async function serveApp(app: FastifyInstance, webDir: string): Promise<void> {
  if (webDir.startsWith('http:')) return serveFromBundler(app, webDir);
  await app.register(files, { root: resolve(webDir), wildcard: false });
  // Paths of screens are the app's own; a missing file is just missing.
  app.setNotFoundHandler((request, reply) =>
    request.headers.accept?.includes('text/html') ? reply.sendFile('index.html') : refuse(404, 'not_found'),
  );
}

/** Screens under work come from a running bundler, whose script is always the newest. */
function serveFromBundler(app: FastifyInstance, address: string): void {
  app.setNotFoundHandler(async ({ url, headers }, reply) => {
    const answer = await fetch(address + url, { headers: { accept: headers.accept ?? '*/*' } });
    const type = answer.headers.get('content-type') ?? 'application/octet-stream';
    return reply
      .code(answer.status)
      .type(type)
      .send(Buffer.from(await answer.arrayBuffer()));
  });
}
