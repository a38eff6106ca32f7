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
import { setError } from '@/core/store/actions';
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
    const branchId = payload.branchId ?? undefined;
    const terms = recordOf(yield* call(getTermsAndConditionsApi, { branchId }));
    // Consent needs the branch, which not every answer names.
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
    // A scanned vehicle that the map doesn't know is beside the rider.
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
  });
  if (!answer) return;
  // Consent may have been a requirement of the selected vehicle.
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

/**
 * The backend replaces custom properties as a whole: without the others the edit would switch off the damage
 * protection.
 */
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

/** Edits are sent one after another, so that each builds on the record that the last one has changed. */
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
      // The record doesn't show documents, but they can be sent again.
      settle: payload.fileIds ? undefined : () => findSaved(payload),
      fail: editCustomerFail,
    });
    if (customer) yield* put(editCustomerSuccess(customer));
    return Boolean(customer);
  });
}

/** The screens on which a rider waits for an edit. Its answer takes them away from no other screen. */
const PROFILE_SCREENS: RouteName[] = [
  ...REGISTRATION_STEPS.map(({ route }) => route),
  'DrivingLicense',
];

/** Leads the rider to the next missing field, or tells of the success. */
export function* goOn$({ isTold = true } = {}) {
  const isLedOn = yield* leadOn$(...PROFILE_SCREENS);
  if (isTold && !isLedOn) showAlert(strings('Alert.success'), strings('Alert.editProfile'));
}

export function* editCustomer$(action: ReturnType<typeof editCustomer>) {
  if (!(yield* editCustomerWithoutRedirection$(action))) return;
  yield* goOn$({ isTold: !Object.hasOwn(action.payload, 'receiveNewsletter') });
}

/**
 * Opens a screen with a camera, even if the rider refuses the permission: the screen also takes existing pictures, and
 * a ride that needs a photo to end would go on costing. The page that explains the permission is opened below it.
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
