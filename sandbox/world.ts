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
  /** Where riders reach the server. Links in mails begin with it, whatever a request calls it. */
  address: string;
  clock: Clock;
  /** Repeatable chance; each user takes a stream of its own by name. */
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
  /** What `make` builds for this world, built at the first use and kept. */
  use<T>(make: (world: World) => T): T;
}

/** Adds the endpoints of one family; `app` puts the family's base address before each path. */
export type Family = (app: FastifyInstance, world: World) => void;

/** Adds what people and tests may ask of one domain below "/sandbox". */
export type Control = (app: FastifyInstance, worldOf: (request: FastifyRequest) => World) => void;

/** What the sandbox's own page says about one domain, as HTML. */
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
