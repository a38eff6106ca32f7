/*
 * Draws one rental as a row of picture, label and up to two fact lines. The picture follows the
 * ride category held in the store, while label, charge and time come from the rental passed in.
 * Lines without a value are left out.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { isReserved } from '@/map/store/rentals/heldRental';
import { useCategory } from '@/map/useCategory';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { FactLine } from '@/map/vehicle/VehicleFacts';
import { CachedImage } from '@/ui/components/CachedImage';
import { Title } from '@/ui/components/Title';
import { textStyles } from '@/ui/theme/textStyles';
import { selectRideCategory } from '../store/rideSheet';
import { useDriveTime } from './useDriveTime';

/** One of several rentals: label, charge and time. */
export function RentalFacts({ rental, pictureSize }: { rental: Rental; pictureSize: number }) {
  const colors = Colors.colors;
  const { vehicle } = rental;
  // Two categories are in play: this one gives the picture, the rental's own one goes into the
  // label. An empty app image falls through to the shared image, as the choice uses ||.
  const main = useSelector(selectRideCategory);
  const own = useCategory(vehicle?.categoryId);
  const identifier = useSelector(({ auth }) => auth.settings.vehicles.identifier);
  const time = useDriveTime(rental.driveStartTime);
  // A reservation shows a fixed word instead of the time. The hook above still runs for it, since
  // hooks can't be called conditionally.
  const fact = isReserved(rental) ? strings('Map.reserved') : time;
  // A charge of 0 or none drops the battery line; a range of 0 or none leaves the charge alone, as
  // in "80 %".
  const { stateOfCharge: charge, remainingKilometers: range } = vehicle ?? {};
  return (
    <View style={s.row}>
      <CachedImage
        uri={main?.appProperties?.image || main?.sharedProperties?.imageUrl}
        style={{ width: pictureSize, height: pictureSize }}
      />
      <View style={[sheetStyles(colors).facts, s.facts]}>
        <Title accessibilityRole="header" style={s.title}>
          {getVehicleIndicator(identifier, vehicle, own)}
        </Title>
        {charge ? (
          <FactLine icon="battery" iconColor={colors.ACTIVE}>
            {range ? `${charge}% - ${range}${strings('Map.kilometersShort')}` : `${charge} %`}
          </FactLine>
        ) : null}
        {fact && <FactLine icon="clock">{fact}</FactLine>}
      </View>
    </View>
  );
}

const s = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  facts: { paddingVertical: 4 },
  title: { alignSelf: 'flex-start', ...textStyles.heading },
});
