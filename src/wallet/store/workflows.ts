import { call, put, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { getPackagesApi } from '@/core/endpoints/wallet';
import { setError } from '@/core/store/actions';
import { selectClosestBranchId } from '@/signin/store/selectors';
import { type getPackages, getPackagesFail, getPackagesSuccess } from './actions';
import { selectPackages } from './selectors';

/**
 * The credit packages of the rider's closest branch, fetched only while none are held. Answers with
 * them, so that another workflow can go on with the list at once.
 */
export function* getPackages$(action?: ReturnType<typeof getPackages>) {
  const held = yield* select(selectPackages);
  try {
    let packages = held;
    if (held.length === 0 || action?.payload?.forceReload) {
      const packagesBranchId = yield* select(selectClosestBranchId);
      if (!packagesBranchId) return held;
      packages = listOf(yield* call(getPackagesApi, { packagesBranchId }));
    }
    yield* put(getPackagesSuccess(packages));
    return packages;
  } catch (error) {
    yield* put(setError({ error, action: getPackagesFail }));
    return held;
  }
}
