import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { useSelector, useStore } from '@/core/store/hooks';
import { tellFailure } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { withPlainDigits } from '@/core/utils/text';
import { delay } from '@/core/utils/values';
import { getActivebookingVehicle } from '@/map/store/actions';
import {
  selectActiveBooking,
  selectIsCreating,
  selectIsDueBookingAwaited,
  selectIsDueBookingKnown,
  selectIsOperating,
  selectIsVehicleComing,
  selectNewestRideId,
} from '@/map/store/selectors';
import { hasAlert, showAlert } from '@/platform/alert';
import { selectTutorialsList } from '@/signin/store/selectors';
import { handOn, type PickUpStepChain } from '@/stations/pickUp/chain';
import { showPickUp } from '@/stations/pickUp/showPickUp';
import { selectBookingOf, selectDueBooking, selectHoldsRental } from '@/stations/store/selectors';
import type { RentalTutorialData } from '@/tutorials/selection';
import { findRentalTutorial, navigateToCustomTutorial } from '@/tutorials/selection';
import { findAccount } from './account';
import { codeIn, selectCodeLength } from './code';
import {
  type Attempt,
  newRide,
  requestFor,
  selectCategoryIdOf,
  selectPayerOfStarted,
} from './request';
import { type RentState, SCANNED_DURATION } from './UnlockAnimation';
import { useRefusedCode } from './useRefusedCode';

/** The rider sees what has happened before the next thing does. */
const PAUSE = 1000;

const selectIsRequesting = (state: RootState) =>
  selectIsCreating(state) || selectIsOperating(state);

/** From a code, read or typed, to the ride. `chain` when the screen is a step of a booking's pick-up. */
export function useUnlock(chain: PickUpStepChain | undefined, isCameraRunning: boolean) {
  const store = useStore();
  const isFocused = useIsFocused();
  const isRequesting = useSelector(selectIsRequesting);
  // Opened again over an unlock that is under way, the screen shows that one.
  const [wasComing] = useState(() => !chain && selectIsVehicleComing(store.getState()));
  const newestRideId = useSelector(selectNewestRideId);
  const [rentState, setRentState] = useState<RentState>(wasComing ? 'renting' : 'scanning');
  const [isAsking, setIsAsking] = useState(false);
  const [tutorial, setTutorial] = useState<RentalTutorialData>();
  /** The code of the attempt under way. Set at once: reads come faster than the screen is drawn. */
  const activeCode = useRef<string>(undefined);
  /** What holds the attempt up without ever reporting back. */
  const waitsFor = useRef<'other screen' | 'other request'>(
    wasComing ? 'other request' : undefined,
  );
  const isOpen = useRef(true);
  const isReading = isFocused && rentState === 'scanning' && !isRequesting;
  const { refuse, isStillInSight } = useRefusedCode(isReading && isCameraRunning);

  function scanAgain() {
    if (activeCode.current) refuse(activeCode.current);
    activeCode.current = undefined;
    waitsFor.current = undefined;
    setRentState('scanning');
  }

  function send({ vehicleCode }: Attempt, request: ReturnType<typeof requestFor>) {
    activeCode.current = vehicleCode;
    setRentState('renting');
    waitsFor.current = selectIsRequesting(store.getState()) ? 'other request' : undefined;
    if (!waitsFor.current) store.dispatch(request);
  }
  const handlers = { onStartHandle: () => setRentState('rented'), onErrorHandle: scanAgain };

  function checkBookedVehicle(code: string) {
    if (chain && code === chain.vehicleCode) {
      waitsFor.current = 'other screen';
      handOn(chain);
      return;
    }
    // Among the street's vehicles no scan takes a booked one, but the rider may well stand before it.
    const leadToPickUp = () =>
      // Over what the rider holds no sheet of a pick-up stands, but its card can start it.
      selectHoldsRental(store.getState())
        ? NavigationService.navigate('Bookings', { hasActiveBookings: true })
        : showPickUp(store.dispatch);
    const buttons = chain ? undefined : [{ text: strings('Map.ok'), onPress: leadToPickUp }];
    showAlert(strings('Bookings.qrScan.wrongQRCode'), undefined, buttons);
    scanAgain();
  }

  async function makeRental(attempt: Attempt) {
    const state = store.getState();
    const tutorials = selectTutorialsList(state);
    const { FIRST_RENTAL, START_RENTAL } = TUTORIAL_TYPES;
    const { mandatory } = state.auth.settings.tutorial;
    const goOn = () => send(attempt, newRide(attempt, handlers));
    if (await navigateToCustomTutorial(tutorials, FIRST_RENTAL, mandatory, goOn)) {
      waitsFor.current = 'other screen';
      return;
    }
    const categoryId = selectCategoryIdOf(state, attempt.vehicleCode);
    const due = categoryId && (await findRentalTutorial(tutorials, START_RENTAL, categoryId));
    // Read then: the reservation may run out during the tutorial.
    const start = () => send(attempt, requestFor(store.getState(), attempt, handlers));
    if (due) setTutorial({ tutorial: due, callbackFunction: start });
    else if (isOpen.current) start();
  }

  /** A due booking goes before any other ride of a rider who holds nothing. False, and told, where nobody could find out whether there is one. */
  async function findDueBooking() {
    const { dispatch, getState } = store;
    if (selectHoldsRental(getState())) return true;
    if (!selectIsDueBookingKnown(getState())) dispatch(getActivebookingVehicle());
    while (selectIsDueBookingAwaited(getState())) await delay(200);
    const isKnown = selectIsDueBookingKnown(getState());
    if (!isKnown) tellFailure({ error: selectActiveBooking(getState()).errors });
    return isKnown;
  }

  async function unlock(vehicleCode: string) {
    setRentState('renting');
    try {
      const isKnown = chain !== undefined || (await findDueBooking());
      const state = store.getState();
      const isDue = selectDueBooking(state) && !selectHoldsRental(state);
      // The booking says who pays.
      if (chain || isDue || selectBookingOf(state, vehicleCode)) {
        checkBookedVehicle(vehicleCode);
        return;
      }
      const account =
        isKnown &&
        (selectPayerOfStarted(state, vehicleCode) ?? (await findAccount(store, setIsAsking)));
      if (account && isOpen.current) await makeRental({ vehicleCode, account });
      else scanAgain();
    } catch (error) {
      captureException(error);
      scanAgain();
    }
  }

  const afterPause = useEffectEvent(() => {
    if (rentState === 'rented') NavigationService.back();
    else if (activeCode.current) unlock(activeCode.current);
  });
  useEffect(() => {
    if (!isFocused || (rentState !== 'scanned' && rentState !== 'rented')) return undefined;
    const pause = PAUSE + (rentState === 'scanned' ? SCANNED_DURATION : 0);
    const timer = setTimeout(afterPause, pause);
    return () => clearTimeout(timer);
  }, [rentState, isFocused]);

  const stopWaitingFor = useEffectEvent((what: typeof waitsFor.current) => {
    if (waitsFor.current === what) scanAgain();
  });
  useEffect(() => {
    if (isFocused) stopWaitingFor('other screen');
  }, [isFocused]);
  useEffect(() => {
    if (!isRequesting) stopWaitingFor('other request');
  }, [isRequesting]);
  const knownRideId = useRef(newestRideId);
  useEffect(() => {
    // A pick-up may begin its ride before this step of it.
    if (!chain && newestRideId > knownRideId.current) setRentState('rented');
    knownRideId.current = newestRideId;
  }, [newestRideId, chain]);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  return {
    rentState,
    /** The question for the account stands. */
    isAsking,
    isReading,
    tutorial,
    closeTutorial() {
      setTutorial(undefined);
      scanAgain();
    },
    onRead(text: string) {
      const state = store.getState();
      const code = codeIn(text, selectCodeLength(state));
      if (!code || isStillInSight(code) || activeCode.current) return;
      if (hasAlert() || state.map.isModalTermsAndCond) return;
      activeCode.current = code;
      setRentState('scanned');
    },
    /** Whether the text was taken for a code. */
    onType(text: string) {
      if (text.length !== selectCodeLength(store.getState()) || activeCode.current) return false;
      const code = withPlainDigits(text);
      activeCode.current = code;
      unlock(code);
      return true;
    },
  };
}
