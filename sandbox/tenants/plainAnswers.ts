import type { FastifyInstance } from 'fastify';

/** What the app can do without, by the records in `src/core/records/`. */
const OPTIONAL = new Set(
  `appProperties sharedProperties parentId description openingInformation contactInfo businessArea
  mapOverlayWarning mapOverlayProhibited mapPosition firstBranchHomeBillableBranch address
  pricing discount benefit benefits rewardStationIds remainingKilometers stateOfCharge rentalState
  unlockFee includedKilometerCount pricePerKilometer timeUnit timeslots
  startAddress endAddress startPosition endPosition distance price appliedRebates imageOfRouteUrl estimatedPrice
  brand brandNormalized expMonth expYear owner last4 signInMethods customProperties newsletterOptions
  termsAndConditionsText termsAndConditionsUrl privacyGuidelinesText privacyGuidelinesUrl
  remainingVouchersGrossValue invoiceDescription highlight validityPeriod validityTimeUnit redeemLimitByUser
  image images translationKeys reward phoneNumber`.split(/\s+/),
);

/** One way to say that there is nothing is as good as the other. */
const nothing = (field: string) => (field.length % 2 ? null : undefined);

/** A backend that says as little as it may, in another currency, which only a branch names. */
export function answerPlainly(app: FastifyInstance) {
  app.addHook('preSerialization', async (_request, _reply, answer) =>
    JSON.parse(
      JSON.stringify(answer, function (this: object, field, value) {
        if (field === 'currency') return 'types' in this ? 'JPY' : null;
        return OPTIONAL.has(field) ? nothing(field) : value;
      }),
    ),
  );
}
