import { useEffect, useEffectEvent, useState } from 'react';
import { profileConfig } from '@/core/config';
import { CARD_SHEET_RETURN } from '@/core/constants';
import { isOn, NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { PaymentSetup } from '@/core/records/payment';
import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { checkIfValueIsHexColor, toSixHexDigits } from '@/core/utils/colours';
import { showAlert } from '@/platform/alert';
import { cardSheet } from '@/platform/cardSheet';
import type { CardSheetError } from '@/platform/cardSheet/types';
import { redirection } from '@/signin/store/actions';
import { LoadFailed } from '@/ui/components/LoadStates';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { ink } from '@/ui/theme/ink';
import { tellSourceAdded } from '../alerts';
import { addSheetCard, clearStripeSetup, getStripeSetup, type OfPayer } from '../store/actions';
import { ProcessingNotice } from './ProcessingNotice';

/** The sheet doesn't open with a colour in any other form, such as "#fff" or "red". */
const inSixDigits = (colors: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(colors).flatMap(([part, color]) => {
      const hex = checkIfValueIsHexColor(color);
      return hex ? [[part, toSixHexDigits(hex)]] : [];
    }),
  );

function prepare({ publicKey = '', merchantDisplayName = '', clientSecret = '' }: PaymentSetup) {
  const { colors } = Colors;
  return cardSheet.prepare({
    publicKey,
    merchantDisplayName,
    clientSecret,
    returnAddress: profileConfig.deepLinkUrl + CARD_SHEET_RETURN,
    colors: inSixDigits({
      icon: ink(colors),
      error: colors.DANGER,
      primary: colors.PRIMARY,
      primaryText: ink(colors),
      secondaryText: ink(colors),
      componentText: colors.BLACK,
      placeholderText: colors.GRAY,
      background: colors.BACKGROUND,
      componentBorder: colors.BLACK_500,
      componentBackground: colors.WHITE,
      componentDivider: colors.BLACK_500,
    }),
  });
}

/** Opens the provider's own sheet, which stores the card; the app never sees it. */
export function StripePaymentSheet({ userGroupId }: OfPayer) {
  const dispatch = useDispatch();
  const { stripeSetup, inProgress, errors } = useSelector((state) => state.payment.stripePayment);
  const isAdding = useSelector(({ payment }) => payment.addCreditCard.inProgress);
  const { obligatory } = useSelector(selectPayment);
  // No second sheet while a card is being added.
  const [isDue] = useState(!isAdding);

  useEffect(() => {
    if (isDue) dispatch(getStripeSetup({ userGroupId }));
    return () => {
      dispatch(clearStripeSetup());
    };
  }, [dispatch, isDue, userGroupId]);

  const present = useEffectEvent(async () => {
    const error = await cardSheet.present();
    if (error) return leaveWithout(error);
    tellSourceAdded();
    dispatch(addSheetCard({ userGroupId }));
  });

  function leaveWithout(error: CardSheetError) {
    showAlert(error.code, error.message);
    if (!isOn('AddCreditCard')) return;
    if (userGroupId) return NavigationService.navigate('BusinessPayment');
    // Before `redirection`, because the gates lead on only from the screen that was open when they were asked.
    NavigationService.navigate('Map');
    // Where a card is obligatory, the gates would open the sheet again as soon as the rider has cancelled it.
    if (!obligatory) dispatch(redirection());
  }

  useEffect(() => {
    if (!stripeSetup) return undefined;
    let isWanted = true;
    prepare(stripeSetup).then((error) => {
      if (!isWanted) return;
      if (error) showAlert(error.code, error.message);
      else present();
    });
    return () => {
      isWanted = false;
    };
  }, [stripeSetup]);

  if (isAdding) return <ProcessingNotice />;
  if (inProgress || stripeSetup) return <SpinnerLayer />;
  return hasFailed(errors) ? (
    <LoadFailed onRetry={() => dispatch(getStripeSetup({ userGroupId }))} />
  ) : null;
}
