/*
 * Lets a rider pick how many minutes to buy and pays for them. The pricing in the store becomes a
 * list of options, local state holds the selected one as a number of minutes, and the button
 * dispatches buyMinutes with that number. Whether the sheet is open and whether a purchase is
 * running come from the store, so closing is a dispatch too. The payer row below the options shows
 * what pays.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { closeReservationExtensionModal } from '@/map/store/actions';
import { selectIsCreating, selectIsExtending } from '@/map/store/selectors';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { sourceText } from '@/payments/components/PaymentInfo';
import { selectDefaultSource } from '@/payments/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { CreditCardIcon } from '@/ui/components/CreditCardIcon';
import { Empty, Waiting } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet, SheetScrollView } from '@/ui/components/Sheet';
import { SheetHandle } from '@/ui/components/SheetHandle';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { Title } from '@/ui/components/Title';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, ink, plainGround, softInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { type ExtensionOption, extensionOptions } from '../extensionOptions';
import { selectIsForBusiness } from '../payer';
import { buyMinutes } from '../store/actions';
import { selectExtending } from '../store/selectors';

/** Sells minutes for a reservation, or a paid reservation when no free time is left. */
export function ExtendReservationModal() {
  const dispatch = useDispatch();
  const pricing = useSelector(({ map }) => map.reservationPricing);
  const isOpen = useSelector(({ map }) => map.isOpenReservationExtensionModal);
  // Either request counts, since a purchase here can extend a reservation or create a paid one.
  // The options, the payer row and the button share this flag.
  const isBusy = useSelector((state) => selectIsExtending(state) || selectIsCreating(state));
  const [selected, setSelected] = useState<number>();
  const options = extensionOptions(pricing);
  // Preselects the first option as soon as there is one. Setting state while drawing makes React
  // draw again at once, and the condition stops this after one round. It needs minutes other than
  // 0, which would count as no selection.
  if (!selected && options[0]) setSelected(options[0].minutes);
  // Looked up anew on each draw: if new pricing lacks the selected minutes, nothing is chosen and
  // the button stays disabled until the rider picks an option.
  const chosen = options.find(({ minutes }) => minutes === selected);
  const colors = Colors.colors;
  const s = styles(colors);
  const close = () => dispatch(closeReservationExtensionModal());
  useHardwareBack(close);

  // Missing pricing means waiting, while pricing without options means that nothing can be bought,
  // so the two look different. The sheet grows by 40 per option: 3 options give 380 + 120 = 500.
  return (
    <Sheet
      isOpen={isOpen}
      onClose={close}
      coverScreen={false}
      hasBackdrop={false}
      stops={[380 + 40 * options.length]}
      style={[sheetStyles(colors).surface, s.ground]}
      accessibilityLabel={strings('Bookings.extendTitle')}
    >
      <SheetHandle />
      <View style={s.header}>
        <Title accessibilityRole="header" style={s.title}>
          {strings('Bookings.extendTitle')}
        </Title>
        <PressArea accessibilityLabel={strings('Label.close')} hitSlop={10} onPress={close}>
          <Icon name="close" size={28} color={s.closeIcon.color} />
        </PressArea>
      </View>
      <SheetScrollView style={s.list} contentContainerStyle={s.options}>
        {!pricing && <Waiting />}
        {pricing && options.length === 0 && (
          <Empty icon="clock" text={strings('Bookings.notAvailableBookingLabel')} />
        )}
        {options.map((option) => (
          <Option
            key={option.minutes}
            option={option}
            isSelected={option === chosen}
            isBusy={isBusy}
            onPress={() => setSelected(option.minutes)}
          />
        ))}
      </SheetScrollView>
      <Payer isBusy={isBusy} />
      <Text style={s.terms}>{strings('Bookings.extendTerms')}</Text>
      <ButtonSubmit
        guarded
        text={strings('Bookings.extendBuy')}
        call={() => chosen && dispatch(buyMinutes(chosen.minutes))}
        disabled={!chosen}
        inProgress={isBusy}
      />
    </Sheet>
  );
}

interface OptionProps {
  option: ExtensionOption;
  isSelected: boolean;
  isBusy: boolean;
  onPress: () => void;
}

/**
 * The row keeps no state. The parent marks it by comparing objects, which works because the chosen
 * option is taken from the same array in the same draw.
 */
function Option({ option, isSelected, isBusy, onPress }: OptionProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  // The success colour comes last and so replaces the hairline colour. The border is 2 wide either
  // way, so selecting does not shift the row.
  return (
    <PressArea
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      busy={isBusy}
      onPress={onPress}
      style={[s.option, isSelected && { borderColor: colors.SUCCESS }]}
    >
      <Tick isSelected={isSelected} />
      <Text style={s.optionText}>
        {strings('Bookings.extendMinutes', { time: option.minutes })}
      </Text>
      <Text style={s.price}>{option.price}</Text>
    </PressArea>
  );
}

/** The source that pays. Only the rider's own can be changed here. */
function Payer({ isBusy }: { isBusy: boolean }) {
  const isForBusiness = useSelector((state) => selectIsForBusiness(state, selectExtending(state)));
  const card = useSelector(selectDefaultSource);
  const s = styles(Colors.colors);
  // Tested before the card, so that a saved card is not shown when the business pays. This row is
  // a plain view without a press.
  if (isForBusiness) {
    return (
      <View style={s.card}>
        <Icon name="briefcase" size={24} color={s.closeIcon.color} />
        <Text style={s.optionText}>{strings('BusinessAccount.businessPayment')}</Text>
      </View>
    );
  }
  // Without a default source the row is left out. The buy button does not depend on it: it asks
  // only for a chosen option.
  if (!card) return null;
  return (
    <PressArea busy={isBusy} style={s.card} onPress={() => NavigationService.navigate('Payment')}>
      <CreditCardIcon card={card} />
      <Text style={s.optionText}>{sourceText(card, 25)}</Text>
      <Text style={s.switch}>{strings('Payment.switch')}</Text>
    </PressArea>
  );
}

/**
 * The automatic end margin of optionText pushes the price or the switch label to the far edge. It
 * may also shrink, so that a long text gives way to them.
 */
const styles = createStyles((colors) => ({
  ground: { backgroundColor: plainGround(colors) },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 14 },
  title: { flex: 1, ...textStyles.heading },
  closeIcon: { color: ink(colors) },
  list: { flexGrow: 1, flexShrink: 1 },
  options: { gap: 10 },
  option: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    borderRadius: corners.card,
    borderWidth: 2,
    borderColor: hairline(colors),
  },
  optionText: { flexShrink: 1, marginEnd: 'auto', ...textStyles.body, fontWeight: '600' },
  price: { ...textStyles.body, fontWeight: '700' },
  card: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  switch: { fontWeight: '700', color: colors.COLORMODE ? colors.WHITE : colors.PRIMARY },
  terms: {
    marginVertical: 12,
    ...textStyles.note,
    color: softInk(colors),
  },
}));
