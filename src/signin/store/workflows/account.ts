import { call, delay, put, race, select } from 'typed-redux-saga';
import { accepted, recordOf } from '@/core/client/answers';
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
import type { Customer, CustomerChanges } from '@/core/records/customer';
import { setError, setModalTermsAndCond } from '@/core/store/actions';
import { readFirst$, write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { requestCamera } from '@/core/utils/camera';
import { holdsChanges } from '@/core/utils/profile';
import { SECOND } from '@/core/utils/time';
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
import { selectClosestBranchId } from '../selectors';
import { holdProperties, withNewestProperties } from './newestProperties';
import { redirection$ } from './redirection';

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
  const { branchId, categoryId } = yield* select(selectSelectedVehicle);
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
 * Custom properties go out whole. Those held may be none or old, and would then switch off the damage protection that
 * the rider has taken on another phone.
 */
function* completed$(changes: CustomerChanges) {
  const { customProperties } = changes;
  if (!customProperties) return changes;
  const customer = yield* readFirst$({ send: getCustomerApi, expect: recordOf }, editCustomerFail);
  return (
    customer && {
      ...changes,
      customProperties: { ...withNewestProperties(customer).customProperties, ...customProperties },
    }
  );
}

/** Ends with all edits that have been begun. */
let saved = Promise.resolve(true);
/** Of the damage protection, while it is being changed: whether that has worked. */
let protectionSaved = saved;

/** Of two requests: the record is read before it is changed. */
const LONGEST_EDIT = 40 * SECOND;

/** Answers with nothing when it takes too long. */
function* untilSaved$(edit: Promise<boolean>) {
  const { isSaved } = yield* race({ isSaved: call(() => edit), isLate: delay(LONGEST_EDIT) });
  return isSaved;
}

export const untilProtectionSaved$ = () => untilSaved$(protectionSaved);

/**
 * Answers whether the backend has taken the change. One edit goes out after another: each answer is the whole record,
 * and an older one would undo in the app what a newer one has changed.
 */
export function* editCustomerWithoutRedirection$({
  payload,
}: ReturnType<typeof editCustomerWithoutRedirection | typeof editCustomer>) {
  const earlier = saved;
  let resolve = (_isSaved: boolean) => {};
  const ended = new Promise<boolean>((resolveEnded) => {
    resolve = resolveEnded;
  });
  saved = earlier.then(() => ended);
  if (payload.customProperties?.insurance !== undefined) protectionSaved = ended;
  const end = (isSaved: boolean) => {
    resolve(isSaved);
    // Who waits for it hears how it has ended. Whoever rides later goes by the record.
    if (ended === protectionSaved) protectionSaved = Promise.resolve(true);
  };
  let customer: Customer | undefined;
  try {
    yield* untilSaved$(earlier);
    const changes = yield* completed$(payload);
    if (!changes) return false;
    customer = yield* write$({
      send: () => editCustomerApi(changes),
      expect: recordOf,
      // The record does not show its documents: they are simply sent again.
      settle: payload.fileIds ? undefined : () => findSaved(payload),
      fail: editCustomerFail,
      // It may be looked for still, and nobody waits for that.
      onFail: ({ kind }) => kind === 'unknown' && end(false),
    });
    if (!customer) return false;
    if (payload.customProperties) holdProperties(customer);
    yield* put(editCustomerSuccess(customer));
    return true;
  } finally {
    end(Boolean(customer));
  }
}

/** Where a rider waits for a change. An answer that comes late takes nobody out of another screen. */
const WAITING_SCREENS: RouteName[] = [
  ...REGISTRATION_STEPS.map(({ route }) => route),
  'DrivingLicense',
];

/** Leads the rider to what else is missing, or says that it has worked. */
export function* goOn$({ isTold = true } = {}) {
  const isLedOn = yield* redirection$({ onlyFrom: WAITING_SCREENS, isRecordNew: true });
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
