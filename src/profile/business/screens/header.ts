import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { paymentHeader, toMap, toWallet } from '@/payments/screens/header';

/** Where the rider has come from. */
export interface BusinessParams {
  /** A sheet is open, whose backdrop covers the header. */
  isOpen?: boolean;
  /** Closing leads to the map, not to the wallet. */
  map?: boolean;
}

export const FROM_WALLET = { isOpen: false, map: false };

export const TITLE = 'BusinessAccount.businessProfile';

export const toIntro = () => NavigationService.navigate('Business');

export function businessHeader(
  { isOpen, map }: BusinessParams = {},
  header: Parameters<typeof paymentHeader>[0] = {},
) {
  return {
    ...paymentHeader({ ...header, onClose: map ? toMap : toWallet }),
    ...(isOpen && { headerStyle: { backgroundColor: `${Colors.colors.BLACK_100}1A` } }),
  };
}
