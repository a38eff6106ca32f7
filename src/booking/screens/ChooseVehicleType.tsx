/*
 * Lists the vehicle categories offered at the station and passes the rider's pick on to
 * `useVehicleChoice`. A normal offer goes there straight from its card, while an alternative one
 * is first held in local state and confirmed in a sheet. The hook also supplies what the offers
 * are searched with, so the choice has to be set up before the request.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { SECOND_SECTION_TYPE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { AvailableCategory } from '@/core/records/booking';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectBookingData } from '@/map/store/selectors';
import { offerKey } from '@/map/store/state';
import { Empty, LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { BookingDialogStatus } from '../components/BookingDialogStatus';
import { Step, stepStyles } from '../components/Step';
import { StepTitle } from '../components/StepTitle';
import { VehicleTypeCard } from '../components/VehicleTypeCard';
import { AlternativeVehicleModal } from '../sheets/AlternativeVehicleModal';
import { windowText } from '../windowText';
import { useOffers, useVehicleChoice } from './useVehicleChoice';

/** The station's offers for the chosen time. */
export function ChooseVehicleType() {
  // The times head the step once a start is known; before that a plain title stands in.
  const { startTime, endTime } = useSelector(selectBookingData);
  const title = startTime ? (
    <StepTitle text={windowText(startTime, endTime, strings('Bookings.windowTimeFormat'))} />
  ) : (
    strings('Bookings.selectVehicle')
  );
  return (
    <Step section={SECOND_SECTION_TYPE} title={title}>
      <Offers />
    </Step>
  );
}

function Offers() {
  // `waitingFor` is the offer object itself. The cards compare it by identity, so only the pressed
  // one shows as busy.
  const choice = useVehicleChoice();
  const { offers, isLoading, ask } = useOffers(choice.searched);
  // Holds the offer whose sheet is open; undefined means that no sheet is shown.
  const [alternative, setAlternative] = useState<AvailableCategory>();

  function showAlternative(offer: AvailableCategory) {
    // Not while a chosen offer still waits for the route to the rider's pin.
    if (!choice.waitingFor) setAlternative(offer);
  }

  // The order matters: offers may still be missing while loading, so the failure is tested second,
  // and an empty list counts as a proper answer, not as a failure.
  if (isLoading) return <Waiting />;
  if (!offers) return <LoadFailed onRetry={ask} />;
  if (offers.length === 0) return <Empty icon="calendar" text={strings('Bookings.notAvailable')} />;
  // The list scrolls by itself; the status and the sheet are its siblings and don't move with the
  // cards.
  return (
    <>
      <ScrollView contentContainerStyle={stepStyles(Colors.colors).list}>
        {offers.map((offer) => (
          <VehicleTypeCard
            key={offerKey(offer)}
            category={offer}
            isBusy={choice.waitingFor === offer}
            selectVehicle={choice.selectVehicle}
            selectAlternativeVehicle={showAlternative}
          />
        ))}
      </ScrollView>
      <BookingDialogStatus />
      {alternative && (
        <AlternativeVehicleModal
          branchId={alternative.branchId}
          closeModal={() => setAlternative(undefined)}
          selectAlternativeVehicle={() => {
            // The sheet is closed first and the choice made afterwards. `alternative` still holds
            // the offer in this closure, since setting the state changes it only for the next
            // render.
            setAlternative(undefined);
            choice.selectAlternativeVehicle(alternative);
          }}
        />
      )}
    </>
  );
}
