import type { FastifyInstance, FastifyRequest } from 'fastify';
import { createRiders, type Riders } from './riders/riders.ts';
import { addSampleRiders, type SamplePassword, type SampleRider } from './riders/sampleRiders.ts';
import type { Answers } from './server/answers.ts';
import { type Clock, createClock } from './server/clock.ts';
import { createOutbox, type Outbox } from './server/outbox.ts';
import { createPushService, type PushService } from './server/push.ts';
import { createRandom, type Random } from './server/random.ts';
import type { RequestRecord } from './server/record.ts';
import { createSessions, type Sessions } from './signin/sessions.ts';
import { createSettings, type Settings } from './tenants/settings.ts';
import type { Tenant } from './tenants/tenant.ts';

/** Everything that one tenant's backend knows. All of it lives in memory. */
export interface World {
  tenant: Tenant;
  /** The server's own address, for links in mails. */
  address: string;
  clock: Clock;
  /** Repeatable random numbers; each name has a stream of its own. */
  random(name: string): Random;
  settings: Settings;
  riders: Riders;
  /** Sign-in data of the riders that exist from the start. */
  sampleRiders: SampleRider[];
  sessions: Sessions;
  /** The constant that signs requests, shared with the app's build. */
  signingKey: string;
  outbox: Outbox;
  push: PushService;
  record: RequestRecord;
  answers: Answers;
  /** The result of `make(world)`, which is called at the first use only. */
  use<T>(make: (world: World) => T): T;
}

/** Adds the endpoints of one family; `app` puts the family's base address before each path. */
export type Family = (app: FastifyInstance, world: World) => void;

/** Adds one domain's controls below "/sandbox", for people and tests. */
export type Control = (app: FastifyInstance, worldOf: (request: FastifyRequest) => World) => void;

/** One domain's part of the page "/sandbox", as HTML. */
export type PageSection = (world: World) => string;

interface WorldParts {
  tenant: Tenant;
  seed: number;
  signingKey: string;
  samplePassword: SamplePassword;
  accessTokenSeconds: number;
  refreshTokenSeconds: number;
  clock?: Clock;
  record: RequestRecord;
  answers: Answers;
}

export function createWorld(parts: WorldParts): World {
  const clock = parts.clock ?? createClock();
  const made = new Map<unknown, unknown>();
  const random = (name: string) => createRandom(parts.seed, name);
  const riders = createRiders();
  const sampleRiders = addSampleRiders(riders, parts.samplePassword);
  const world: World = {
    tenant: parts.tenant,
    address: '',
    clock,
    random,
    settings: createSettings(parts.tenant),
    riders,
    sampleRiders,
    signingKey: parts.signingKey,
    sessions: createSessions({ ...parts, clock, riders }),
    outbox: createOutbox(clock),
    push: createPushService(clock),
    record: parts.record,
    answers: parts.answers,
    use<T>(make: (world: World) => T): T {
      if (!made.has(make)) made.set(make, make(world));
      return made.get(make) as T;
    },
  };
  return world;
}
