/*
 * Sells a package at the end of sign-up: the one for the fee, or credit. The route's payment
 * method decides which packages are candidates, and the rider's choice among them becomes the
 * purchase. Pressing the button freezes that purchase as the offer of a sheet, whose button then
 * starts a bank payment or charges the default source. IDEAL leaves for its own page before the
 * sheet. Progress of either payment blocks the buttons.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { now } from '@/core/client/clock';
import { IDEAL } from '@/core/constants';
import { NavigationService, type ScreenProps, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Package } from '@/core/records/wallet';
import { selectPackageSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { MINUTE } from '@/core/utils/time';
import { PaymentProgress } from '@/payments/components/PaymentProgress';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { getIsAsyncProvider } from '@/payments/pushMethods';
import { signUpHeader, toMap } from '@/payments/screens/header';
import { SignUpFeeModal } from '@/payments/sheets/SignUpFeeModal';
import { getCreditCards, postAsyncPayment } from '@/payments/store/actions';
import {
  selectAsyncPaymentInProgress,
  selectPurchaseBranchId,
  selectSellsFee,
} from '@/payments/store/selectors';
import { selectPaymentState } from '@/signin/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { useByTheClock } from '@/ui/useByTheClock';
import { PackagesView } from '../components/PackagesView';
import { usePackageColor } from '../components/usePackageColor';
import { buyPackage, getPackages } from '../store/actions';
import { selectBuyPackageInProgress, selectPackages } from '../store/selectors';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** A push method; for any other value the default source pays. */
    SignUpFee: { payment: string };
  }
}

export const signUpFeeNavigationOptions = () => signUpHeader();

/** Minutes in which the rider's bank may still pay. */
function useMinutesLeft() {
  const end = useSelector(({ payment }) => payment.asyncPaymentEnd);
  const isInitiated = useSelector(selectPaymentState) === 'PUSH_INITIATED';
  // Rounds up, so a minute that has begun still counts: one and a half minutes before the end
  // gives 2. The callback returns a string, which is turned back into a number below.
  const minutes = useByTheClock(() => String(Math.ceil((end - now()) / MINUTE)));
  // Without an initiated bank payment the answer is 0, whatever end time is in the store. A time
  // that has passed would be negative and is raised to 0.
  return isInitiated ? Math.max(Number(minutes), 0) : 0;
}

/**
 * Zero minutes stand for no payment under way, so the usual fee text is shown instead of the
 * countdown.
 */
function Welcome({ minutes }: { minutes: number }) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  return (
    <View style={[p.stepInset, { alignItems: 'center', gap: 10, paddingBottom: 8 }]}>
      <Icon name="driving-license" size={40} color={ink(colors)} />
      <Text accessibilityRole="header" style={p.headline}>
        {strings('Profile.welcomeTo')}
      </Text>
      <Text style={p.description}>
        {minutes > 0
          ? strings('Profile.signUpInitiated', { minutes })
          : strings('Profile.signUpFeeText')}
      </Text>
    </View>
  );
}

/**
 * No space is added between the two parts, so the text must end with one if it is wanted.
 */
const addLabel = ({ value, currency }: Package) =>
  strings('Balance.added') + getPriceWithCurrency(value, currency);

/** Sells the package that settles the sign-up fee, or credit if the fee can't be paid in the chosen way. */
export function SignUpFee({ route }: ScreenProps<'SignUpFee'>) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const dispatch = useDispatch();
  const colorOf = usePackageColor();
  const { signupPromotion } = useSelector(selectPackageSettings);
  const branch = useSelector(selectPurchaseBranchId);
  const packages = useSelector(selectPackages);
  const isBuying = useSelector(selectBuyPackageInProgress);
  // Covers both ways of paying, since the page can start either. It marks the screen's button, the
  // promotion link and the sheet as busy.
  const inProgress = useSelector(selectAsyncPaymentInProgress) || isBuying;
  // What the rider tapped, which may be nothing yet or a package no longer in the list. Use
  // purchase below for what would be bought.
  const [selectedPackage, setPackage] = useState<Package>();
  const [isOpen, setIsOpen] = useState(false);
  // The package that the sheet was opened with. The list may change in the meantime.
  const [offer, setOffer] = useState<Package>();

  // The page can be opened without params; then there is no push method and the default source
  // pays.
  const { payment } = route.params ?? {};
  // Narrows the free text of the route to a known push method. Everything below tests pushMethod,
  // not payment.
  const pushMethod = getIsAsyncProvider(payment) ? payment : undefined;
  // Tells whether the list contains a fee at all, which isn't the same as isFee: the promotion
  // link depends on the fee's existence, not on the way of paying.
  const hasFee = packages.some(({ signup }) => signup);
  const isFee = useSelector((state) => selectSellsFee(state, pushMethod !== undefined));
  const minutes = useMinutesLeft();
  // The signup mark may be absent, so it is made a boolean before comparing. With A marked, B
  // without a mark and C false, a fee sale leaves A, and a credit sale leaves B and C.
  const candidates = packages.filter(({ signup }) => Boolean(signup) === isFee);
  // Compared by code, because a reloaded list may hold new objects for the same packages. If the
  // choice is gone or none was made, the first candidate is taken; with no candidates this is
  // undefined and the footer disappears.
  const purchase = candidates.find(({ code }) => code === selectedPackage?.code) ?? candidates[0];

  useHardwareBack(toMap);
  useLoad(() => {
    dispatch(getPackages());
    dispatch(getCreditCards());
  });

  // Must keep its identity between renders. The focus effect below returns it as cleanup, so a new
  // function on each render would run the cleanup again and close the sheet right after it opened.
  const closeDialog = useCallback(() => setIsOpen(false), []);
  // Otherwise the sheet would still be open when the rider returns to this page, perhaps for another way to pay.
  useFocusEffect(useCallback(() => closeDialog, [closeDialog]));
  const pressScreenButton = (purchase: Package) => {
    // IDEAL gets a page of its own, which receives just the package code. The sheet stays closed
    // and the offer unset.
    if (pushMethod === IDEAL) {
      return NavigationService.navigate('Ideal', { code: purchase.code });
    }
    // The offer isn't cleared when the sheet closes, so the modal stays mounted with isOpen false
    // and keeps its content.
    setOffer(purchase);
    setIsOpen(true);
  };
  // Gets the code of the frozen offer, not of the current purchase. The token matters for the
  // default source alone and is dropped for a push method. The bank payment gets closeDialog
  // along, so that the action can close the sheet from outside the component.
  const pressModalButton = (packageCode: string, token?: string) =>
    dispatch(
      pushMethod
        ? postAsyncPayment({ branch, packageCode, pushMethod, closeDialog })
        : buyPackage({ packageToBuy: { packageCode, token } }),
    );

  return (
    <View style={p.screen}>
      <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
        <PaymentProgress />
        {isFee && <Welcome minutes={minutes} />}
        {/* With a single package there is nothing to choose. Without any, the view shows why and offers a retry. */}
        {candidates.length !== 1 && (
          <PackagesView
            signup={isFee}
            textDescription={!isFee}
            gutter={FORM_GUTTER}
            selectedPackage={selectedPackage}
            setPackage={setPackage}
          />
        )}
        {signupPromotion && hasFee && (
          <PressArea
            busy={inProgress}
            onPress={() => NavigationService.navigate('SignUpPromotion')}
            style={[p.frame, p.row, { minHeight: 52, margin: FORM_GUTTER, marginTop: 8 }]}
          >
            <Text style={[p.note, textStyles.body]}>{strings('Profile.promoCode')}</Text>
          </PressArea>
        )}
      </ScrollView>
      {purchase && (
        <Footer gutter={FORM_GUTTER}>
          <ButtonSubmit
            guarded
            text={isFee ? strings('Profile.signUpFeeBuy') : addLabel(purchase)}
            inProgress={inProgress}
            call={() => pressScreenButton(purchase)}
            customButtonWrapperStyles={{
              backgroundColor: colorOf('BUY_PACKAGE_BUTTON', colors.ACTIVE_BUTTON),
            }}
          />
        </Footer>
      )}
      {offer && (
        <SignUpFeeModal
          isOpen={isOpen}
          closeModal={closeDialog}
          purchase={offer}
          provider={pushMethod}
          inProgress={inProgress}
          buttonOnPress={(token) => pressModalButton(offer.code, token)}
        />
      )}
    </View>
  );
}
