import { latest, writing } from '@/core/store/listeners';
import { lookAgain$ } from '@/core/store/poll';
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

export function* businessSagas() {
  yield* latest(actions.getAllBusinesses, getAllBusinesses$);
  yield* latest(
    [
      actions.createBusinessSuccess,
      actions.createBusinessFail,
      actions.joinBusinessSuccess,
      actions.joinBusinessFail,
      actions.removeMembership,
      actions.leaveBusinessFail,
      actions.removeBusiness,
      actions.deleteBusinessFail,
    ],
    () => lookAgain$(getAllBusinesses$),
  );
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
