/*
 * Lets a rider compare membership plans and open the sheet for joining one. The plans come from
 * the store, and the selection is worked out on each render from the code last pressed. The cards,
 * the benefits below them and the button all follow that one selection. Opening the sheet fixes
 * the plan it shows, apart from what is selected later.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Subscription } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { Empty, LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { pageStyles } from '@/ui/theme/pageStyles';
import { OfferRow } from '../components/OfferCard';
import { PlanBenefits } from '../components/PlanBenefits';
import { SubscriptionCard } from '../components/SubscriptionCard';
import { usePackageColor } from '../components/usePackageColor';
import { MembershipModal } from '../sheets/MembershipModal';
import { getSubscriptions } from '../store/actions';
import { selectSubscriptions, selectSubscriptionsInProgress } from '../store/selectors';
import { useFirstLoad } from '../useFirstLoad';

export const membershipPackagesNavigationOptions = () =>
  pageHeader({
    title: 'Membership.membership',
    // Names its target, so the header leads to the introduction even if this screen was opened
    // from elsewhere.
    onBack: () => NavigationService.navigate('Membership'),
    onClose: () => NavigationService.navigate('Payment'),
    gestureEnabled: false,
  });

/** The membership plans of the closest branch. */
export function MembershipPackages() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const colorOf = usePackageColor();
  const dispatch = useDispatch();
  const plans = useSelector(selectSubscriptions);
  const isLoading = useSelector(selectSubscriptionsInProgress);
  // Holds the code and not the plan, so a choice survives a reload that replaces the plan objects.
  const [chosenCode, setChosenCode] = useState<string>();
  // Kept apart from the offer, so closing the sheet doesn't take away the plan it is showing.
  const [isOpen, setIsOpen] = useState(false);
  // The plan that the sheet was opened with. The list may change in the meantime.
  const [offer, setOffer] = useState<Subscription>();

  useHardwareBack(NavigationService.back);
  useFirstLoad(getSubscriptions);

  // The rider's choice comes first, then the highlighted plan, then the first. With plans A, B and
  // C, B highlighted and nothing pressed, B is selected; pressing C selects C, and if a reload
  // drops C it is B again. An empty list selects nothing, which shows the empty state.
  const selected =
    plans?.find(({ code }) => code === chosenCode) ??
    plans?.find(({ highlight }) => highlight) ??
    plans?.[0];

  // Used only when there are no plans in the store at all. An empty list counts as loaded and
  // doesn't get here.
  const missing = isLoading ? (
    <Waiting />
  ) : (
    <LoadFailed onRetry={() => dispatch(getSubscriptions())} />
  );
  // Copies the current selection before opening, so the sheet has its plan from the moment it
  // opens.
  const becomeMember = () => {
    setOffer(selected);
    setIsOpen(true);
  };
  // Comparing plan objects is enough to mark the selected card, because the selection is taken
  // from the same array.
  return (
    <View style={s.screen}>
      {plans ? (
        <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
          <OfferRow>
            {plans.map((plan) => (
              <SubscriptionCard
                key={plan.code}
                plan={plan}
                isSelected={plan === selected}
                selectSubscription={() => setChosenCode(plan.code)}
              />
            ))}
          </OfferRow>
          {selected ? (
            <PlanBenefits plan={selected} />
          ) : (
            <Empty icon="users" text={strings('Balance.noPackages')} />
          )}
        </ScrollView>
      ) : (
        missing
      )}
      <Footer>
        <ButtonSubmit
          text={strings('Membership.membershipBecomeMember')}
          call={becomeMember}
          customButtonWrapperStyles={{
            backgroundColor: colorOf('BECOME_A_MEMBER_BUTTON', colors.ACTIVE_BUTTON),
          }}
        />
      </Footer>
      <MembershipModal isOpen={isOpen} closeModal={() => setIsOpen(false)} selected={offer} />
    </View>
  );
}
