import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectInsurance } from '@/signin/store/selectors';
import { IntroCard } from '@/ui/components/IntroCard';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { paymentStyles } from '../components/paymentStyles';
import { DamageProtectionModal } from '../sheets/DamageProtectionModal';
import { getCreditCards } from '../store/actions';
import { paymentHeader, toMap, toWallet } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `map`: closing leads back to the map, not to the wallet. */
    Insurance: { isOpen?: boolean; map?: boolean } | undefined;
  }
}

const wayBack = ({ route }: ScreenProps<'Insurance'>) => (route.params?.map ? toMap : toWallet);

export const insuranceNavigationOptions = (props: ScreenProps<'Insurance'>) =>
  paymentHeader({ onClose: wayBack(props) });

/** Introduces damage protection. */
export function Insurance(props: ScreenProps<'Insurance'>) {
  const dispatch = useDispatch();
  const bottom = useBottomInset();
  const isProtected = Boolean(useSelector(selectInsurance));
  const [isOpen, setIsOpen] = useState(false);
  useHardwareBack(NavigationService.back);
  useEffect(() => {
    dispatch(getCreditCards());
  }, [dispatch]);

  return (
    <View style={[paymentStyles(Colors.colors).screen, { paddingBottom: bottom }]}>
      <IntroCard
        iconName="shield"
        text={strings('Insurance.insurance')}
        description={strings('Insurance.insuranceDesc')}
        buttonText={strings('Payment.getStarted')}
        buttonOnPress={() => setIsOpen(true)}
        modal={
          <DamageProtectionModal
            isOpen={isOpen}
            closeModal={() => setIsOpen(false)}
            isProtected={isProtected}
            onBuy={wayBack(props)}
          />
        }
      />
    </View>
  );
}
