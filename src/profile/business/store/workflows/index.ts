/*
 * Connects the business actions to their workflows. Those that send a change to the backend are
 * registered with `leading`, the rest with `latest`.
 */
import { latest, leading } from '@/core/store/listeners';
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
  yield* leading(actions.createBusiness, createBusiness$);
  yield* latest(actions.cancelBusiness, cancelBusiness$);
  yield* leading(actions.joinBusiness, joinBusiness$);
  // Repeats are told apart by the group's code, so leaving one group doesn't block leaving
  // another.
  yield* leading(actions.leaveBusiness, leaveBusiness$, { about: ({ payload }) => payload.code });
  yield* leading(actions.deleteBusiness, deleteBusiness$);
  yield* latest(actions.scheduleGetBusinessRequests, scheduleGetBusinessRequests$);
  yield* latest(actions.updateBusinessRequestState, updateBusinessRequestState$);
  // Both the poll and a link may ask about the same request.
  yield* leading(actions.askAboutRequest, askAboutRequest$, {
    about: ({ payload }) => payload.request.id,
  });
}
