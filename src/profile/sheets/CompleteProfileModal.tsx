/*
 * Draws a pressable progress banner for the open step of a rider's onboarding. The outer component
 * derives the step from selectOnboarding, sets the visibility of the map's tab bar and requests
 * the packages when they matter. Its effects run even while it renders nothing, so hiding the
 * banner during a ride doesn't stop them. Banner shows the step and decides where a press leads.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectNavigation, selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { isLightColor } from '@/core/utils/colours';
import { calculateProgressBar } from '@/core/utils/profile';
import { setMapTabVisible } from '@/map/store/actions';
import { selectRental } from '@/map/store/selectors';
import { redirection } from '@/signin/store/actions';
import { selectCustomer, selectCustomerInProgress } from '@/signin/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { ProgressBar } from '@/ui/components/ProgressBar';
import { Spinner } from '@/ui/components/Spinner';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { forwardArrow } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { ink, plainGround } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { getPackages } from '@/wallet/store/actions';
import { type OpenStep, selectOnboarding, stepNumber } from '../onboarding';

const TITLES = {
  profile: 'Profile.profile',
  verification: 'DrivingLicense.verification',
  payment: 'Profile.wallet',
};

/**
 * An empty list that has been fetched counts as an answer. Without the second test, a branch that
 * has no packages would look as if it still had to be asked.
 */
const selectLacksPackages = ({ packages: { getPackages: held } }: RootState) =>
  held.packages.length === 0 && !held.packagesFetched;

/** The gates don't ask this rider for a payment source. */
const selectOwesNoGate = (state: RootState) =>
  selectCustomer(state).signupFeeSettled && !selectPayment(state).obligatory;

/** Replaces the scan button until the account is ready for a ride, and opens the next step. */
export function CompleteProfileModal() {
  const dispatch = useDispatch();
  const onboarding = useSelector(selectOnboarding);
  // The buttons of a ride or reservation are in the same place.
  const holdsVehicle = useSelector((state) => selectRental(state) !== undefined);
  // For a rider whose licence was rejected, the tab bar stays as it is.
  const isDecided = onboarding !== 'unknown' && onboarding !== 'rejected';
  // Both "done" and the undecided states give no step, and so no banner. They differ in isDecided:
  // "done" still reaches the effect below and shows the tab bar, while "unknown" and "rejected"
  // leave it untouched.
  const step = isDecided && onboarding !== 'done' ? onboarding : undefined;

  useEffect(() => {
    if (isDecided) dispatch(setMapTabVisible(!step));
  }, [dispatch, isDecided, step]);

  // The packages of the closest branch tell whether there is a sign-up fee.
  const lacksPackages = useSelector(selectLacksPackages);
  // "done" counts too, because a sign-up fee can't be ruled out until the packages have come. The
  // earlier steps do without them.
  const needsPackages = lacksPackages && (onboarding === 'payment' || onboarding === 'done');
  useEffect(() => {
    if (needsPackages) dispatch(getPackages());
  }, [dispatch, needsPackages]);

  // Banner is a component of its own, so its selectors and its step count run only while it is
  // shown.
  return step && !holdsVehicle ? <Banner step={step} /> : null;
}

function Banner({ step }: { step: OpenStep }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const { veriff, wallet } = useSelector(selectNavigation);
  const isLoading = useSelector(selectCustomerInProgress);
  const owesNoGate = useSelector(selectOwesNoGate);
  const marginBottom = useBottomInset();
  const title = strings(TITLES[step]);
  // Used for the length of the bar and for the position of the step, so the two rest on the same
  // count.
  const count = calculateProgressBar();

  // The order of the tests matters. Payment without a wallet goes to the sign-up fee; payment with
  // one goes to the Payment page if the fee is settled and a payment source isn't obligatory; all
  // else is left to redirection. With the first two swapped, a rider with a settled fee but no
  // wallet would land on Payment.
  const press = () => {
    if (step === 'payment' && !wallet) {
      // Without a wallet, the gates ask for no payment.
      return NavigationService.navigate('SignUpFee', { payment: '' });
    }
    if (step === 'payment' && owesNoGate) return NavigationService.navigate('Payment');
    dispatch(redirection());
  };

  // The label joins the heading and the step, as in "Complete your Profile: Profile", so a screen
  // reader gets both from one button. The spinner only replaces the arrow; the press handler stays
  // attached while the customer is loading.
  return (
    <PressArea
      accessibilityLabel={`${strings('Profile.profileUncomplete')}: ${title}`}
      onPress={press}
      style={[s.bar, { marginBottom }]}
    >
      <View style={s.square}>
        <Icon
          name="user"
          size={24}
          color={isLightColor(colors.PRIMARY) ? colors.BLACK : colors.WHITE}
        />
      </View>
      <ProgressBar
        title={title}
        state={stepNumber(step, veriff, count)}
        length={count}
        customProgressBar={s.progress}
      />
      <View style={s.end}>
        {isLoading ? (
          <Spinner size={24} color={ink(colors)} />
        ) : (
          <Icon name={forwardArrow()} size={26} color={ink(colors)} />
        )}
      </View>
    </PressArea>
  );
}

/**
 * `start` and `end` mirror the bar in right-to-left layouts. The margin set in Banner adds to
 * `bottom`: an inset of 34 puts the bar 70 above the edge. The fixed width of `end` keeps the
 * progress bar from shifting when the spinner of 24 and the arrow of 26 change places.
 */
const styles = createStyles((colors) => ({
  bar: {
    position: 'absolute',
    start: GUTTER,
    end: GUTTER,
    // Above the map's credits.
    bottom: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 12,
    borderRadius: corners.card,
    backgroundColor: plainGround(colors),
    ...softShadow,
  },
  square: {
    width: 44,
    height: 44,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.PRIMARY,
  },
  progress: { flex: 1, width: 'auto', paddingBottom: 0 },
  end: { width: 32, alignItems: 'center' },
}));
