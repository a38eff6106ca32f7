/*
 * Settles whether the rider or their business pays, and collects a reason for business trips. The
 * selected option and the reason are local state, filled from the draft if it stems from a
 * booking, and reach the store only when the rider goes on to the vehicles. For an edited booking
 * the options can't be pressed, so only a missing reason can still be added.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { FIRST_SECTION, PERSONAL_TYPE } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectBooking } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setBookingData } from '@/map/store/actions';
import { selectBookingData } from '@/map/store/selectors';
import { PaymentInfo } from '@/payments/components/PaymentInfo';
import { selectJoinedBusiness } from '@/profile/business/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { FloatingLabelTextInput } from '../components/FloatingLabelTextInput';
import { Step, stepStyles } from '../components/Step';
import { selectDraftPayer } from '../store/request';

/** Who pays: the rider or their business. An existing booking keeps its type. */
export function ChooseBookingType() {
  const s = styles(Colors.colors);
  const step = stepStyles(Colors.colors);
  const dispatch = useDispatch();
  const keyboard = useKeyboardOverlap();
  const draft = useSelector(selectBookingData);
  const group = useSelector(selectJoinedBusiness);
  // The code tells apart two values: 'required' blocks the next step without a reason, and
  // 'disabled' hides the field. Under anything else the field is shown but may stay empty.
  const rule = useSelector(selectBooking).reason.businessUser;
  // Held in state, so it keeps the value from when the screen opened, even if the draft loses its
  // booking while this screen is still mounted.
  const [isEdit] = useState(Boolean(draft.editedBooking));
  // The fields are compared one by one, so an equal but rebuilt payer doesn't redraw the screen.
  const payer = useSelector(selectDraftPayer, shallowEqual);
  const { isFromBooking } = draft;
  // Stays undefined until the rider presses an option, which lets `next` tell a real choice from a
  // default.
  const [chosen, setCode] = useState<string>();
  // A press wins over the draft. A draft from a booking gives its group code, or its rental type
  // if it has no group, which matches the personal option when it equals PERSONAL_TYPE. In a new
  // booking the code is empty: no option is selected and the button is disabled.
  const code = chosen ?? (isFromBooking ? (payer.userGroupCode ?? payer.rentalType) : '');
  // Read from the draft only at the first render. Typed text stays here when the rider switches to
  // personal and back.
  const [reason, setReason] = useState((isFromBooking && draft.reason) || '');

  const isPersonal = code === PERSONAL_TYPE;
  // A group code that isn't the joined business's selects neither option.
  const isBusiness = group !== undefined && code === group.code;
  // The rule applies to business only, so an empty reason never holds up a personal booking.
  const lacksReason = isBusiness && rule === 'required' && !reason;

  function next() {
    // Without a press the group code in the draft is left alone, which matters for an edit, where
    // no option can be pressed. A personal choice is stored as an empty code, not as
    // PERSONAL_TYPE.
    if (chosen) dispatch(setBookingData({ userGroupCode: isPersonal ? '' : chosen }));
    // Written on every pass, so that a reason typed for the business is removed from the draft
    // once the rider pays personally.
    dispatch(setBookingData({ reason: isPersonal ? '' : reason }));
    NavigationService.navigate('ChooseVehicleType');
  }

  return (
    <Step section={FIRST_SECTION} title={strings('Bookings.bookingType.title')} hasClose={false}>
      <View ref={keyboard.ref} style={step.fill}>
        <ScrollView contentContainerStyle={step.list} keyboardShouldPersistTaps="handled">
          <Option
            title={strings('Bookings.bookingType.personal')}
            detail={<PaymentInfo />}
            isSelected={isPersonal}
            onPress={isEdit ? undefined : () => setCode(PERSONAL_TYPE)}
          />
          {group && (
            <Option
              title={strings('Bookings.bookingType.business')}
              detail={<Text style={s.group}>{group.name}</Text>}
              isSelected={isBusiness}
              onPress={isEdit ? undefined : () => setCode(group.code)}
            >
              {isBusiness && rule !== 'disabled' && (
                <FloatingLabelTextInput
                  placeholder={strings('Booking.reason')}
                  value={reason}
                  onChangeText={setReason}
                  // A reason that the booking lacks can still be added: the tenant may have made it obligatory since.
                  editable={!draft.editedBooking?.reason}
                  multiline
                  style={s.reason}
                />
              )}
            </Option>
          )}
          {isEdit && group && <Text style={s.note}>{strings('Booking.noBookingTypeEdit')}</Text>}
        </ScrollView>
        <Footer keyboard={keyboard.overlap}>
          <ButtonSubmit
            text={strings('Booking.nextStep')}
            disabled={!code || lacksReason}
            call={next}
          />
        </Footer>
      </View>
    </Step>
  );
}

/**
 * `detail` is part of the pressable row, while `children` are laid out below it.
 */
interface OptionProps {
  title: string;
  detail: ReactNode;
  isSelected: boolean;
  /** Missing where the choice is fixed. */
  onPress?: () => void;
  children?: ReactNode;
}

/**
 * A radio card. The children stand outside the press area, so a tap on the reason field isn't
 * taken as a press on the option. Without `onPress` the row is disabled but still shows whether it
 * is selected.
 */
function Option({ title, detail, isSelected, onPress, children }: OptionProps) {
  const s = styles(Colors.colors);
  return (
    <View style={[stepStyles(Colors.colors).card, isSelected && s.selected]}>
      <PressArea
        accessibilityRole="radio"
        aria-checked={isSelected}
        disabled={!onPress}
        onPress={onPress}
        style={s.row}
      >
        <View style={s.texts}>
          <Text style={s.title}>{title}</Text>
          {detail}
        </View>
        <View style={[s.ring, isSelected && s.selected]}>
          {isSelected && <View style={s.dot} />}
        </View>
      </PressArea>
      {children}
    </View>
  );
}

/**
 * `selected` serves both the card and the ring; it comes last in their style arrays, so its border
 * colour wins.
 */
const styles = createStyles((colors) => ({
  selected: { borderColor: ink(colors) },
  row: { minHeight: 80, padding: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 6, alignItems: 'flex-start' },
  title: { ...textStyles.body, fontWeight: '600' },
  group: { fontWeight: '700' },
  ring: {
    width: 24,
    height: 24,
    borderRadius: corners.round,
    borderWidth: 2,
    borderColor: faintInk(colors),
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: corners.round, backgroundColor: ink(colors) },
  reason: { height: 104, marginHorizontal: 16, marginBottom: 16 },
  note: { textAlign: 'center', color: colors.ORANGE },
}));
