import { ScrollView, View } from 'react-native';
import { NavigationService, type ScreenProps, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Invoice } from '@/core/records/payment';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { phoneAddress } from '@/core/utils/addresses';
import { getPriceWithCurrency, sumOf } from '@/core/utils/money';
import { showAlert } from '@/platform/alert';
import { links } from '@/platform/links';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { NoRows } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { pageStyles } from '@/ui/theme/pageStyles';
import { InvoiceItem } from '../components/InvoiceItem';
import { amountOwed, payableOf } from '../sources';
import { payUnpaidInvoices, requestUnpaidInvoices } from '../store/actions';
import {
  getPaymentProgress,
  selectBalanceCurrency,
  selectShowsSources,
  selectUnpaidInvoices,
} from '../store/selectors';
import { paymentHeader, toWallet } from './header';

export const invoicesScreenOptions = () =>
  paymentHeader({ title: 'Balance.unpaidInvoices', onBack: toWallet });

function Information({ text }: { text: string }) {
  const w = pageStyles(Colors.colors);
  return (
    <View style={[w.row, { marginVertical: 14 }]}>
      <View style={[w.tile, w.framed]}>
        <Icon name="info" size={20} color={Colors.colors.BLUE} />
      </View>
      {/* The text's own break fits only one width. */}
      <Text style={[w.note, w.fill]}>{text.replaceAll('\n', ' ')}</Text>
    </View>
  );
}

interface PayFooterProps {
  invoices: Invoice[];
  currency?: string;
  onSwitch(): void;
}

function PayFooter({ invoices, currency, onSwitch }: PayFooterProps) {
  const w = pageStyles(Colors.colors);
  const dispatch = useDispatch();
  const { COLORMODE, WHITE, PRIMARY } = Colors.colors;
  const inProgress = useSelector(getPaymentProgress);
  const showsSources = useSelector(selectShowsSources);
  const priceOf = (list: Invoice[]) => getPriceWithCurrency(sumOf(list.map(amountOwed)), currency);
  const total = priceOf(invoices);
  const charged = priceOf(payableOf(invoices));
  const onPayHandler = () =>
    showAlert(strings('Balance.confirmation'), strings('Balance.confirmationText'), [
      { text: strings('Balance.cancel'), style: 'cancel' },
      { text: strings('Balance.pay'), onPress: () => dispatch(payUnpaidInvoices()) },
    ]);
  return (
    <Footer>
      <View style={[w.line, { marginTop: 0 }]} />
      {total ? (
        <View style={w.row}>
          <Text style={[w.heading, w.fill]}>{strings('Balance.total')}</Text>
          <Text style={w.heading}>{total}</Text>
        </View>
      ) : null}
      {charged ? (
        <View style={w.row}>
          <Text style={[w.note, w.fill]}>{strings('Balance.chargedNow')}</Text>
          <Text style={w.amount}>{charged}</Text>
        </View>
      ) : null}
      {/* Without its name: an owner's company may be the one that pays. */}
      {showsSources && (
        <View style={w.row}>
          <Text style={[w.note, w.fill]}>{strings('BusinessAccount.paymentMethod')}</Text>
          <PressArea busy={inProgress} onPress={onSwitch} hitSlop={14}>
            <Text style={[w.amount, { color: COLORMODE ? WHITE : PRIMARY }]}>
              {strings('Payment.switch')}
            </Text>
          </PressArea>
        </View>
      )}
      <Information text={strings('Balance.invoicePaymentInfo')} />
      <ButtonSubmit text={strings('Balance.pay')} inProgress={inProgress} call={onPayHandler} />
    </Footer>
  );
}

const contact = (address: string) =>
  links.open(address).catch(() => showAlert(strings('Balance.supportError')));

function SupportFooter() {
  const { email, phone } = useSelector(selectSupportMethods);
  return (
    <Footer>
      <Information text={strings('Balance.unableToProcessInfo')} />
      <ButtonSubmit text={strings('Balance.sendMessage')} call={() => contact(`mailto:${email}`)} />
      <ButtonSubmit
        white
        text={strings('Balance.callSupport')}
        call={() => contact(phoneAddress(phone))}
        customButtonWrapperWhiteStyles={{ borderWidth: 0 }}
      />
    </Footer>
  );
}

/** What the rider still owes, and the way to settle it. */
export function Invoices({ navigation }: Pick<ScreenProps<'Invoices'>, 'navigation'>) {
  const w = pageStyles(Colors.colors);
  const dispatch = useDispatch();
  const invoices = useSelector(selectUnpaidInvoices);
  const load = useSelector((state) => state.payment.unpaidInvoices);
  const currency = useSelector(selectBalanceCurrency);
  useHardwareBack(NavigationService.back);
  useLoad(() => void dispatch(requestUnpaidInvoices()));

  if (invoices.length === 0) {
    return (
      <View style={w.screen}>
        <NoRows
          load={load}
          onRetry={() => dispatch(requestUnpaidInvoices())}
          icon="wallet"
          text={strings('Balance.noUnpaidInvoices')}
        />
      </View>
    );
  }
  return (
    <View style={w.screen}>
      <ScrollView contentContainerStyle={w.cards}>
        {invoices.map((invoice) => (
          <InvoiceItem key={invoice.invoiceId} invoice={invoice} currency={currency} />
        ))}
      </ScrollView>
      {payableOf(invoices).length > 0 ? (
        <PayFooter
          invoices={invoices}
          currency={currency}
          // The wallet may also lie below, and going back to it would close this page.
          onSwitch={() => navigation.push('Payment', { isAside: true })}
        />
      ) : (
        <SupportFooter />
      )}
    </View>
  );
}
