import { useEffect, useMemo } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Package } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { NoRows } from '@/ui/components/LoadStates';
import { Text } from '@/ui/components/Text';
import { GUTTER, pageStyles } from '@/ui/theme/pageStyles';
import { getPackages } from '../store/actions';
import { selectPackagesLoad } from '../store/selectors';
import { OfferRow } from './OfferCard';
import { PackageBenefits } from './PackageBenefits';
import { PackageCard } from './PackageCard';

interface PackagesViewProps {
  selectedPackage?: Package;
  /** Called with the rider's choice; before that with the preselected package. */
  setPackage(chosen: Package | undefined): void;
  /** Shows the sign-up packages instead. */
  signup?: boolean;
  /** A title above the cards. */
  textDescription?: boolean;
  /** For screens with another distance from the edge. */
  gutter?: number;
}

/** The branch's packages, and what the chosen one holds. */
export function PackagesView({
  selectedPackage,
  setPackage,
  signup = false,
  textDescription = true,
  gutter = GUTTER,
}: PackagesViewProps) {
  const inset = { paddingHorizontal: gutter };
  const dispatch = useDispatch();
  const load = useSelector(selectPackagesLoad);
  const held = load.packages;
  const packages = useMemo(
    () => held.filter((offer) => Boolean(offer.signup) === signup),
    [held, signup],
  );

  // A choice from another branch's list is replaced by this branch's package.
  const shown =
    packages.find(({ code }) => code === selectedPackage?.code) ??
    packages[packages.length > 2 ? 1 : 0];
  useEffect(() => {
    if (shown !== selectedPackage) setPackage(shown);
  }, [shown, selectedPackage, setPackage]);

  if (!shown) {
    return (
      <NoRows
        load={load}
        onRetry={() => dispatch(getPackages())}
        icon="package"
        text={strings('Balance.noPackages')}
      />
    );
  }
  return (
    <>
      {textDescription && (
        <Text accessibilityRole="header" style={[pageStyles(Colors.colors).heading, inset]}>
          {strings('Balance.chooseAmount')}
        </Text>
      )}
      <OfferRow gutter={gutter}>
        {packages.map((offer) => (
          <PackageCard
            key={offer.code}
            offer={offer}
            isSelected={offer === shown}
            onPress={() => setPackage(offer)}
          />
        ))}
      </OfferRow>
      <View style={inset}>
        <PackageBenefits offer={shown} />
      </View>
    </>
  );
}
