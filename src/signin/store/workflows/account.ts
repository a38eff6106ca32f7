import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { accepted, recordOf } from '@/core/client/answers';
import { watchRider } from '@/core/client/tokens';
import { NotSent } from '@/core/client/transport';
import { CAMERA_ROUTE } from '@/core/constants';
import { newUserEventApi } from '@/core/endpoints/configuration';
import {
  acceptTermsAndConditionsApi,
  editCustomerApi,
  getCustomerApi,
  getTermsAndConditionsApi,
  getTermsAndConditionsByVehicleApi,
} from '@/core/endpoints/customer';
import { NavigationService, type RouteName } from '@/core/navigation';
import type { CustomerChanges } from '@/core/records/customer';
import { store } from '@/core/store/access';
import { setError, setModalTermsAndCond } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { requestCamera } from '@/core/utils/camera';
import { holdsChanges, selectIsCustomerLoaded } from '@/core/utils/profile';
import { getRentalRequirements } from '@/map/store/actions';
import { selectKnownVehicle, selectSelectedVehicle } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import {
  type acceptTermsAndConditions,
  acceptTermsAndConditionsFail,
  acceptTermsAndConditionsSuccess,
  type checkCameraPermission,
  checkCameraPermissionFail,
  type editCustomer,
  editCustomerFail,
  editCustomerSuccess,
  type editCustomerWithoutRedirection,
  type getTermsAndConditions,
  type getTermsAndConditionsByVehicle,
  getTermsAndConditionsByVehicleFail,
  getTermsAndConditionsByVehicleSuccess,
  getTermsAndConditionsFail,
  getTermsAndConditionsSuccess,
  type newUserEvent,
  newUserEventFail,
  newUserEventSuccess,
  setStatePermission,
} from '../actions';
import { REGISTRATION_STEPS } from '../profileFields';
import { selectClosestBranchId, selectCustomer } from '../selectors';
import { leadOn$ } from './leadOn';

export function* getTermsAndConditions$({ payload }: ReturnType<typeof getTermsAndConditions>) {
  try {
    const terms = recordOf(yield* call(getTermsAndConditionsApi, payload));
    // Not every answer names the branch again, and the consent has to.
    const branchId = payload.branchId ?? undefined;
    yield* put(getTermsAndConditionsSuccess({ branchId, ...terms }));
  } catch (error) {
    yield* put(setError({ error, action: getTermsAndConditionsFail }));
  }
}

export function* getTermsAndConditionsByVehicle$({
  payload,
}: ReturnType<typeof getTermsAndConditionsByVehicle>) {
  try {
    const terms = recordOf(yield* call(getTermsAndConditionsByVehicleApi, payload));
    const vehicle = yield* select(selectKnownVehicle, payload);
    // Whoever scans one that the map does not know stands beside it.
    const branchId = vehicle?.branchId ?? (yield* select(selectClosestBranchId)) ?? undefined;
    yield* put(getTermsAndConditionsByVehicleSuccess({ branchId, ...terms }));
  } catch (error) {
    yield* put(setError({ error, action: getTermsAndConditionsByVehicleFail }));
  }
}

export function* acceptTermsAndConditions$({
  payload,
}: ReturnType<typeof acceptTermsAndConditions>) {
  const answer = yield* write$({
    send: () => acceptTermsAndConditionsApi(payload),
    expect: (response) => accepted(response) && response,
    fail: acceptTermsAndConditionsFail,
    // Its dialog has closed with the press: without another one the rider stands where they were refused.
    *onFail() {
      yield* put(setModalTermsAndCond(true));
    },
  });
  if (!answer) return;
  // Accepting may have been one of the conditions for riding.
  const [asked] = yield* select(({ map }) => map.rentalRequirements.requirements);
  const { branchId = payload.branchId, categoryId = asked?.categoryId } =
    yield* select(selectSelectedVehicle);
  if (branchId && categoryId) yield* put(getRentalRequirements(branchId, categoryId));
  yield* put(acceptTermsAndConditionsSuccess(answer.data));
}

export function* newUserEvent$({ payload }: ReturnType<typeof newUserEvent>) {
  try {
    const answer = yield* call(newUserEventApi, payload);
    yield* put(newUserEventSuccess(answer.data));
  } catch (error) {
    yield* put(setError({ error, action: newUserEventFail }));
  }
}

async function findSaved(changes: CustomerChanges) {
  const customer = recordOf(await getCustomerApi());
  return holdsChanges(customer, changes) && customer;
}

/** Custom properties go out whole: without the rest of them the edit would switch off the damage protection. */
async function completed(changes: CustomerChanges): Promise<CustomerChanges> {
  if (!changes.customProperties) return changes;
  const state = store.getState();
  const { customProperties } = selectIsCustomerLoaded(state)
    ? selectCustomer(state)
    : recordOf(await getCustomerApi());
  return { ...changes, customProperties: { ...customProperties, ...changes.customProperties } };
}

async function sendEdit(changes: CustomerChanges) {
  const isRiderThere = watchRider();
  const whole = await completed(changes);
  if (!isRiderThere()) throw new NotSent();
  return editCustomerApi(whole);
}

let lastEdit: Promise<unknown> = Promise.resolve();

/** Edits go out one after another: each is laid over the record that the one before has left. */
function* inTurn$<Result>(edit$: () => SagaGenerator<Result>): SagaGenerator<Result> {
  const before = lastEdit;
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  lastEdit = before.then(() => ended);
  try {
    yield* call(() => before);
    return yield* edit$();
  } finally {
    end();
  }
}

/** Answers whether the backend has taken the change. */
export function* editCustomerWithoutRedirection$({
  payload,
}: ReturnType<typeof editCustomerWithoutRedirection | typeof editCustomer>) {
  return yield* inTurn$(function* () {
    const customer = yield* write$({
      send: () => sendEdit(payload),
      expect: recordOf,
      // The record does not show its documents: they are simply sent again.
      settle: payload.fileIds ? undefined : () => findSaved(payload),
      fail: editCustomerFail,
    });
    if (customer) yield* put(editCustomerSuccess(customer));
    return Boolean(customer);
  });
}

/** Where a rider waits for a change. An answer that comes late takes nobody out of another screen. */
const PROFILE_SCREENS: RouteName[] = [
  ...REGISTRATION_STEPS.map(({ route }) => route),
  'DrivingLicense',
];

/** Leads the rider to what else is missing, or says that it has worked. */
export function* goOn$({ isTold = true } = {}) {
  const isLedOn = yield* leadOn$(...PROFILE_SCREENS);
  if (isTold && !isLedOn) showAlert(strings('Alert.success'), strings('Alert.editProfile'));
}

export function* editCustomer$(action: ReturnType<typeof editCustomer>) {
  if (!(yield* editCustomerWithoutRedirection$(action))) return;
  yield* goOn$({ isTold: !Object.hasOwn(action.payload, 'receiveNewsletter') });
}

/**
 * Opens a screen with a camera. After a refusal it opens as well, for there is a way without one and a
 * ride that can't end goes on costing; below it waits the page that says where to allow the camera.
 */
export function* checkCameraPermission$({ payload }: ReturnType<typeof checkCameraPermission>) {
  const { routeName = CAMERA_ROUTE, params } = payload ?? {};
  try {
    if (!(yield* call(requestCamera))) {
      NavigationService.navigate('PermissionManagement');
      const headerTitle = 'PermissionManagement.headerCamera';
      yield* put(setStatePermission({ headerTitle, type: 'camera', routeName }));
    }
    NavigationService.navigate(routeName, params);
  } catch (error) {
    yield* put(setError({ error, action: checkCameraPermissionFail }));
  }
}
