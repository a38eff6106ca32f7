/*
 * Tells the rider how a booking or a cancellation went, in a sheet that the caller fills with
 * texts, an icon and callbacks. The general sheet shows whichever optional parts it is given and
 * can offer the booked time to the device calendar. The success sheet wraps it for a saved
 * booking: it looks up the vehicle's name, fills in the texts and closes itself through a ref. In
 * both, the parent hears of the end through `onClose` and does the unmounting.
 */
import { type Ref, useRef } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { strings } from '@/core/texts/strings';
import { openExternalURL } from '@/core/utils/addresses';
import { useCategory } from '@/map/useCategory';
import { deviceCalendar } from '@/platform/calendar';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet, type SheetRef, SheetScrollView } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { ModalHandle } from '@/ui/station';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { inUtc } from '../store/request';
import { bookedWindowText } from '../windowText';

/**
 * Colours and wording come from the caller, so one layout serves success and failure. The optional
 * texts are tested for truth, and an empty string therefore leaves out its line just as undefined
 * does.
 */
interface BookingResultModalProps {
  /**
   * Gives the caller the means to close the sheet, which the main button needs because it does not
   * close anything by itself.
   */
  bottomSheetRef?: Ref<SheetRef>;
  iconName: string;
  iconColor: string;
  title: string;
  errorText?: string;
  vehicleName?: string;
  /**
   * Both times go through `inUtc` before they reach the calendar, and unconverted to the text of
   * the booked window.
   */
  startDate: string;
  endDate: string;
  buttonLabel: string;
  /**
   * Runs on the press of the main button. A caller that wants the sheet to go away has to close it
   * here, as the success sheet does.
   */
  onButtonPress(): void;
  /** Called when it has slid out. */
  onClose(): void;
  /** The address of customer support. */
  supportUrl?: string;
  showAddToCalendar?: boolean;
}

/**
 * Puts the common prefix before the key, so `text('ok')` reads 'Booking.bookingResultModal.ok'.
 * The values fill the placeholders of a text, such as the vehicle's name in the calendar title.
 */
const text = (key: string, values?: Record<string, string>) =>
  strings(`Booking.bookingResultModal.${key}`, values);

/** The outcome of a booking or a cancellation. Opens when it is mounted. */
export function BookingResultModal(props: BookingResultModalProps) {
  const { title, errorText, vehicleName, startDate, endDate, supportUrl } = props;
  const colors = Colors.colors;
  const s = styles(colors);
  // This local name hides the global `window` within the component.
  const window = bookedWindowText(startDate, endDate);
  // The first value marks the calendar button as busy while the event is being offered; the second
  // is its press handler. The title uses `||`, so an empty vehicle name is replaced by the general
  // wording too.
  const [isAdding, addToCalendar] = useBusyPress(
    () =>
      deviceCalendar.offerEvent({
        title: text('calendarBookingTitle', { vehicleName: vehicleName || text('anyVehicle') }),
        startDate: inUtc(startDate),
        endDate: inUtc(endDate),
      }),
    () => undefined,
  );

  // The sheet has a scrolling body, so a long error text or a large font can still be read to the
  // end. The support entry puts 'mailto:' before the value it gets, which must therefore be a bare
  // mail address.
  return (
    <Sheet
      ref={props.bottomSheetRef}
      isOpen
      onClose={props.onClose}
      backButtonClose
      accessibilityLabel={title}
    >
      <ModalHandle />
      <SheetScrollView contentContainerStyle={s.content}>
        <View style={[s.disc, { borderColor: props.iconColor }]}>
          <Icon name={props.iconName} size={30} color={props.iconColor} />
        </View>
        <Text accessibilityRole="header" style={s.title}>
          {title}
        </Text>
        {errorText ? <Text style={s.faint}>{errorText}</Text> : null}
        {vehicleName ? <Text style={s.vehicle}>{vehicleName}</Text> : null}
        <Text style={s.faint}>{window}</Text>
        {props.showAddToCalendar && (
          <PressArea
            accessibilityLabel={text('addToCalendar')}
            busy={isAdding}
            onPress={addToCalendar}
            style={s.link}
          >
            <Icon name="calendar" size={18} color={colors.PRIMARY} />
            <Text style={s.linkText}>{text('addToCalendar')}</Text>
          </PressArea>
        )}
        <ButtonSubmit
          text={props.buttonLabel}
          call={props.onButtonPress}
          buttonCustomContainerStyle={s.button}
        />
        {supportUrl ? (
          <PressArea
            accessibilityLabel={text('contactCustomerSupport')}
            onPress={() => openExternalURL(`mailto:${supportUrl}`)}
            style={s.link}
          >
            <Text style={s.linkText}>{text('contactCustomerSupport')}</Text>
            <Icon name={forwardChevron()} size={18} color={colors.PRIMARY} />
          </PressArea>
        ) : null}
      </SheetScrollView>
    </Sheet>
  );
}

/**
 * Just the three fields that the success sheet reads, so a caller can pass a full booking or a
 * small object made from a request.
 */
export type SavedBooking = Pick<Booking, 'startTime' | 'endTime' | 'vehicleCategoryId'>;

interface BookingSuccessSheetProps {
  booking: SavedBooking;
  isEdit: boolean;
  onClose(): void;
}

/**
 * The button closes the sheet through the ref rather than calling `onClose` directly. That way the
 * sheet slides out first, and the parent removes it afterwards.
 */
export function BookingSuccessSheet({ booking, isEdit, onClose }: BookingSuccessSheetProps) {
  const sheet = useRef<SheetRef>(null);
  // While no category is found the name is undefined: the sheet then shows no vehicle line, and
  // the calendar title falls back to the wording for any vehicle.
  const category = useCategory(booking.vehicleCategoryId);
  return (
    <BookingResultModal
      bottomSheetRef={sheet}
      iconName="check"
      iconColor={Colors.colors.SUCCESS}
      title={text(isEdit ? 'successTitleEdit' : 'successTitle')}
      vehicleName={category?.name}
      startDate={booking.startTime}
      endDate={booking.endTime}
      showAddToCalendar
      buttonLabel={text('ok')}
      onButtonPress={() => sheet.current?.close()}
      onClose={onClose}
    />
  );
}

/**
 * The links are at least 44 points high, which keeps them easy to hit although their text is
 * small. The button needs its full width stated, because the content centres its children and
 * would otherwise shrink it.
 */
const styles = createStyles((colors) => ({
  content: { alignItems: 'center', gap: 8, paddingHorizontal: CARD_GUTTER, paddingBottom: 16 },
  disc: {
    width: 60,
    height: 60,
    marginVertical: 6,
    borderRadius: corners.round,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...textStyles.heading, fontWeight: '600', textAlign: 'center' },
  vehicle: { ...textStyles.title, fontWeight: '700', textAlign: 'center' },
  faint: { ...textStyles.detail, textAlign: 'center', color: faintInk(colors) },
  link: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  linkText: { ...textStyles.detail, fontWeight: '600', color: colors.PRIMARY },
  button: { width: '100%', marginTop: 4 },
}));
