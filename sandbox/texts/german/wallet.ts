/**
 * Gives two membership texts in German, with their placeholders kept as they are.
 */
export const wallet = {
  'Membership.benefitsOfStation': 'Das gilt für {{numberOfRentals}} Fahrten von diesem Platz',
  'Membership.rentalRebate': '{{currency}}{{rentalRebate}} Rabatt auf jede Fahrt',
};
