/*
 * Offers insurance as a floating button on the map. `isActiveInsurance` decides from the store
 * whether there is an offer, and the button also needs room on the screen. A press opens the
 * `Insurance` page unless the customer is excluded at that moment.
 */
import { NavigationService } from '@/core/navigation';
import {
  selectInsuranceButtonWidth,
  selectIsInsuranceActiveSettings,
} from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { FloatingButton } from '@/map/components/FloatingButton';
import { useHasPillRoom } from '@/map/mapScreen/sideColumn';
import { selectInsuranceAddition } from '@/payments/store/selectors';
import { selectCustomer, selectInsurance } from '@/signin/store/selectors';
import { forwardArrow } from '@/ui/icons/arrows';
import { selectFloatingBottom } from '../sheets/floatingBottom';

/** The tenant insures rides, and this rider has no insurance yet. */
export const isActiveInsurance = (state: RootState) =>
  Boolean(selectIsInsuranceActiveSettings(state)) &&
  !selectInsurance(state) &&
  selectInsuranceAddition(state) !== undefined;

export function ButtonInsurance() {
  const isOffered = useSelector(isActiveInsurance);
  const customer = useSelector(selectCustomer);
  const width = useSelector(selectInsuranceButtonWidth);
  const bottom = useSelector(selectFloatingBottom);
  const hasRoom = useHasPillRoom();
  // Comes after all hooks, since React needs the same hooks in each render.
  if (!hasRoom || !isOffered) return null;
  return (
    <FloatingButton
      bottom={bottom}
      iconLeft="shield"
      text={strings('Map.insurance')}
      iconRight={forwardArrow()}
      customStyle={width ? { button: { width } } : undefined}
      onPress={() => {
        // Checked on the press, not for the display: such a customer still sees the button, but it
        // doesn't lead to the page.
        if (checkIsOnlyTavikUser(customer)) return;
        NavigationService.navigate('Insurance', { isOpen: false, map: true });
      }}
    />
  );
}
