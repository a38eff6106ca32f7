/*
 * Requests the provider's card form through the store and shows it in one of two ways. If the
 * response holds a redirect address, the rider is asked before that page is opened; if it holds
 * `url` and `xml`, a page is built from them for the web view, and reaching the configured website
 * dispatches `postApcoPayment`. A change of group asks again, and the cleanup empties the stored
 * response so that the next visit doesn't start with an old one.
 */
import { useEffect } from 'react';
import { NavigationService } from '@/core/navigation';
import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { LoadFailed } from '@/ui/components/LoadStates';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { WebPage } from '@/ui/components/WebPage';
import { hostedFormPage } from '../hostedForm';
import { openPaymentPage, redirectOf } from '../paymentPage';
import { clearApcoPayment, getApcoPayment, type OfPayer, postApcoPayment } from '../store/actions';

function askToLeave(address: string) {
  const leave = () =>
    openPaymentPage(address).then(NavigationService.back, () =>
      showAlert(
        strings('Alert.invalidRedirectionUrlTitle'),
        strings('Alert.invalidRedirectionUrlDescription'),
      ),
    );
  // Not cancelable, because only a spinner lies behind the question: dismissed without an answer,
  // it would leave the rider waiting there.
  showAlert(
    strings('Alert.outOfAppPaymentTitle'),
    strings('Alert.outOfAppPaymentDescription'),
    [
      { text: strings('Alert.cancel'), style: 'cancel', onPress: NavigationService.back },
      { text: strings('Alert.ok'), onPress: leave },
    ],
    { cancelable: false },
  );
}

function ApcoPayForm({ url, xml, userGroupId }: OfPayer & { url: string; xml: string }) {
  const dispatch = useDispatch();
  const { website } = useSelector(selectPayment);
  const onArrive = (address: string) => {
    // The test of `website` comes first because every string includes the empty one; an empty
    // setting would otherwise count as reached on the first page.
    if (website && address.includes(website)) dispatch(postApcoPayment({ userGroupId }));
  };
  return <WebPage html={hostedFormPage(url, xml)} onArrive={onArrive} />;
}

/** The provider's web page with its card form, inside the app or in the browser, as the set-up says. */
export function HostedCardForm({ userGroupId }: OfPayer) {
  const dispatch = useDispatch();
  const { response, inProgress, errors } = useSelector((state) => state.payment.getApcoPayment);
  const address = redirectOf(response);

  useEffect(() => {
    dispatch(getApcoPayment({ userGroupId }));
    return () => {
      dispatch(clearApcoPayment());
    };
  }, [dispatch, userGroupId]);
  useEffect(() => {
    if (address) askToLeave(address);
  }, [address]);

  if (address || inProgress) return <SpinnerLayer />;
  if (hasFailed(errors))
    return <LoadFailed onRetry={() => dispatch(getApcoPayment({ userGroupId }))} />;
  const { url, xml } = response;
  // Before the first request has started there is no error and no form yet, so nothing is drawn.
  return url && xml ? <ApcoPayForm url={url} xml={xml} userGroupId={userGroupId} /> : null;
}
