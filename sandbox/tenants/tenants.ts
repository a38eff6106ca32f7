import { harbour } from './samples/harbour.ts';
import { meadow } from './samples/meadow.ts';
import { nightline } from './samples/nightline.ts';
import { plain } from './samples/plain.ts';
import { summit } from './samples/summit.ts';
import { velmora } from './samples/velmora.ts';
import type { Tenant } from './tenant.ts';

/** The first one is the tenant of the build. */
export const tenants: readonly Tenant[] = [velmora, harbour, nightline, meadow, summit, plain];
