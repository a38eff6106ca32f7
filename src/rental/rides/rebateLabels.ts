import type { AppliedRebate } from '@/core/records/rental';

interface RebateLabel {
  glyph: string;
  /** A text key below "Bookings.bookingRebatesLabels". */
  title: string;
  color: 'SUCCESS' | 'DANGER_200';
}

const label = (
  glyph: string,
  title: string,
  color: RebateLabel['color'] = 'SUCCESS',
): RebateLabel => ({ glyph, title, color });

/** Only names: language and colours may change before a row is drawn. */
export const REBATE_LABELS: Readonly<Record<string, RebateLabel>> = {
  PROMOTION: label('promotion', 'promotion'),
  VEHICLE_PROMOTION: label('promotion', 'vehiclePromotion'),
  GEOFENCE_PROMOTION: label('promotion', 'promotion'),
  GEOFENCE_SURCHARGE: label('surcharge', 'surcharge', 'DANGER_200'),
  PACKAGE: label('voucher', 'vouchers'),
  SINGLE_USE_VOUCHER: label('voucher', 'singleUseVoucher'),
  SUBSCRIPTION: label('voucher', 'subscription'),
  CUSTOMER_CARE: label('voucher', 'customerCare'),
  REWARD: label('promotion', 'reward'),
  FREE_REWARD: label('promotion', 'freeReward'),
  RIDE_PASS: label('ride-pass', 'ridePass'),
};

/** Undefined for an unknown kind of rebate, which gets no row. */
export function labelOf({ type, voucherable }: AppliedRebate): RebateLabel | undefined {
  // A package without a value is a ride pass.
  const isPass = type === 'PACKAGE' && typeof voucherable?.value !== 'number';
  const key = isPass ? 'RIDE_PASS' : type;
  return Object.hasOwn(REBATE_LABELS, key) ? REBATE_LABELS[key] : undefined;
}
