/*
 * Shows the interval, date, benefits and card of a membership, and lets the rider stop or resume
 * its renewal. One flag, derived from the renewal state, picks the wording, the label of the date
 * and the action of the text button, so these can't contradict each other. All data comes from the
 * `membership` prop except the card, which is read from the store.
 */
import { View } from 'react-native';
import { SUBSCRIPTION_ACTIVE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { CustomerSubscription } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { WalletSheet } from '@/payments/components/WalletSheet';
import { selectDefaultSource } from '@/payments/store/selectors';
import { ModalCard, ModalHeader, ModalText, ModalTextBlock } from '@/ui/components/ModalElements';
import { pageStyles } from '@/ui/theme/pageStyles';
import { benefitRows, intervalName } from '../memberships';
import { cancelMembership, reactivateMembership } from '../store/actions';

interface MembershipViewProps {
  isOpen: boolean;
  closeModal(): void;
  membership?: CustomerSubscription | null;
}

/** The rider's membership, in a sheet over the wallet. */
export function MembershipView({ isOpen, closeModal, membership }: MembershipViewProps) {
  const dispatch = useDispatch();
  const card = useSelector(selectDefaultSource);
  const s = pageStyles(Colors.colors);
  // Stands after the hooks, because React needs the same hooks in the same order at each render.
  // Without a subscription nothing is drawn, even if `isOpen` is true.
  if (!membership?.subscription) return null;
  // Any other state, a missing one included, counts as not renewing: the date is then labelled as
  // the end of validity, not as the next bill.
  const renews = membership.autoRenewal === SUBSCRIPTION_ACTIVE;
  const title = strings('Membership.membership');
  // The card's switch button only closes this sheet, which uncovers the wallet beneath it.
  return (
    <WalletSheet
      guarded
      isOpen={isOpen}
      closeModal={closeModal}
      accessibilityLabel={title}
      hasTextButton
      isTextButtonTextActivate={!renews}
      textButtonText={strings(
        renews ? 'Membership.cancelMembership' : 'Membership.reactivateMembership',
      )}
      textButtonOnPress={() => {
        // The sheet closes right after the dispatch, without waiting for the outcome.
        dispatch(renews ? cancelMembership() : reactivateMembership());
        closeModal();
      }}
    >
      <View style={s.sheetBody}>
        <ModalHeader headerText={title} />
        <View style={s.line} />
        {renews && <ModalText text={strings('Membership.membershipModalText')} />}
        <ModalTextBlock
          leftText={strings('Payment.plan')}
          rightText={intervalName(membership.subscription)}
        />
        <ModalTextBlock
          leftText={strings(renews ? 'Payment.nextBill' : 'Payment.validUntil')}
          rightText={getFormattedDate(membership.validUntil, strings('DateFormat.dmy'))}
        />
        <View style={s.line} />
        {benefitRows(membership).map(([name, value]) => (
          <ModalTextBlock key={name} leftText={name} rightText={value} />
        ))}
        <ModalCard
          card={card}
          textButtonText={strings('Payment.switch')}
          textButtonOnPress={closeModal}
        />
        <View style={s.line} />
      </View>
    </WalletSheet>
  );
}
