/*
 * Lists the vouchers held in the store and opens the details of the one that is tapped. The outer
 * component keeps the choice and draws the sheet, while the inner one decides between waiting,
 * failure, an empty text and the list. Here only the retry button dispatches the request, so the
 * page relies on a load started elsewhere.
 */
import { useState } from 'react';
import { FlatList, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Voucher } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useListEnd } from '@/ui/components/Footer';
import { Empty, LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { pageStyles } from '@/ui/theme/pageStyles';
import { VoucherItem } from '../components/VoucherItem';
import { SubscriptionInfoModal } from '../sheets/SubscriptionInfoModal';
import { getConstraintVouchers } from '../store/actions';
import { selectConstraintVouchers, selectConstraintVouchersInProgress } from '../store/selectors';

/**
 * With the swipe off, the header's button and the hardware key both leave through
 * NavigationService.back.
 */
export const vouchersNavigationOptions = () =>
  pageHeader({ title: 'Vouchers.title', onBack: NavigationService.back, gestureEnabled: false });

interface VouchersListProps {
  /** Undefined while they load, and after a failure. */
  vouchers?: Voucher[];
  choose(voucher: Voucher): void;
}

function VouchersList({ vouchers, choose }: VouchersListProps) {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const listEnd = useListEnd();
  const dispatch = useDispatch();
  const inProgress = useSelector(selectConstraintVouchersInProgress);
  // The order of these checks matters. A running request hides even a list that is already there,
  // and a missing list must be told from an empty one before its length is read.
  if (inProgress) return <Waiting />;
  if (!vouchers) return <LoadFailed onRetry={() => dispatch(getConstraintVouchers())} />;
  if (vouchers.length === 0) {
    return <Empty icon="voucher" iconColor={colors.DANGER} text={strings('Vouchers.noVouchers')} />;
  }
  return (
    <FlatList
      data={vouchers}
      renderItem={({ item }) => <VoucherItem voucher={item} onPress={() => choose(item)} />}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[s.cards, listEnd]}
    />
  );
}

/** The vouchers of the rider's purchases. */
export function Vouchers() {
  const vouchers = useSelector(selectConstraintVouchers);
  // Holds the voucher itself, so a reloaded list does not change an open sheet. Undefined unmounts
  // the sheet.
  const [selected, setSelected] = useState<Voucher>();
  useHardwareBack(NavigationService.back);
  return (
    <View style={pageStyles(Colors.colors).screen}>
      <VouchersList vouchers={vouchers} choose={setSelected} />
      {selected && (
        <SubscriptionInfoModal voucher={selected} closeModal={() => setSelected(undefined)} />
      )}
    </View>
  );
}
