/*
 * Loads, creates, changes and deletes the rider's radar. The writes follow one course: write$ gets
 * the request, a settle function that reads the radars afresh, and a fail action; without a result
 * the workflow ends, otherwise it dispatches the success, reloads the list and closes what was
 * open. The reload is an action that mapSagas answers with getActiveRadar$, so a write does not
 * wait for the list.
 */
import { call, put, select } from 'typed-redux-saga';
import { accepted, listOf, recordOf } from '@/core/client/answers';
import {
  deleteRadarApi,
  getActiveRadarApi,
  patchRadarDataApi,
  postRadarDataApi,
} from '@/core/endpoints/map';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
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
    // Without a rider there is no radar, and the request would be refused.
    const answer = (yield* select(isAuthorized)) ? listOf(yield* call(getActiveRadarApi)) : [];
    yield* put(getActiveRadarSuccess(answer));
  } catch (error) {
    yield* put(setError({ error, action: getActiveRadarFail }));
  }
}

/**
 * Asks the backend and not the store, whose list may date from before the write.
 */
const fetchRadars = async () => listOf(await getActiveRadarApi());

function* reload$() {
  yield* put(getActiveRadar());
}

export function* postRadarData$({ payload }: ReturnType<typeof postRadarData>) {
  const radar = yield* write$({
    send: () => postRadarDataApi(payload),
    expect: recordOf,
    // The first radar in the list stands for the new one; an empty list gives undefined.
    settle: async () => (await fetchRadars())[0],
    fail: postRadarDataFail,
    onFail: reload$,
  });
  // Ends before the modal is closed, so it is not closed after a failure.
  if (!radar) return;
  yield* put(postRadarDataSuccess(radar));
  yield* reload$();
  // Shows the new radar at once, while the list is still loading.
  yield* put(getActiveRadarSuccess([radar]));
  yield* put(openRadarModal(false));
}

function* closeRadarModals() {
  yield* put(openRadarStatusModal(false));
  yield* put(openRadarModal(false));
}

export function* patchRadarData$({ payload }: ReturnType<typeof patchRadarData>) {
  const radar = yield* write$({
    send: () => patchRadarDataApi(payload),
    expect: recordOf,
    // The id alone would also match the radar as it was before the change, so radius and start are
    // compared, too. The start is compared as a moment: 10:00Z and 12:00+02:00 on the same day are
    // equal, though their texts differ.
    settle: async () =>
      (await fetchRadars()).find(
        ({ id, radius, startTime }) =>
          id === payload.id &&
          radius === payload.radius &&
          Date.parse(startTime) === Date.parse(payload.startTime),
      ),
    fail: patchRadarDataFail,
    onFail: reload$,
  });
  if (!radar) return;
  yield* put(patchRadarDataSuccess(radar));
  yield* reload$();
  yield* closeRadarModals();
}

export function* deleteRadar$({ payload }: ReturnType<typeof deleteRadar>) {
  const isGone = yield* write$({
    send: () => deleteRadarApi(payload),
    expect: accepted,
    // True once the id is missing from the list, whoever removed it.
    settle: async () => !(await fetchRadars()).some(({ id }) => id === payload.id),
    fail: deleteRadarFail,
    onFail: reload$,
    tell: payload.isByItself ? false : undefined,
  });
  if (!isGone) return;
  yield* put(deleteRadarSuccess({}));
  yield* reload$();
  yield* closeRadarModals();
}

/** A rider who holds a vehicle needs no radar. */
export function* deleteActiveRadar$() {
  const [radar] = yield* select(selectActiveRadar);
  if (radar) yield* put(deleteRadar({ id: radar.id, isByItself: true }));
}
