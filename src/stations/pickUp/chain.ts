import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { pickUpVehicle } from '@/map/store/actions';

/** The screen of each thing that a category may ask for before its ride starts. */
export const START_REQUIREMENT_ROUTES = {
  qrScan: 'Camera',
  deposit: 'BookingDeposit',
  faceTouchId: 'FaceTouchId',
  unplugCharger: 'BookingUnplugCharger',
} as const;

type Requirement = keyof typeof START_REQUIREMENT_ROUTES;
type StepRoute = (typeof START_REQUIREMENT_ROUTES)[Requirement];

/** What every step screen gets, and hands to the next. */
export interface PickUpStepChain {
  /** The steps still to come. One that this app doesn't know is false, and ends the chain. */
  nextScreens: (StepRoute | false)[];
  bookingId: number;
  /** What "Camera" has to read. */
  vehicleCode?: string;
}

declare module '@/core/navigation/params' {
  interface RouteParams {
    BookingDeposit: PickUpStepChain;
    FaceTouchId: PickUpStepChain;
    BookingUnplugCharger: PickUpStepChain;
  }
}

const isRequirement = (code: string): code is Requirement =>
  Object.hasOwn(START_REQUIREMENT_ROUTES, code);

/** The screens for a category's codes, in their order. A vehicle without a code can't be scanned. */
const stepsOf = (codes: readonly string[] = [], vehicleCode?: string) =>
  codes
    .filter((code) => code !== 'qrScan' || vehicleCode)
    .map((code) => isRequirement(code) && START_REQUIREMENT_ROUTES[code]);

/** What was picked up before these steps began. Support may give the same booking back, with another car. */
let earlier: unknown;

/** Opens the first step; without any the pick-up goes out at once. */
export function startChain(
  bookingId: number,
  codes: readonly string[] | undefined,
  vehicleCode: string | undefined,
): void {
  earlier = store.getState().map.pickUp.rental;
  const chain = { nextScreens: stepsOf(codes, vehicleCode), bookingId, vehicleCode };
  if (chain.nextScreens.length === 0) sendPickUp(chain);
  else openNextStep(chain);
}

/** For the steps at which the ride begins, whatever follows. Passed again, they send it anew only if it has failed. */
export function sendPickUp({ bookingId }: PickUpStepChain): void {
  // One that is still on its way lets no second one through.
  const { rental } = store.getState().map.pickUp;
  if (rental === earlier || rental.id !== bookingId) store.dispatch(pickUpVehicle({ bookingId }));
}

/** False after the last step. */
export function openNextStep({
  nextScreens: [next, ...nextScreens],
  bookingId,
  vehicleCode,
}: PickUpStepChain): boolean {
  if (!next) return false;
  NavigationService.navigate(next, { nextScreens, bookingId, vehicleCode });
  return true;
}

/** A step is done: on to the next, or after the last to the pick-up and the map. */
export function handOn(chain: PickUpStepChain): void {
  if (openNextStep(chain)) return;
  sendPickUp(chain);
  NavigationService.navigate('Map');
}
