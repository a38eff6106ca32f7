import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { paymentHeader, toMap, toWallet } from '@/payments/screens/header';

/** How the header looks, and where it leads. */
export interface BusinessParams {
  /** A sheet is open, so the header is darkened like the rest of the screen. */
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
