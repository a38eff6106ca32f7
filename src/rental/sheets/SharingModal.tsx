/*
 * Presents the vehicle selected on the map, with its facts, its price and the next step towards
 * riding it. The offer, worked out by a selector, drives the sheet: it sets the height, the cards
 * in the middle and which action the main button has. The upper part only displays, while the
 * lower part owns the start of a ride and shares its busy state between the account switch and the
 * button. Closing puts an empty vehicle in the store, so the parts must cope with one that has no
 * fields.
 */
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Vehicle } from '@/core/records/vehicle';
import {
  selectRentalSettings,
  selectSettingsDocument,
  selectShowGrossPrice,
} from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getColorFromSettings } from '@/core/utils/colours';
import { deepEqual } from '@/core/utils/values';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { useInSight } from '@/map/mapScreen/useInSight';
import { locateVehicle, selectSharingVehicle } from '@/map/store/actions';
import { selectIsCreating, selectIsOperating, selectSelectedVehicle } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { vehiclePriceText } from '@/map/vehicle/prices';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { FactLine, VehicleFacts } from '@/map/vehicle/VehicleFacts';
import { selectInsurance } from '@/signin/store/selectors';
import { WalkingTime } from '@/stations/components/WalkingTime';
import { showPickUp } from '@/stations/pickUp/showPickUp';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet } from '@/ui/components/Sheet';
import { SheetHandle } from '@/ui/components/SheetHandle';
import { Spinner } from '@/ui/components/Spinner';
import { Tag } from '@/ui/components/Tag';
import { Text } from '@/ui/components/Text';
import { useOnce } from '@/ui/components/useOnce';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { inkOn } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { useRentalPriceTimeSlots } from '@/wallet/useRentalPriceTimeSlots';
import { DiscountInfo } from '../components/DiscountInfo';
import { InfoCardWithIcon } from '../components/InfoCardWithIcon';
import { SwitchAccount } from '../components/SwitchAccount';
import { heightOf, type Offer, selectOffer, selectPriceCurrency } from './offer';
import { useRideStart } from './useRideStart';

/** The sheet of the selected vehicle. */
export function SharingModal() {
  const dispatch = useDispatch();
  const isOpen = useSelector(({ map }) => map.isOpenSharingModal);
  const vehicle = useSelector(selectSelectedVehicle, deepEqual);
  // Compared by content, so that an equal offer in a new object does not redraw the sheet.
  const offer = useSelector(selectOffer, deepEqual);
  const s = sheetStyles(Colors.colors);
  const height = heightOf(offer);
  // The map gets the same height as the sheet's stop, or 0 while the sheet is closed, so the two
  // must come from one value.
  useInSight(vehicle.position, isOpen ? height : 0);

  return (
    <Sheet
      isOpen={isOpen}
      onClose={() => dispatch(selectSharingVehicle({}))}
      coverScreen={false}
      hasBackdrop={false}
      animateOpening={false}
      stops={[height]}
      style={[s.surface, growing]}
    >
      <SheetHandle />
      <View style={body}>
        <View style={facts}>
          <SelectedVehicle vehicle={vehicle} offer={offer} />
        </View>
        <NextStep vehicleId={vehicle.id} offer={offer} />
      </View>
    </Sheet>
  );
}

/**
 * Partial, because the selected vehicle is an empty object after closing.
 */
interface PartProps {
  vehicle: Partial<Vehicle>;
  offer: Offer;
}

function SelectedVehicle({ vehicle, offer }: PartProps) {
  const colors = Colors.colors;
  const settings = useSelector(selectSettingsDocument);
  const isInsured = useSelector(selectInsurance);
  const category = useCategory(vehicle.categoryId);
  const { stateOfCharge, remainingKilometers } = vehicle;
  // Tested by type, so that a charge of 0 is still shown. With 80 and 35 the line reads "80 % -
  // 35km"; with only the range it reads "35km", as filter drops the false value. With neither it
  // is empty and the line is left out.
  const charge = typeof stateOfCharge === 'number' && `${stateOfCharge} %`;
  const range = typeof remainingKilometers === 'number' && `${remainingKilometers}km`;
  const battery = [charge, range].filter(Boolean).join(' - ');
  const badgeColor = getColorFromSettings(
    settings,
    colors,
    'sharingModal',
    'insuranceBadge',
    colors.BLACK,
  );
  // The insurance badge waits until no requirements are open, even for an insured rider.
  return (
    <VehicleFacts
      vehicle={vehicle}
      category={category}
      badge={
        isInsured &&
        !offer.hasRequirements && (
          <Tag icon="shield" customStyle={{ backgroundColor: badgeColor }} />
        )
      }
    >
      <PriceLine vehicle={vehicle} />
      {battery !== '' && <FactLine icon="battery">{battery}</FactLine>}
      <WalkingTime />
    </VehicleFacts>
  );
}

function PriceLine({ vehicle }: { vehicle: Partial<Vehicle> }) {
  const colors = Colors.colors;
  const s = sheetStyles(colors);
  const { displayRentalPrice, extendedPricing } = useSelector(selectRentalSettings);
  const showsGross = useSelector(selectShowGrossPrice);
  const currency = useSelector(selectPriceCurrency);
  const { vehicleCategoryPriceSlots: slots, fetchingRentalPriceTimeSlots: isLoading } =
    useRentalPriceTimeSlots(vehicle.branchId, vehicle.categoryId);

  // Stands after the hooks, which have to run on every draw even when the settings hide prices.
  if (!displayRentalPrice) return null;
  // The selected currency is spread in last and replaces one that the vehicle may carry.
  const price = vehiclePriceText({ ...vehicle, currency }, { slots, showsGross });
  // No price is shown while the price slots load, because the vehicle's own price may differ from theirs.
  if (!price || isLoading) {
    // The line keeps its place in both cases: with a spinner while loading, and empty when there
    // is no price.
    return <FactLine>{isLoading && <Spinner size={12} color={colors.PRIMARY} />}</FactLine>;
  }
  const text = <Text style={[s.lineText, price.hasUnlockFee && longPrice]}>{price.text}</Text>;
  // The price becomes a link to the page of price slots only if the settings allow it and the
  // price really comes from the slots. Otherwise it is plain text.
  if (!extendedPricing || !price.isOfSlots) return <FactLine>{text}</FactLine>;
  return (
    <PressArea
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={() => NavigationService.navigate('RentalPriceSlots')}
    >
      <FactLine>
        <View style={priceLink}>
          {text}
          <Icon name={forwardChevron()} size={14} color={colors.PRIMARY} />
        </View>
      </FactLine>
    </PressArea>
  );
}

interface StepProps {
  vehicleId?: number;
  offer: Offer;
}

/** Requirements, the account and the main button. Separate, so that a press redraws only this part. */
function NextStep({ vehicleId, offer }: StepProps) {
  const { setFlag } = useMapScreen();
  const isPartnerComing = useSelector(({ map }) => map.isTavikInProgress);
  // Called once here and handed down, so that the account switch and the main button see the same
  // busy state. A second call would have its own flags for a press under way.
  const start = useStart();
  // The cards are independent of each other, so several can show at once. The notice about
  // requirements is held back while isTavikInProgress is set.
  return (
    <>
      <View style={cards}>
        {offer.accounts && (
          <View style={card}>
            <SwitchAccount
              showBusinessOption={offer.accounts.business}
              showTavikOption={offer.accounts.tavik}
              isBusy={start.isBusy}
            />
          </View>
        )}
        {offer.hasBenefit && (
          <View style={card}>
            <DiscountInfo openRewardModal={() => setFlag('isRewardDialogOpen', true)} />
          </View>
        )}
        {offer.hasRequirements && !isPartnerComing && (
          <Notice
            icon="info"
            title={strings('Status.infoSection.title')}
            text={strings('Status.infoSection.description')}
          />
        )}
        {offer.isBookingDue && (
          <Notice
            icon="calendar"
            title={strings('Map.bookingFirst.title')}
            text={strings('Map.bookingFirst.text')}
          />
        )}
      </View>
      <Actions vehicleId={vehicleId} offer={offer} start={start} />
    </>
  );
}

/**
 * The title and text pass through unchanged; only the icon name is renamed for the card.
 */
const Notice = ({ icon, ...words }: { icon: string; title: string; text: string }) => (
  <View style={card}>
    <InfoCardWithIcon
      {...words}
      iconName={icon}
      iconSize={26}
      iconColor={inkOn(Colors.colors.SUCCESS)}
    />
  </View>
);

/** What the main button does, and whether it is under way. */
function useStart() {
  const { reserve, rent, seeRequirements } = useRideStart();
  // Each call gets its own flag for being under way. Together with the store's flags they keep the
  // button busy from the press on, also while no request is marked as running in the store.
  const [reserveOnce, isReserving] = useOnce(reserve);
  const [rentOnce, isRenting] = useOnce(rent);
  const isSending = useSelector((state) => selectIsCreating(state) || selectIsOperating(state));
  // Until the consent is saved, the same terms would open again.
  const isAccepting = useSelector(({ auth }) => auth.termsAndConditions.inProgress);
  // One flag for all causes, because reserving, renting and accepting terms must not overlap.
  const isBusy = isSending || isReserving || isRenting || isAccepting;
  return { reserve: reserveOnce, rent: rentOnce, seeRequirements, isBusy };
}

/**
 * Takes its type from the hook, so a new field there reaches the button without a second
 * declaration.
 */
interface ActionsProps extends StepProps {
  start: ReturnType<typeof useStart>;
}

/** The main button. */
function Actions({ vehicleId, offer, start }: ActionsProps) {
  const s = sheetStyles(Colors.colors);
  const dispatch = useDispatch();
  const { isBusy } = start;
  const isLocating = useSelector(({ map }) => map.locateVehicle.inProgress);
  const isPreparing = useSelector(
    ({ map }) => map.rentalRequirements.inProgress || map.isTavikInProgress,
  );

  // One entry for each action an offer can have; a new action needs one too. Only reserving also
  // waits for the requirements check and isTavikInProgress, while the other actions spin for
  // isBusy alone.
  const buttons = {
    rent: { text: 'Map.unlock', icon: 'unlocked', call: start.rent, inProgress: isBusy },
    reserve: {
      text: 'Map.reservation',
      icon: 'clock',
      call: start.reserve,
      inProgress: isBusy || isPreparing,
    },
    requirements: {
      text: 'Map.seeRequirements',
      icon: undefined,
      call: start.seeRequirements,
      inProgress: isBusy,
    },
    booking: {
      text: 'Map.bookingFirst.button',
      icon: undefined,
      call: () => showPickUp(dispatch),
      inProgress: isBusy,
    },
  };
  // The text is taken out because it is a key that still has to be translated. The rest goes to
  // the button as it is.
  const { text, ...button } = buttons[offer.action];
  // Locating has its own progress flag, so it does not make the main button spin. The id is
  // compared with undefined, so an id of 0 would count.
  return (
    <View style={s.buttons}>
      {offer.canLocate && vehicleId !== undefined && (
        <ButtonSubmit
          icon="notification"
          accessibilityLabel={strings('Label.locateVehicle')}
          white={!Colors.colors.COLORMODE}
          inProgress={isLocating}
          call={() => dispatch(locateVehicle({ vehicleId }))}
          buttonCustomContainerStyle={side}
        />
      )}
      <ButtonSubmit {...button} guarded text={strings(text)} buttonCustomContainerStyle={main} />
    </View>
  );
}

/** Cards that appear or vanish move the sheet smoothly. */
const growing = {
  overflow: 'hidden',
  transitionProperty: 'height',
  transitionDuration: '250ms',
} as object;
/** Meanwhile the facts stay at its upper edge and the button at its lower one. The cards have what is left. */
const body = { flex: 1, justifyContent: 'space-between', paddingBottom: 8 } as const;
/**
 * A fixed height with the content at its lower end, so the facts do not move when cards come or
 * go.
 */
const facts = { height: 143, justifyContent: 'flex-end' } as const;
/**
 * Only this part gives way: while the sheet is still growing, cards that do not fit yet are
 * clipped rather than pushing the button out.
 */
const cards = { flexShrink: 1, overflow: 'hidden' } as const;
const longPrice = { ...textStyles.small, letterSpacing: -0.25 };
const priceLink = { flexShrink: 1, flexDirection: 'row', alignItems: 'center' } as const;
/**
 * Two cards take 150 of the height between facts and button, so a change here has to agree with
 * the height that heightOf gives.
 */
const card = { height: 75, justifyContent: 'center' } as const;
const side = { flex: 1 } as const;
/**
 * Beside the locate button this one takes four fifths of the free width; alone it fills the row.
 */
const main = { flex: 4 } as const;
