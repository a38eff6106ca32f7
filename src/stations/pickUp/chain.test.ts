import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { pickUpVehicle } from '@/map/store/actions';
import { handOn, openNextStep, type PickUpStepChain, sendPickUp, startChain } from './chain';

/** What each screen does once its step is done. */
const screens: Record<string, (chain: PickUpStepChain) => unknown> = {
  Camera: handOn,
  BookingDeposit: handOn,
  FaceTouchId: (chain) => [sendPickUp(chain), handOn(chain)],
  BookingUnplugCharger: (chain) => [sendPickUp(chain), openNextStep(chain)],
};

function walk(codes: string[] | undefined, vehicleCode?: string) {
  const story: string[] = [];
  const steps: (() => unknown)[] = [];
  jest.spyOn(NavigationService, 'navigate').mockImplementation((name, ...[chain]) => {
    story.push(name);
    const step = screens[name];
    if (step) steps.push(() => step(chain as PickUpStepChain));
  });
  jest.spyOn(store, 'dispatch').mockImplementation((action) => {
    expect(action).toEqual(pickUpVehicle({ bookingId: 7 }));
    story.push('sent');
    return action;
  });
  startChain(7, codes, vehicleCode);
  for (const step of steps) step();
  return { story, steps };
}

test.each([
  [undefined, '0901', 'sent'],
  [['qrScan'], undefined, 'sent'],
  [['qrScan', 'deposit'], undefined, 'BookingDeposit sent Map'],
  [['deposit', 'qrScan'], '0901', 'BookingDeposit Camera sent Map'],
  [['faceTouchId', 'deposit'], '0901', 'FaceTouchId sent BookingDeposit Map'],
  [['unplugCharger', 'faceTouchId'], '0901', 'BookingUnplugCharger sent FaceTouchId Map'],
  [['unplugCharger'], '0901', 'BookingUnplugCharger sent'],
  [['deposit', 'toString', 'qrScan'], '0901', 'BookingDeposit sent Map'],
  [['selfie', 'deposit'], '0901', ''],
])('%j for the code %s: %s', (codes, vehicleCode, expected) => {
  expect(walk(codes, vehicleCode).story.join(' ')).toBe(expected);
});

test('going back and passing a step again sends no second pick-up', () => {
  const { story, steps } = walk(['faceTouchId', 'qrScan'], '0901');
  steps[0]?.();
  steps.at(-1)?.();
  expect(story.filter((each) => each === 'sent')).toHaveLength(1);
});
