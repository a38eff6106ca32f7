import type { Voucher } from './wallet';

/** The rider's vouchers include declined and unpaid orders. */
export const isPaid = ({ status }: Voucher) => status !== 'PENDING' && status !== 'CANCELED';

/** Whether the voucher began at this time or later. Both times are the backend's. */
export const isSince = ({ validFrom }: Voucher, since: number) => Date.parse(validFrom) >= since;
