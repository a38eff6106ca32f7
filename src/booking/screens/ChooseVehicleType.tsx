import { useState } from 'react';
import { ScrollView } from 'react-native';
import { SECOND_SECTION_TYPE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { AvailableCategory } from '@/core/records/booking';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { selectBookingData } from '@/map/store/selectors';
import { BookingDialogStatus } from '../components/BookingDialogStatus';
import { Step, stepStyles } from '../components/Step';
import { VehicleTypeCard } from '../components/VehicleTypeCard';
import { LoadFailed, Notice, Waiting } from '../components/Waiting';
import { AlternativeVehicleModal } from '../sheets/AlternativeVehicleModal';
import { useOffers, useVehicleChoice } from './useVehicleChoice';

const buildHeaderTimeDateString = (...instants: string[]) =>
  instants.map((instant) => getFormattedDate(instant, 'MMM D, H:mm')).join(' - ');

/** What can be booked at the station for the chosen time. */
export function ChooseVehicleType() {
  const { startTime, endTime } = useSelector(selectBookingData);
  const title = startTime ? buildHeaderTimeDateString(startTime, endTime) : undefined;
  return (
    <Step section={SECOND_SECTION_TYPE} title={title ?? strings('Bookings.selectVehicle')}>
      <Offers />
    </Step>
  );
}

function Offers() {
  const choice = useVehicleChoice();
  const { offers, isLoading, ask } = useOffers(choice.searched);
  const [alternative, setAlternative] = useState<AvailableCategory>();

  if (isLoading) return <Waiting />;
  if (!offers) return <LoadFailed onRetry={ask} />;
  if (offers.length === 0) return <Notice text={strings('Bookings.notAvailable')} />;
  return (
    <>
      <ScrollView contentContainerStyle={stepStyles(Colors.colors).list}>
        {offers.map((offer) => (
          <VehicleTypeCard
            key={`${offer.branchId} ${offer.categoryId}`}
            category={offer}
            isBusy={choice.waitingFor === offer}
            selectVehicle={choice.selectVehicle}
            selectAlternativeVehicle={setAlternative}
          />
        ))}
      </ScrollView>
      <BookingDialogStatus />
      {alternative && (
        <AlternativeVehicleModal
          branchId={alternative.branchId}
          closeModal={() => setAlternative(undefined)}
          selectAlternativeVehicle={() => {
            setAlternative(undefined);
            choice.selectAlternativeVehicle(alternative);
          }}
        />
      )}
    </>
  );
}
