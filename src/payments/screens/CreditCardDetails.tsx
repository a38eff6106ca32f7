/*
 * Shows one stored card as a drawn card face, with a switch to make it the default and a button to
 * delete it. The card comes from the store through `selectCardDetails`; the route only says whose
 * it is. Both actions are dispatched with the source's id and the group, and their progress comes
 * back through selectors. For the default card neither action is shown.
 */
import { useState } from 'react';
import { Image, ScrollView, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { Switch } from '@/ui/components/Switch';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Images } from '@/ui/images';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { inkOn } from '@/ui/theme/ink';
import { leftToRight } from '@/ui/theme/leftToRight';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { paymentStyles } from '../components/paymentStyles';
import { brandName, createValidMonthYear } from '../sources';
import { deleteSourceOf, makeDefaultOf, type OfPayer } from '../store/actions';
import {
  selectCardDetails,
  selectIsDeletingSource,
  selectIsSettingDefault,
} from '../store/selectors';
import { paymentHeader, toWallet } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /**
     * The key must be given even for the rider's own card, with `undefined` as its value, so that
     * a caller can't forget the group.
     */
    CreditCardDetails: { userGroupId: number | undefined };
  }
}

export const creditCardDetailsNavigationOptions = () =>
  paymentHeader({ title: 'Payment.paymentDetails', onBack: NavigationService.back });

/**
 * Fields may be absent, so the digits fall back to an empty text. With `last4` of `4242` the line
 * ends in `4242` after three groups of X. The face keeps its left-to-right layout in right-to-left
 * languages too, like a real card.
 */
function CardFace({ card }: { card: Partial<PaymentSource> }) {
  const s = styles(Colors.colors);
  return (
    <View {...leftToRight}>
      <View style={s.face}>
        <Image source={Images.cardDetailsBackground} resizeMode="cover" style={s.picture} />
        <View style={s.print}>
          <Text numberOfLines={1} adjustsFontSizeToFit style={[s.ink, s.brand]}>
            {brandName(card.brand)}
          </Text>
          <Text numberOfLines={1} adjustsFontSizeToFit style={[s.ink, s.number]}>
            {`XXXX   XXXX   XXXX   ${card.last4 ?? ''}`}
          </Text>
          <View style={s.columns}>
            <View style={{ flex: 2 }}>
              <Text style={[s.ink, s.label]}>{strings('Payment.cardHolder')}</Text>
              <Text style={[s.ink, s.value]}>{card.owner}</Text>
            </View>
            <View style={{ flex: 1 }}>
              <Text style={[s.ink, s.label]}>{strings('Payment.monthYear')}</Text>
              <Text style={[s.ink, s.value]}>{createValidMonthYear(card)}</Text>
            </View>
          </View>
        </View>
      </View>
    </View>
  );
}

/** Makes the source the default. Can only be switched on. Shows on at once, and goes off again if the change fails. */
function SwitchComponent({ sourceId, userGroupId }: OfPayer & { sourceId: string }) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const dispatch = useDispatch();
  // Starts off because the switch is only drawn for a card that isn't the default. `closeModal`
  // turns it on, and the `key` given by the parent resets it when another card is shown.
  const [isDefault, setIsDefault] = useState(false);
  // While the change is running, the store's flag holds the switch on; afterwards `isDefault` has
  // to take over. If the change fails, both are false and the switch falls back to off.
  const isOn = useSelector(selectIsSettingDefault) || isDefault;
  const text = strings('PaymentDetail.setDefault');
  return (
    <View style={[p.panel, p.row]}>
      <Text style={p.rowText}>{text}</Text>
      <Switch
        accessibilityLabel={text}
        value={isOn}
        disabled={isOn}
        onValueChange={() => {
          // The new value can be ignored: the switch is disabled while on, so a press can only
          // mean switching on.
          dispatch(makeDefaultOf({ sourceId, userGroupId, closeModal: () => setIsDefault(true) }));
        }}
        color={colors.SUCCESS}
      />
    </View>
  );
}

/** A stored card. If it is not the default one, it can become so or be deleted. */
export function CreditCardDetails({ route }: ScreenProps<'CreditCardDetails'>) {
  const { userGroupId } = route.params;
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  // `defaultParam` tells whether this card is the default one.
  const { card, defaultParam } = useSelector(selectCardDetails);
  const isDeleting = useSelector(selectIsDeletingSource);
  // A single value decides over both the switch and the delete button. It is undefined for the
  // default card and for a card without an id, so neither action can be sent without a source.
  const sourceId = defaultParam ? undefined : card.id;
  useHardwareBack(toWallet);
  return (
    <View style={p.screen}>
      <ScrollView contentContainerStyle={[p.rows, { gap: 20 }]}>
        <CardFace card={card} />
        {sourceId && (
          <SwitchComponent key={sourceId} sourceId={sourceId} userGroupId={userGroupId} />
        )}
      </ScrollView>
      {sourceId && (
        <Footer>
          <ButtonSubmit
            white
            guarded
            text={strings('PaymentDetail.delete')}
            inProgress={isDeleting}
            call={() => dispatch(deleteSourceOf({ sourceId, userGroupId }))}
          />
        </Footer>
      )}
    </View>
  );
}

/** Between the drawn card's edge and its text. */
const CARD_MARGIN = '8%';

/**
 * The picture is positioned absolutely and fills the face, so the height comes from `print` and
 * the text lies on top. It repeats the corner radius because the face itself doesn't clip its
 * children. The text colour is derived from the primary colour, to stay readable when a tenant
 * changes it.
 */
const styles = createStyles((colors) => ({
  face: { borderRadius: corners.control, backgroundColor: colors.PRIMARY, ...softShadow },
  picture: { position: 'absolute', width: '100%', height: '100%', borderRadius: corners.control },
  print: { gap: 25, padding: CARD_MARGIN },
  ink: { color: inkOn(colors.PRIMARY) },
  brand: { ...textStyles.hero, fontWeight: '700', fontStyle: 'italic' },
  number: { ...textStyles.heading, letterSpacing: 2 },
  columns: { flexDirection: 'row', gap: 12 },
  label: textStyles.tiny,
  value: textStyles.body,
}));
