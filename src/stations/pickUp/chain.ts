import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { pickUpVehicle } from '@/map/store/actions';

/** The screens of the steps that a category may need before its ride starts. */
export const START_REQUIREMENT_ROUTES = {
  qrScan: 'Camera',
  deposit: 'BookingDeposit',
  faceTouchId: 'FaceTouchId',
  unplugCharger: 'BookingUnplugCharger',
} as const;

type Requirement = keyof typeof START_REQUIREMENT_ROUTES;
type StepRoute = (typeof START_REQUIREMENT_ROUTES)[Requirement];

/** What every step's screen gets and passes on. */
export interface PickUpStepChain {
  /** The steps still to come. A step that the app doesn't know is false, and ends the chain. */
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

/** The screens for a category's steps, in their order. A vehicle without a code can't be scanned. */
const stepsOf = (codes: readonly string[] = [], vehicleCode?: string) =>
  codes
    .filter((code) => code !== 'qrScan' || vehicleCode)
    .map((code) => isRequirement(code) && START_REQUIREMENT_ROUTES[code]);

/** The last pick-up before these steps. It may be the same booking's, because support can assign another car to it. */
let earlier: unknown;

/** Opens the first step; without any step the pick-up is sent at once. */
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

/** For steps at which the ride begins. A rider who passes them again sends the pick-up only if it has failed. */
export function sendPickUp({ bookingId }: PickUpStepChain): void {
  // If a pick-up is already under way, its listener drops this one.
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

/** Opens the next step; after the last one sends the pick-up and shows the map. */
export function handOn(chain: PickUpStepChain): void {
  if (openNextStep(chain)) return;
  sendPickUp(chain);
  NavigationService.navigate('Map');
}
