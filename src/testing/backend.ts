import type { Store } from '@reduxjs/toolkit';
import { sandboxValues } from '@/platform/buildValues/sandboxValues';
import { type Sandbox, type SandboxOptions, startSandbox } from '../../sandbox/start';

const signingKey = 'TestsSignTheirRequestsWithThisOwnKey0000';

export interface BackendOptions extends Partial<SandboxOptions> {
  /** Whether the build has a key for the analytics service. */
  analytics?: boolean;
}

/**
 * Starts a backend of the test's own and points the app's modules at it. Load them afterwards, with
 * `require`; close the backend in `afterAll`, or the test run never ends. With
 * `{ tenant: 'harbour' }` the app starts in that tenant, and `sandbox.world` is its backend.
 */
export async function startBackend({
  analytics = false,
  ...options
}: BackendOptions = {}): Promise<Sandbox> {
  const sandbox = await startSandbox({ signingKey, ...options });
  jest.doMock('@/platform/buildValues', () => ({
    buildValues: {
      ...sandboxValues(sandbox.url, signingKey),
      TENANT: sandbox.world.tenant.uuid,
      ...(!analytics && { ANALYTICS_KEY: '' }),
    },
  }));
  return sandbox;
}

/** Resolves once the store's state is as the test expects it. */
export function untilState<State>(
  store: Store<State>,
  holds: (state: State) => boolean,
): Promise<void> {
  return new Promise((resolve) => {
    const check = () => {
      if (!holds(store.getState())) return;
      unsubscribe();
      resolve();
    };
    const unsubscribe = store.subscribe(check);
    check();
  });
}
