import type { Destination } from '@/core/navigation';
import type { RentalRequirement } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { plainWords } from '@/core/utils/text';

interface RequirementGroup {
  codes: readonly string[];
  /** A key below "Status". A card with a button has that button's text there, too. */
  key: string;
  glyph?: string;
  /** Where the rider can meet these requirements. */
  way?: Destination;
}

export const REQUIREMENT_GROUPS: readonly RequirementGroup[] = [
  {
    codes: [
      'SIGNUP',
      'EMAIL',
      'PHONE',
      'FIRST_NAME',
      'LAST_NAME',
      'BIRTHDATE',
      'STREET',
      'POSTCODE',
      'CITY',
      'COUNTRY',
    ],
    key: 'userProfileRequirements',
    glyph: 'user',
    way: { route: 'EditProfile' },
  },
  {
    codes: ['PAYMENT_SOURCE', 'PAYMENT_ANY', 'PAYMENT_PUSH'],
    key: 'paymentRequirements',
    glyph: 'wallet',
    way: { route: 'Payment' },
  },
  {
    codes: ['LICENSE', 'MANUAL', 'USER_REQUIRED_DRIVING_LICENCE_TYPE_PRESENT'],
    key: 'drivingRequirements',
    glyph: 'driving-license',
    way: { route: 'DrivingLicense' },
  },
  { codes: ['MINIMUM_AGE', 'MAXIMUM_AGE'], key: 'ageRequirements' },
  {
    codes: ['USER_HAVE_ENOUGH_BALANCE'],
    key: 'balanceRequirements',
    glyph: 'wallet',
    way: { route: 'Balance' },
  },
  { codes: ['TERMS_ACCEPTED_LATEST', 'TERMS_ACCEPTED'], key: 'termsRequirements' },
  { codes: ['USER_IS_NOT_LOCKED'], key: 'userRequirements' },
  { codes: ['SIGNUP_FEE_PUSH', 'SIGNUP_FEE_SOURCE'], key: 'signUpFee', glyph: 'wallet' },
  {
    codes: ['USER_HAS_NO_UNPAID_INVOICES'],
    key: 'unpaidInvoicesRequirement',
    glyph: 'wallet',
    way: { route: 'Invoices' },
  },
  {
    codes: ['RIDE_PASS'],
    key: 'ridePassRequirement',
    glyph: 'ride-pass',
    way: { route: 'RidePasses' },
  },
];

export interface RequirementsCard {
  title?: string;
  messages: string[];
  /** A single message is shown sentence by sentence, the second one in bold. */
  isAge?: boolean;
  button?: Destination & { glyph?: string; label: string };
}

interface Rider {
  isLicenseRejected: boolean;
  /** The sign-up fee is charged to the rider's card. Otherwise they pay it through a bank. */
  paysFeeByCard: boolean;
}

/** One card for each group of requirements, in the backend's order; unknown ones get a card each. */
export function getRequirementsCards(
  requirements: readonly RentalRequirement[],
  rider: Rider,
): RequirementsCard[] {
  const cards: RequirementsCard[] = [];
  const byGroup = new Map<RequirementGroup, RequirementsCard>();
  for (const { rentalRequirement = '', message = plainWords(rentalRequirement) } of requirements) {
    const group = REQUIREMENT_GROUPS.find(({ codes }) => codes.includes(rentalRequirement));
    const present = group && byGroup.get(group);
    if (present) {
      present.messages.push(message);
      continue;
    }
    const card = group ? cardOf(group, rider) : { messages: [] };
    card.messages.push(message);
    cards.push(card);
    if (group) byGroup.set(group, card);
  }
  return cards;
}

const feeAtBank: Destination = { route: 'SignUpAllPayment' };

function cardOf({ key, glyph, ...group }: RequirementGroup, rider: Rider) {
  const card: RequirementsCard = {
    title: strings(`Status.${key}.title`),
    messages: [],
    isAge: key === 'ageRequirements',
  };
  const isFee = key === 'signUpFee';
  const way = isFee && !rider.paysFeeByCard ? feeAtBank : group.way;
  // After a refusal a licence can't be sent again.
  if (way && !(way.route === 'DrivingLicense' && rider.isLicenseRejected)) {
    card.button = { ...way, glyph, label: strings(`Status.${key}.navigationLabel`) };
  }
  return card;
}
