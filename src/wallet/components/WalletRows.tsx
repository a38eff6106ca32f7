/*
 * Lists the wallet's links to packages, vouchers and unpaid invoices, each a pressable row that
 * navigates to its screen. WalletRows reads the vouchers and invoices from the store and decides
 * which rows appear, while Row handles the drawing and the loading state. Nothing is fetched here:
 * the component relies on the store being filled elsewhere and re-renders when the selected values
 * change.
 */
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { useWalletColor } from '@/payments/components/useWalletColor';
import { selectUnpaidInvoices } from '@/payments/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { faintInk } from '@/ui/theme/ink';
import { selectConstraintVouchers, selectConstraintVouchersInProgress } from '../store/selectors';

/**
 * The route goes straight to the navigator without parameters, so each of these names must be a
 * screen that opens without any.
 */
interface RowProps {
  route: 'Balance' | 'Vouchers' | 'Invoices';
  icon: string;
  color: string;
  text: string;
  count?: number;
  isLoading?: boolean;
}

/**
 * While loading, a spinner takes the place of both the count and the chevron. Without a count, as
 * for packages, the text before the chevron stays empty, but a count of 0 is shown as "0".
 */
function Row({ route, icon, color, text, count, isLoading }: RowProps) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  return (
    <PressArea
      busy={isLoading}
      onPress={() => NavigationService.navigate(route)}
      style={[p.panel, p.row]}
    >
      <Icon name={icon} size={24} color={color} />
      <Text style={p.rowText}>{text}</Text>
      {isLoading ? (
        <Spinner size={20} color={colors.PRIMARY} />
      ) : (
        <>
          <Text style={p.note}>{count}</Text>
          <Icon name={forwardChevron()} size={20} color={faintInk(colors)} />
        </>
      )}
    </PressArea>
  );
}

/** Rows for packages, vouchers and unpaid invoices. */
export function WalletRows({ withPackages }: { withPackages: boolean }) {
  const { PRIMARY } = Colors.colors;
  // Called without a group, unlike usePackageColor, which asks for the colours of packages and
  // memberships. The voucher and invoice rows share the result, and the packages row takes PRIMARY
  // directly.
  const color = useWalletColor()('VOUCHERS_ICON', PRIMARY);
  // May be undefined, hence the optional chaining below: the row then has no count, while an empty
  // list gives 0.
  const vouchers = useSelector(selectConstraintVouchers);
  const isLoading = useSelector(selectConstraintVouchersInProgress);
  // Read without a guard, so the selector has to return a list even when there are no invoices.
  const invoices = useSelector(selectUnpaidInvoices);
  // The voucher row is always there, the other two depend on a condition. Comparing the length
  // with 0 yields false for an empty list, where the length itself would put a bare 0 among the
  // rows.
  return (
    <>
      {withPackages && (
        <Row route="Balance" icon="package" color={PRIMARY} text={strings('Payment.packages')} />
      )}
      <Row
        route="Vouchers"
        icon="voucher"
        color={color}
        text={strings('Vouchers.title')}
        count={vouchers?.length}
        isLoading={isLoading}
      />
      {invoices.length > 0 && (
        <Row
          route="Invoices"
          icon="alert-triangle"
          color={color}
          text={strings('Balance.unpaidInvoices')}
          count={invoices.length}
        />
      )}
    </>
  );
}
