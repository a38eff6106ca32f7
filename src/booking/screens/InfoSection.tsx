/*
 * Shows the draft booking for a last look and sends it as a new booking or as a change to an
 * existing one. `Summary` only reads the store. `EditOrConfirm` either leads back to the calendar
 * or builds the request, dispatches it, closes the flow and returns to the map. While a booking is
 * being saved, both give way to a waiting sign.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { isOffline } from '@/core/client/network';
import { height } from '@/core/config';
import { BUSINESS_TYPE, INFO_SECTION } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isRtlSet } from '@/core/utils/direction';
import {
  bookingVehicle,
  closeBookingDialog,
  editBooking,
  setBookingData,
} from '@/map/store/actions';
import { selectBookingData, selectIsSavingBooking } from '@/map/store/selectors';
import { LocationGuidelinesButton } from '@/ui/booking/LocationGuidelinesButton';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { CachedImage } from '@/ui/components/CachedImage';
import { Footer } from '@/ui/components/Footer';
import { Waiting } from '@/ui/components/LoadStates';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { ModalHeader } from '@/ui/components/ModalElements';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useOnce } from '@/ui/components/useOnce';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { FeatureList } from '../components/FeatureList';
import { Step, stepStyles } from '../components/Step';
import { SummaryPrices } from '../components/SummaryPrices';
import { SummaryTimes } from '../components/SummaryTimes';
import { selectBookingRequest, selectDraftPayer } from '../store/request';
import { selectBookingStation } from '../store/selectors';
import { selectDraftCategory } from '../store/steps';

/** On a short phone the picture would push the total out of sight. */
const HAS_ROOM = height >= 640;

/** The summary of the booking, with the button that sends it. */
export function InfoSection() {
  // While another booking is being sent, a press would be dropped as a repetition.
  const isSending = useSelector(selectIsSavingBooking);
  // The step's frame and title stay in place in both cases; only the content is exchanged.
  return (
    <Step section={INFO_SECTION} title={strings('Bookings.summary.title')}>
      {isSending ? (
        <Waiting />
      ) : (
        <>
          <Summary />
          <EditOrConfirm />
        </>
      )}
    </Step>
  );
}

/**
 * Each part depends on its own data and is left out if that is missing, so a draft without a
 * category still shows its payer, times and prices.
 */
function Summary() {
  const colors = Colors.colors;
  const [s, step] = [styles(colors), stepStyles(colors)];
  const { reason } = useSelector(selectBookingData);
  // The type comes from the derived payer and not from the reason, so a reason left in the draft
  // isn't shown for a personal booking.
  const isBusiness = useSelector(selectDraftPayer, shallowEqual).rentalType === BUSINESS_TYPE;
  const category = useSelector(selectDraftCategory);
  const { contactInfo } = useSelector(selectBookingStation);
  // A tenant setting. The button for the features needs it as well as a non-empty list, though the
  // sheet itself is always rendered and merely closed.
  const { infoSectionDisplayStations } = useSelector(selectBooking).properties;
  const [areFeaturesOpen, setAreFeaturesOpen] = useState(false);
  // Without a category both values are undefined, which hides the picture and the row with the
  // name.
  const { image, name } = category?.appProperties ?? {};
  // An absent list and an empty one both count as no features.
  const hasFeatures = Boolean(category?.sharedProperties?.vehicleCategoryFeatures?.length);
  const features = strings('Bookings.summary.features');

  // The sheet sits inside the scroll view together with the content and is opened and closed by
  // local state alone.
  return (
    <ScrollView contentContainerStyle={step.list}>
      {image && HAS_ROOM ? <CachedImage uri={image} style={step.picture} /> : null}
      {name ? (
        <View style={s.row}>
          <Text accessibilityRole="header" style={s.name}>
            {name}
          </Text>
          {hasFeatures && infoSectionDisplayStations && (
            <PressArea hitSlop={4} onPress={() => setAreFeaturesOpen(true)} style={s.features}>
              <Text style={s.featuresText}>{features}</Text>
            </PressArea>
          )}
        </View>
      ) : null}
      <View style={step.line} />
      <View style={s.type}>
        <Text style={s.typeName}>
          {strings(isBusiness ? 'Bookings.bookingType.business' : 'Bookings.bookingType.personal')}
        </Text>
        {isBusiness && reason ? (
          <Text numberOfLines={4} style={s.reason}>
            {reason}
          </Text>
        ) : null}
      </View>
      <View style={step.line} />
      <SummaryTimes />
      <SummaryPrices />
      <LocationGuidelinesButton locationGuidelines={contactInfo?.locationGuidelines} />
      <ModalBottom
        isOpen={areFeaturesOpen}
        closeModal={() => setAreFeaturesOpen(false)}
        backButtonClose
        useCloseIcon
        accessibilityLabel={features}
      >
        <ModalHeader headerText={features} />
        <View style={s.featureList}>
          <FeatureList category={category} />
        </View>
      </ModalBottom>
    </ScrollView>
  );
}

/**
 * Confirming reads the draft from the store at the time of the press, so this component subscribes
 * to no more than whether a request can be built.
 */
function EditOrConfirm() {
  const colors = Colors.colors;
  const s = styles(colors);
  const store = useStore();
  // Selects a boolean, not the request: a request rebuilt on each call would count as a change
  // every time, while this redraws only when the answer flips.
  const isPriced = useSelector((state) => selectBookingRequest(state) !== undefined);

  function pressEdit() {
    // The extras belong to the old time and vehicle, so they are dropped. `preselectedAdditions`
    // is left untouched, and with it the codes from which the extras step can restore the choice.
    store.dispatch(setBookingData({ additions: undefined }));
    NavigationService.navigate('BookingStack', { screen: 'BookingCalendar' });
  }

  // `useOnce` also gives the progress flag that the button shows while the handler runs.
  const [callBookingVehicle, isConfirming] = useOnce(async () => {
    // Offline the booking stays open until it can be sent.
    if (await isOffline()) return;
    // Built after the wait for the offline check, so it reflects the draft as it is now. The
    // button's state dates from the last render, hence the second test for a missing request.
    const params = selectBookingRequest(store.getState());
    if (!params) return;
    // Has to be read before the flow is closed below, because it decides between changing the
    // booking and making a new one.
    const { editedBooking: edited } = selectBookingData(store.getState());
    // A draft with an edited booking, say id 7, sends the parameters together with that id; any
    // other draft sends them alone. The dispatch isn't awaited: the rider returns to the map at
    // once.
    store.dispatch(edited ? editBooking({ params, bookingId: edited.id }) : bookingVehicle(params));
    // Comes after the dispatch, which has already been given its parameters, so closing can't take
    // anything away from the request.
    store.dispatch(closeBookingDialog());
    NavigationService.navigate('Map');
  });

  // Edit keeps its natural width, and the confirm button takes the rest of the row through `flex:
  // 1`. It is disabled until a request can be built.
  return (
    <Footer>
      <View style={s.row}>
        <PressArea
          accessibilityLabel={strings('Bookings.summary.edit')}
          onPress={pressEdit}
          style={s.edit}
        >
          <Icon name={isRtlSet() ? 'right-arrow' : 'left-arrow'} size={21} color={colors.PRIMARY} />
          <Text style={s.editText}>{strings('Bookings.summary.edit')}</Text>
        </PressArea>
        <ButtonSubmit
          guarded
          disabled={!isPriced}
          inProgress={isConfirming}
          text={strings('Bookings.summary.confirm')}
          call={callBookingVehicle}
          buttonCustomContainerStyle={s.confirm}
        />
      </View>
    </Footer>
  );
}

/**
 * `row` is shared by the name with its features button and by the footer. `flexShrink` on the name
 * makes a long one wrap instead of pushing the button off the edge.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 20 },
  name: { flexShrink: 1, ...textStyles.title, fontWeight: '700' },
  features: {
    height: 36,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderRadius: corners.control,
    borderWidth: 1,
    borderColor: colors.PRIMARY,
  },
  featuresText: { fontWeight: '600', color: colors.PRIMARY },
  featureList: { marginTop: 12, marginBottom: 24 },
  type: { gap: 4, alignItems: 'flex-start' },
  typeName: { ...textStyles.body, fontWeight: '500' },
  reason: { ...textStyles.note, color: faintInk(colors) },
  edit: {
    height: 52,
    marginTop: 5,
    marginBottom: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  editText: { ...textStyles.body, fontWeight: '600', color: colors.PRIMARY },
  confirm: { flex: 1, marginBottom: 15 },
}));
