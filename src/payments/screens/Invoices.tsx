import { ScrollView, View } from 'react-native';
import { NavigationService, useLoad } from '@/core/navigation';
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
      {/* The text has a line break that fits only one width of screen. */}
      <Text style={[w.note, w.fill]}>{text.replaceAll('\n', ' ')}</Text>
    </View>
  );
}

function PayFooter({ invoices, currency }: { invoices: Invoice[]; currency?: string }) {
  const w = pageStyles(Colors.colors);
  const dispatch = useDispatch();
  const inProgress = useSelector(getPaymentProgress);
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
      {charged !== total ? (
        <View style={w.row}>
          <Text style={[w.note, w.fill]}>{strings('Balance.chargedNow')}</Text>
          <Text style={w.amount}>{charged}</Text>
        </View>
      ) : null}
      <Information text={strings('Balance.invoicePaymentInfo')} />
      <ButtonSubmit
        guarded
        text={strings('Balance.pay')}
        inProgress={inProgress}
        call={onPayHandler}
      />
    </Footer>
  );
}

const contact = (address: string) =>
  links.open(address).catch(() => showAlert(strings('Balance.supportError')));

function SupportFooter({ isRefused }: { isRefused: boolean }) {
  const { email, phone } = useSelector(selectSupportMethods);
  return (
    <Footer>
      {isRefused && <Information text={strings('Balance.unableToProcessInfo')} />}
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

/** The rider's unpaid invoices, and the button to pay them. */
export function Invoices() {
  const w = pageStyles(Colors.colors);
  const dispatch = useDispatch();
  const invoices = useSelector(selectUnpaidInvoices);
  const load = useSelector((state) => state.payment.unpaidInvoices);
  const currency = useSelector(selectBalanceCurrency);
  useHardwareBack(NavigationService.back);
  useLoad(() => void dispatch(requestUnpaidInvoices()));

  return (
    <View style={w.screen}>
      {invoices.length === 0 ? (
        <NoRows
          load={load}
          onRetry={() => dispatch(requestUnpaidInvoices())}
          icon="wallet"
          text={strings('Balance.noUnpaidInvoices')}
        />
      ) : (
        <ScrollView contentContainerStyle={w.cards}>
          {invoices.map((invoice) => (
            <InvoiceItem key={invoice.invoiceId} invoice={invoice} currency={currency} />
          ))}
        </ScrollView>
      )}
      {payableOf(invoices).length > 0 ? (
        <PayFooter invoices={invoices} currency={currency} />
      ) : (
        <SupportFooter isRefused={invoices.length > 0} />
      )}
    </View>
  );
}
