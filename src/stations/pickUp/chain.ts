import { NavigationService } from '@/core/navigation';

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
  /** Sends the pick-up; only its first call does. */
  pickUpVehicle: () => void;
  vehiclePickedUp?: boolean;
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

/** Opens the first step; without any the pick-up goes out at once. */
export function startChain(
  codes: readonly string[] | undefined,
  vehicleCode: string | undefined,
  send: () => void,
): void {
  const nextScreens = stepsOf(codes, vehicleCode);
  // A screen further down the stack never hears that a later one has sent: the function remembers.
  let isSent = false;
  const pickUpVehicle = () => {
    if (isSent) return;
    isSent = true;
    send();
  };
  if (nextScreens.length === 0) pickUpVehicle();
  else openNextStep({ nextScreens, pickUpVehicle, vehicleCode });
}

/** For the steps at which the ride begins, whatever follows. */
export function sendPickUp(chain: PickUpStepChain): PickUpStepChain {
  if (!chain.vehiclePickedUp) chain.pickUpVehicle();
  return { ...chain, vehiclePickedUp: true };
}

/** False after the last step. */
export function openNextStep(chain: PickUpStepChain): boolean {
  const { pickUpVehicle, vehiclePickedUp = false, vehicleCode } = chain;
  const [next, ...nextScreens] = chain.nextScreens;
  if (!next) return false;
  NavigationService.navigate(next, { nextScreens, pickUpVehicle, vehiclePickedUp, vehicleCode });
  return true;
}

/** A step is done: on to the next, or after the last to the pick-up and the map. */
export function handOn(chain: PickUpStepChain): void {
  if (openNextStep(chain)) return;
  sendPickUp(chain);
  NavigationService.navigate('Map');
}
