import { delay, put } from 'typed-redux-saga';
import { LIST_LAG } from '@/core/client/reads';
import { latest, writing } from '@/core/store/listeners';
import * as actions from '../actions';
import {
  cancelBusiness$,
  createBusiness$,
  deleteBusiness$,
  joinBusiness$,
  leaveBusiness$,
} from './groups';
import { getAllBusinesses$ } from './lists';
import {
  askAboutRequest$,
  scheduleGetBusinessRequests$,
  updateBusinessRequestState$,
} from './requests';

/** Whatever has asked for the lists meanwhile may have got them from before the change. */
function* reloadLater$() {
  yield* delay(LIST_LAG);
  yield* put(actions.getAllBusinesses());
}

export function* businessSagas() {
  yield* latest(actions.getAllBusinesses, getAllBusinesses$);
  for (const changed of [
    actions.createBusinessSuccess,
    actions.joinBusinessSuccess,
    actions.removeMembership,
    actions.removeBusiness,
  ]) {
    yield* latest(changed, reloadLater$);
  }
  yield* writing(actions.createBusiness, createBusiness$);
  yield* latest(actions.cancelBusiness, cancelBusiness$);
  yield* writing(actions.joinBusiness, joinBusiness$);
  yield* writing(actions.leaveBusiness, leaveBusiness$, { about: ({ payload }) => payload.code });
  yield* writing(actions.deleteBusiness, deleteBusiness$);
  yield* latest(actions.scheduleGetBusinessRequests, scheduleGetBusinessRequests$);
  yield* latest(actions.updateBusinessRequestState, updateBusinessRequestState$);
  // One question for each request at a time, whether the poll or a link has raised it.
  yield* writing(actions.askAboutRequest, askAboutRequest$, {
    about: ({ payload }) => payload.request.id,
  });
}
