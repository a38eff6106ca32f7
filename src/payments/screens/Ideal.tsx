import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { IDEAL } from '@/core/constants';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useListEnd } from '@/ui/components/Footer';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { TextField } from '@/ui/components/TextField';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { faintInk, hairline } from '@/ui/theme/ink';
import { banks } from '../banks';
import { paymentStyles } from '../components/paymentStyles';
import { postAsyncPayment } from '../store/actions';
import { selectAsyncPaymentInProgress, selectPurchaseBranchId } from '../store/selectors';
import { paymentHeader } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** The package to buy. */
    Ideal: { code: string };
  }
}

export const idealNavigationOptions = () =>
  paymentHeader({ title: 'Payment.selectsBank', onBack: NavigationService.back });

/** Asks for the rider's bank, and opens its page. */
export function Ideal({ route }: ScreenProps<'Ideal'>) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const dispatch = useDispatch();
  const branch = useSelector(selectPurchaseBranchId);
  const { code: packageCode } = route.params;
  const [search, setSearch] = useState('');
  const isOpening = useSelector(selectAsyncPaymentInProgress);
  const [chosen, setChosen] = useState<string>();
  const shown = banks.filter(({ name }) => name.includes(search));
  const { ref, overlap } = useKeyboardOverlap();
  const listEnd = useListEnd();
  useHardwareBack(NavigationService.back);

  const payAt = (info: string) => {
    setChosen(info);
    dispatch(postAsyncPayment({ branch, packageCode, info, pushMethod: IDEAL }));
  };

  return (
    <View ref={ref} style={[p.screen, { paddingBottom: overlap }]}>
      <ScrollView contentContainerStyle={[p.rows, listEnd]} keyboardShouldPersistTaps="handled">
        <View style={[p.panel, p.row]}>
          <Icon name="search" size={20} color={colors.GRAY_100} />
          <TextField
            placeholder={strings('Payment.search')}
            selectionColor={colors.PRIMARY}
            autoCorrect={false}
            value={search}
            onChangeText={setSearch}
            style={p.input}
          />
        </View>
        {shown.length > 0 && (
          <View style={p.panel}>
            {shown.map(({ id, name, issuer }, index) => (
              <PressArea
                key={id}
                accessibilityLabel={name}
                busy={isOpening}
                onPress={() => payAt(issuer)}
                style={[p.row, index > 0 && { borderTopWidth: 1, borderColor: hairline(colors) }]}
              >
                <Text style={p.rowText}>{name}</Text>
                {isOpening && issuer === chosen ? (
                  <Spinner size={20} color={colors.PRIMARY} />
                ) : (
                  <Icon name={forwardChevron()} size={20} color={faintInk(colors)} />
                )}
              </PressArea>
            ))}
          </View>
        )}
      </ScrollView>
    </View>
  );
}
