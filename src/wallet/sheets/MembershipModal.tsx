/*
 * Puts a plan's price, interval and paying card before the rider and starts the purchase on
 * confirmation. The plan comes from the page, the card and the progress from the store. The button
 * hands `closeModal` over with the action instead of calling it, so the sheet stays open on the
 * press and can show the progress until the action's handler closes it.
 */
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Subscription } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { limitTextLength } from '@/core/utils/text';
import { WalletSheet } from '@/payments/components/WalletSheet';
import { selectDefaultSource } from '@/payments/store/selectors';
import { ModalCard, ModalHeader, ModalText } from '@/ui/components/ModalElements';
import { pageStyles } from '@/ui/theme/pageStyles';
import { intervalName } from '../memberships';
import { createMembership } from '../store/actions';
import { selectCreateMembershipInProgress } from '../store/selectors';

interface MembershipModalProps {
  isOpen: boolean;
  closeModal(): void;
  /** Undefined while there are no plans. */
  selected?: Subscription;
}

/** Asks before a membership is bought. */
export function MembershipModal({ isOpen, closeModal, selected }: MembershipModalProps) {
  const dispatch = useDispatch();
  const s = pageStyles(Colors.colors);
  const card = useSelector(selectDefaultSource);
  const inProgress = useSelector(selectCreateMembershipInProgress);
  const title = strings('Membership.membership');
  // If this comes out empty, both the fee in the header and the terms at the bottom are left out.
  const membershipPrice = getPriceWithCurrency(selected?.price, selected?.currency, 'unlessWhole');
  // Decided by the digits, not by the card: a card without `last4` gets the second text. With no
  // card at all, no terms are drawn.
  const terms = card?.last4
    ? 'Membership.membershipModalParagraph'
    : 'Membership.membershipModalParagraphWithoutCard';
  // The order of the checks matters, since `intervalName` needs a plan. The interval is in lower
  // case because it stands inside a phrase.
  const fee =
    selected &&
    membershipPrice &&
    strings('Membership.priceByInterval', {
      price: membershipPrice,
      interval: intervalName(selected).toLowerCase(),
    });
  // The sheet can open without a plan. It then says that there are no packages, and its button is
  // disabled, so no undefined subscription is sent.
  return (
    <WalletSheet
      guarded
      isOpen={isOpen}
      closeModal={closeModal}
      accessibilityLabel={title}
      hasButton
      buttonText={strings('Membership.membershipBuy')}
      buttonDisabled={!selected}
      buttonInProgress={inProgress}
      buttonOnPress={() => dispatch(createMembership({ subscription: selected, closeModal }))}
    >
      <View style={s.sheetBody}>
        <ModalHeader
          headerText={title}
          additionalHeader={limitTextLength(fee, 25)}
          containerStyle={{ marginBottom: 14 }}
        />
        <ModalText
          text={strings(selected ? 'Membership.membershipModalText' : 'Balance.noPackages')}
        />
        {card && (
          <ModalCard
            card={card}
            customCardStyle={{ marginTop: 0 }}
            textButtonText={strings('Payment.switch')}
            textButtonOnPress={() => NavigationService.navigate('Payment')}
          />
        )}
        <View style={s.line} />
        {card && membershipPrice && (
          <ModalText
            isParagraph
            text={strings(terms, { membershipPrice, last4digits: card.last4 })}
          />
        )}
      </View>
    </WalletSheet>
  );
}
