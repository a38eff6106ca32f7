/*
 * Shows the tutorial that the rentalTutorial flag holds, and clears the flag on closing. The part
 * shown before a rental is asked for only while no ride is running.
 */
import { useSelector } from '@/core/store/hooks';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { selectIsRiding } from '@/map/store/selectors';
import { RentalTutorialModal } from '@/tutorials/sheets/RentalTutorialModal';

/** The tutorial before a step of a ride. */
export function RentalTutorial() {
  const { flags, setFlag } = useMapScreen();
  const isRiding = useSelector(selectIsRiding);
  if (!flags.rentalTutorial) return null;
  return (
    <RentalTutorialModal
      rentalTutorialData={flags.rentalTutorial}
      onClose={() => setFlag('rentalTutorial', null)}
      displayPreRentalTutorial={!isRiding}
    />
  );
}
