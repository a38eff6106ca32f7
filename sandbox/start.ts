import formbody from '@fastify/formbody';
import multipart from '@fastify/multipart';
import fastify from 'fastify';
import { authFamilies, coreFamilies, openFamilies, stationFamilies } from './families.ts';
import { makeSamplePassword } from './riders/sampleRiders.ts';
import { createAnswers } from './server/answers.ts';
import { type Clock, createClock } from './server/clock.ts';
import { addControl } from './server/control.ts';
import { sendFile } from './server/folder.ts';
import { createRecord } from './server/record.ts';
import {
  acceptEmptyBodies,
  allowOtherOrigins,
  answerErrors,
  answerNothingHere,
  dateAnswers,
  originOf,
  serve,
} from './server/server.ts';
import { tenants } from './tenants/tenants.ts';
import { createWorld, type Family, type World } from './world.ts';

export interface SandboxOptions {
  /** 0, the default, takes any free port. */
  port?: number;
  host?: string;
  /** The constant that signs requests, shared with the app's build. */
  signingKey: string;
  /** The app's browser build, served at the same address. */
  appFolder?: string;
  /** Pictures for the map, served below "/public/". */
  publicFolder?: string;
  /** The slug of the tenant that `world` and the controls below "/sandbox" stand for; else the build's. */
  tenant?: string;
  seed?: number;
  accessTokenSeconds?: number;
  refreshTokenSeconds?: number;
}

export interface Sandbox {
  url: string;
  /** The tenant of the options, else that of the build. */
  world: World;
  /** All tenants by their slug. */
  worlds: Record<string, World>;
  clock: Clock;
  close(): Promise<void>;
}

export async function startSandbox(options: SandboxOptions): Promise<Sandbox> {
  const clock = createClock();
  const record = createRecord();
  const answers = createAnswers();
  const samplePassword = makeSamplePassword();
  const worlds = tenants.map((tenant) =>
    createWorld({
      tenant,
      seed: options.seed ?? 1,
      signingKey: options.signingKey,
      samplePassword,
      accessTokenSeconds: options.accessTokenSeconds ?? 15 * 60,
      refreshTokenSeconds: options.refreshTokenSeconds ?? 30 * 24 * 3600,
      clock,
      record,
      answers,
    }),
  );
  const world = worlds.find(({ tenant }) => !options.tenant || tenant.slug === options.tenant);
  if (!world) throw new Error(`There is no tenant "${options.tenant}"`);
  const slugged = Object.fromEntries(worlds.map((each) => [each.tenant.slug, each]));

  const app = fastify({
    forceCloseConnections: true,
    bodyLimit: 20 * 1024 * 1024,
    routerOptions: { ignoreTrailingSlash: true, maxParamLength: 1000 },
  });
  allowOtherOrigins(app);
  dateAnswers(app, clock);
  answerErrors(app);
  acceptEmptyBodies(app);
  app.register(formbody);
  app.register(multipart, { limits: { files: 1, fileSize: 15 * 1024 * 1024 } });

  const directory: Family = (scope) => {
    scope.get<{ Querystring: { uuid?: string; code?: string } }>('/api/tenant', async (request) => {
      const { uuid, code } = request.query;
      const tenant = tenants.find((each) => each.uuid === uuid || each.code === code);
      if (!tenant) return {};
      const origin = originOf(request);
      return {
        uuid: tenant.uuid,
        name: tenant.name,
        authUrl: `${origin}/auth`,
        coreUrl: `${origin}/core/${tenant.slug}`,
      };
    });
  };
  const alive: Family = (scope) => {
    scope.get('/', async () => ({ status: 'up' }));
  };

  serve(app, world, 'directory', '', [directory]);
  serve(app, world, 'auth', '/auth', [alive]);
  serve(app, world, 'open', '', openFamilies);
  for (const each of worlds) {
    const core = `/core/${each.tenant.slug}`;
    serve(app, each, 'core', core, [alive]);
    serve(app, each, 'core', `${core}/front`, coreFamilies);
    serve(app, each, 'stations', `${core}/smart-stations`, stationFamilies);
    serve(app, each, 'auth', `/auth/api/${each.tenant.uuid}`, authFamilies);
  }

  addControl(app, slugged, world);

  const { appFolder, publicFolder = 'sandbox/assets' } = options;
  app.setNotFoundHandler((request, reply) => {
    const path = request.url.split('?')[0] ?? '';
    const isPublic = path.startsWith('/public/');
    if (request.method !== 'GET') return answerNothingHere(request);
    if (isPublic && sendFile(reply, publicFolder, path.slice('/public'.length))) return;
    if (appFolder && sendFile(reply, appFolder, path)) return;
    // Any other address is a link into the app, which opens the right screen itself.
    const isLink = !isPublic && !/\.[^/]*$/.test(path);
    if (appFolder && isLink && sendFile(reply, appFolder, '/index.html')) return;
    return answerNothingHere(request);
  });

  const port = options.port ?? 0;
  // "localhost" stands for two addresses. A port that is free at one may be another sandbox's at
  // the other.
  const host = options.host ?? (port === 0 ? '127.0.0.1' : 'localhost');
  await app.listen({ port, host });
  const address = app.server.address();
  const taken = typeof address === 'object' && address ? address.port : port;
  const url = `http://${port === 0 ? host : 'localhost'}:${taken}`;
  for (const each of worlds) each.address = url;
  return {
    url,
    world,
    worlds: slugged,
    clock,
    close: () => app.close(),
  };
}
