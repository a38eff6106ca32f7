/*
 * Shows the payment sources of the rider's own group and lets them add one. `BusinessPayment`
 * draws the page and mounts `GroupSources` once the store holds a group; that part loads the
 * group's cards, shows them and leads to adding another. Adding the first source leaves a flag in
 * the store, which opens the `BusinessModal` when there is a card to show in it.
 */
import { ScrollView, View } from 'react-native';
import { NavigationService, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { AddSourceButton } from '@/payments/components/AddSourceButton';
import { SourceStrip } from '@/payments/components/SourceStrip';
import { paymentHeader, toWallet } from '@/payments/screens/header';
import { getBusinessCreditCards } from '@/payments/store/actions';
import { selectBusinessCards, selectIsAddingSource } from '@/payments/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { profileStyles } from '../../components/profileStyles';
import { Reloading } from '../../components/Reloading';
import { BusinessModal } from '../sheets/BusinessModal';
import { setAwaitsFirstSource } from '../store/actions';
import { selectAwaitsFirstSource, selectBusiness } from '../store/selectors';
import { TITLE } from './header';

export const businessPaymentNavigationOptions = () =>
  paymentHeader({ title: TITLE, onBack: toWallet });

/**
 * A component of its own, so that its hooks, and with them the load, run with a real group id.
 * `BusinessPayment` can't skip hooks when there is no group, but it can leave this part out.
 */
function GroupSources({ userGroupId, email }: { userGroupId: number; email: string }) {
  const s = profileStyles(Colors.colors);
  const dispatch = useDispatch();
  const cards = useSelector(selectBusinessCards);
  const isLoading = useSelector(({ payment }) => payment.businessCreditCards.inProgress);
  const awaitsFirst = useSelector(selectAwaitsFirstSource);

  const isAdding = useSelector(selectIsAddingSource);
  // The cards are read through `selectBusinessCards`, not from the result of the dispatch, which
  // `void` drops.
  useLoad(() => void dispatch(getBusinessCreditCards({ userGroupId })));

  const add = () => {
    // Has to be set before leaving, while `cards` still tells whether this is the first source.
    // With 0 cards the flag becomes true and the modal opens once a card is there; with 1 or more
    // it becomes false, and the next source is added without the modal.
    dispatch(setAwaitsFirstSource(cards.length === 0));
    NavigationService.navigate('AllRecurringPayments', {
      routeName: 'BusinessPayment',
      userGroupId,
    });
  };

  // While the flag is set but the list is still empty, `cards[0]` is undefined and the modal isn't
  // mounted, since it needs a card. Closing it has to clear the flag, or `isOpen` would stay true.
  return (
    <>
      <Reloading isLoading={isLoading}>
        <SourceStrip cards={cards} userGroupId={userGroupId} />
        <View style={[s.inset, s.stack, { paddingTop: 8 }]}>
          <AddSourceButton
            text="BusinessAccount.businessPaymentAddMethodButton"
            busy={isAdding}
            onPress={add}
          />
          <Text style={s.caption}>{strings('BusinessAccount.businessPaymentSwitchMethod')}</Text>
        </View>
      </Reloading>
      {cards[0] && (
        <BusinessModal
          isOpen={awaitsFirst}
          closeModal={() => dispatch(setAwaitsFirstSource(false))}
          email={email}
          card={cards[0]}
        />
      )}
    </>
  );
}

/** The payment sources of the rider's own group. */
export function BusinessPayment() {
  const s = profileStyles(Colors.colors);
  const group = useSelector(selectBusiness);
  // Hardware back leads one page back, whereas the header's arrow and "Done" both lead to the
  // wallet.
  useHardwareBack(NavigationService.back);
  return (
    <View style={s.screen}>
      <ScrollView contentContainerStyle={s.form}>
        <View style={[s.inset, s.stack]}>
          <Title accessibilityRole="header" style={s.headline}>
            {strings('BusinessAccount.businessPaymentChoose')}
          </Title>
          <Text style={s.paragraph}>{strings('BusinessAccount.businessPaymentHowToPay')}</Text>
        </View>
        {/* Without a group's id a source would be added to the rider's own account. */}
        {group && <GroupSources userGroupId={group.id} email={group.email} />}
      </ScrollView>
      <Footer>
        <ButtonSubmit text={strings('BusinessAccount.done')} call={toWallet} />
      </Footer>
    </View>
  );
}
