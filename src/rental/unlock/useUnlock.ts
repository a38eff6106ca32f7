import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { isRefusal } from '@/core/client/answers';
import { TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { withPlainDigits } from '@/core/utils/text';
import {
  selectDueBooking,
  selectIsCreating,
  selectIsOperating,
  selectNewestRideId,
} from '@/map/store/selectors';
import { hasAlert, showAlert } from '@/platform/alert';
import { selectTutorialsList } from '@/signin/store/selectors';
import { handOn, type PickUpStepChain } from '@/stations/pickUp/chain';
import { showPickUp } from '@/stations/pickUp/showPickUp';
import { selectBookingOf, selectHoldsRental } from '@/stations/store/selectors';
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

/** Time to see each step. */
const PAUSE = 1000;

const selectIsRequesting = (state: RootState) =>
  selectIsCreating(state) || selectIsOperating(state);

/** What happens from a scanned or typed code to the ride. `chain` for a step of a booking's pick-up. */
export function useUnlock(chain: PickUpStepChain | undefined, isCameraRunning: boolean) {
  const store = useStore();
  const isFocused = useIsFocused();
  const isRequesting = useSelector(selectIsRequesting);
  const newestRideId = useSelector(selectNewestRideId);
  const [rideIdBefore] = useState(newestRideId);
  const [isRented, setIsRented] = useState(false);
  /** The code was just read: its animation plays. */
  const [scanned, setScanned] = useState<string>();
  const [isPreparing, setIsPreparing] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const [tutorial, setTutorial] = useState<RentalTutorialData>();

  function stateNow(): RentState {
    // A screen that opens during an unlock only sees the new ride. A pick-up may begin its ride before this step.
    if (isRented || (!chain && newestRideId > rideIdBefore)) return 'rented';
    if (isRequesting || isPreparing || tutorial) return 'renting';
    return scanned ? 'scanned' : 'scanning';
  }
  const rentState = stateNow();
  const isReading = isFocused && rentState === 'scanning';
  const { refuse, forget, forgetOnce, isStillInSight } = useRefusedCode(
    isReading && isCameraRunning,
  );

  // Once the rider has accepted new terms, the same vehicle can be unlocked.
  const isAccepting = useSelector(({ auth }) => auth.termsAndConditions.inProgress);
  useEffect(() => {
    if (!isAccepting) forget();
  }, [isAccepting, forget]);

  const handlers = {
    onStartHandle: () => setIsRented(true),
    onErrorHandle: (error: unknown) => {
      if (!isRefusal(error)) forgetOnce();
    },
  };

  function send(request: ReturnType<typeof requestFor>) {
    if (!selectIsRequesting(store.getState())) store.dispatch(request);
  }

  function checkBookedVehicle(code: string) {
    if (chain && code === chain.vehicleCode) {
      handOn(chain);
      return;
    }
    // Only a step of its pick-up starts a booked vehicle. The rider may be standing beside it, so the alert leads on.
    const leadToPickUp = () =>
      // While the rider holds a vehicle there is no pick-up sheet, but the booking's card starts it.
      selectHoldsRental(store.getState())
        ? NavigationService.navigate('Bookings', { hasActiveBookings: true })
        : showPickUp(store.dispatch);
    const buttons = chain ? undefined : [{ text: strings('Map.ok'), onPress: leadToPickUp }];
    showAlert(strings('Bookings.qrScan.wrongQRCode'), undefined, buttons);
  }

  async function makeRental(attempt: Attempt) {
    const state = store.getState();
    const tutorials = selectTutorialsList(state);
    const { FIRST_RENTAL, START_RENTAL } = TUTORIAL_TYPES;
    const { mandatory } = state.auth.settings.tutorial;
    const goOn = () => send(newRide(attempt, handlers));
    if (await navigateToCustomTutorial(tutorials, FIRST_RENTAL, mandatory, goOn)) return;
    const categoryId = selectCategoryIdOf(state, attempt.vehicleCode);
    const due = categoryId && (await findRentalTutorial(tutorials, START_RENTAL, categoryId));
    // Reads the state only when it starts, because the reservation may run out during the tutorial.
    const start = () => send(requestFor(store.getState(), attempt, handlers));
    if (due) setTutorial({ tutorial: due, callbackFunction: start });
    else start();
  }

  async function unlock(vehicleCode: string) {
    // The camera still reads the same code.
    refuse(vehicleCode);
    const state = store.getState();
    const isDue = selectDueBooking(state) && !selectHoldsRental(state);
    // The booking's payer is fixed.
    if (chain || isDue || selectBookingOf(state, vehicleCode)) {
      checkBookedVehicle(vehicleCode);
      return;
    }
    setIsPreparing(true);
    try {
      const account =
        selectPayerOfStarted(state, vehicleCode) ?? (await findAccount(state, setIsAsking));
      if (account) await makeRental({ vehicleCode, account });
    } catch (error) {
      captureException(error);
    }
    setIsPreparing(false);
  }

  const afterPause = useEffectEvent(() => {
    if (rentState === 'rented') NavigationService.back();
    else if (scanned) unlock(scanned);
    setScanned(undefined);
  });
  useEffect(() => {
    if (!isFocused || (rentState !== 'scanned' && rentState !== 'rented')) return undefined;
    const pause = PAUSE + (rentState === 'scanned' ? SCANNED_DURATION : 0);
    const timer = setTimeout(afterPause, pause);
    return () => clearTimeout(timer);
  }, [rentState, isFocused]);

  return {
    rentState,
    /** The question for the account is open. */
    isAsking,
    isReading,
    tutorial,
    closeTutorial: () => setTutorial(undefined),
    onRead(text: string) {
      const state = store.getState();
      const code = codeIn(text, selectCodeLength(state));
      if (!code || !isReading || isStillInSight(code)) return;
      if (hasAlert() || state.map.isModalTermsAndCond) return;
      setScanned(code);
    },
    /** Returns whether the text was taken as a code. */
    onType(text: string) {
      if (text.length !== selectCodeLength(store.getState()) || !isReading) return false;
      unlock(withPlainDigits(text));
      return true;
    },
  };
}
