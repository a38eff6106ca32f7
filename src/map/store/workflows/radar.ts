import { call, put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import {
  deleteRadarApi,
  getActiveRadarApi,
  patchRadarDataApi,
  postRadarDataApi,
} from '@/core/endpoints/map';
import { setError } from '@/core/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import {
  deleteRadar,
  deleteRadarFail,
  deleteRadarSuccess,
  getActiveRadar,
  getActiveRadarFail,
  getActiveRadarSuccess,
  openRadarModal,
  openRadarStatusModal,
  type patchRadarData,
  patchRadarDataFail,
  patchRadarDataSuccess,
  type postRadarData,
  postRadarDataFail,
  postRadarDataSuccess,
} from '../actions';
import { selectActiveRadar } from '../selectors';

export function* getActiveRadar$() {
  try {
    // Whoever is signed out has none, and would only be refused.
    const answer = (yield* select(isAuthorized)) ? listOf(yield* call(getActiveRadarApi)) : [];
    yield* put(getActiveRadarSuccess(answer));
  } catch (error) {
    yield* put(setError({ error, action: getActiveRadarFail }));
  }
}

export function* postRadarData$({ payload }: ReturnType<typeof postRadarData>) {
  try {
    const radar = recordOf(yield* call(postRadarDataApi, payload));
    yield* put(postRadarDataSuccess(radar));
    yield* put(getActiveRadar());
    // Shown at once; the fresh list takes its place.
    yield* put(getActiveRadarSuccess([radar]));
    yield* put(openRadarModal(false));
  } catch (error) {
    yield* put(setError({ error, action: postRadarDataFail }));
  }
}

function* closeRadarModals() {
  yield* put(getActiveRadar());
  yield* put(openRadarStatusModal(false));
  yield* put(openRadarModal(false));
}

export function* patchRadarData$({ payload }: ReturnType<typeof patchRadarData>) {
  try {
    yield* put(patchRadarDataSuccess(recordOf(yield* call(patchRadarDataApi, payload))));
    yield* closeRadarModals();
  } catch (error) {
    yield* put(setError({ error, action: patchRadarDataFail }));
  }
}

export function* deleteRadar$({ payload }: ReturnType<typeof deleteRadar>) {
  try {
    const { data } = yield* call(deleteRadarApi, payload);
    yield* put(deleteRadarSuccess(data));
    yield* closeRadarModals();
  } catch (error) {
    yield* put(setError({ error, action: deleteRadarFail }));
  }
}

/** A rider who holds a vehicle waits for none. */
export function* deleteActiveRadar$() {
  const [radar] = yield* select(selectActiveRadar);
  if (radar) yield* put(deleteRadar({ id: radar.id }));
}
