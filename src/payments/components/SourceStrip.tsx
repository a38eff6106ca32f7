/*
 * Lays payment sources out as a row of tiles and holds the one PayPal sheet they share. The cards
 * come from the caller but the failure comes from the store, so `cards` and `userGroupId` must
 * belong to the same payer. A tile's request fills in the source and opens the sheet.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { PaymentSource } from '@/core/records/payment';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { LoadFailed } from '@/ui/components/LoadStates';
import { GUTTER } from '@/ui/theme/pageStyles';
import { PaypalModal } from '../sheets/PaypalModal';
import { getSourcesOf, type OfPayer } from '../store/actions';
import { CreditCardItem } from './CreditCardItem';

/**
 * Padding of the content, not of the scroll view: the first tile lines up with the gutter, yet
 * tiles can scroll to the edge.
 */
const strip = { gap: 12, paddingHorizontal: GUTTER, paddingVertical: 8 };

/** The sources of a rider or a group, in a row that scrolls. */
export function SourceStrip({ cards, userGroupId }: OfPayer & { cards: PaymentSource[] }) {
  // The source is kept while its sheet slides out.
  const [paypal, setPaypal] = useState<{ source?: PaymentSource; isOpen: boolean }>({
    isOpen: false,
  });
  const dispatch = useDispatch();
  // A failure doesn't count while a request is running, so the message gives way during a retry.
  // It is shown only without cards; a failed reload leaves the tiles in place.
  const isFailed = useSelector(({ payment }) => {
    const { inProgress, errors } = userGroupId ? payment.businessCreditCards : payment.creditCards;
    return !inProgress && hasFailed(errors);
  });
  return (
    <>
      {cards.length === 0 && isFailed && (
        <LoadFailed onRetry={() => dispatch(getSourcesOf({ userGroupId }))} />
      )}
      {cards.length > 0 && (
        <ScrollView
          // With a new default the strip scrolls back to its start.
          key={cards[0]?.id}
          horizontal
          showsHorizontalScrollIndicator={false}
          style={{ flexGrow: 0 }}
          contentContainerStyle={strip}
        >
          {cards.map((card, index) => (
            <CreditCardItem
              key={card.id}
              card={card}
              index={index}
              userGroupId={userGroupId}
              openPaypal={(source) => setPaypal({ source, isOpen: true })}
            />
          ))}
        </ScrollView>
      )}
      <PaypalModal
        isOpen={paypal.isOpen}
        openedPaypal={paypal.source}
        userGroupId={userGroupId}
        closeModal={() => setPaypal((held) => ({ ...held, isOpen: false }))}
      />
    </>
  );
}
