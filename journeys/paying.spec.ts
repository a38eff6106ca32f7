import { createCharges } from '../sandbox/payments/charges.ts';
import { expect, test } from './fixtures.ts';
import { passGates, signUp } from './signIn.ts';

for (const [tenant, fees] of Object.entries({
  velmora: [],
  harbour: [500],
  nightline: [],
  meadow: [],
  summit: [900],
})) {
  test.describe(tenant, () => {
    test.use({ tenant });
    test('a new rider adds a card and pays what is due', async ({ page, sandbox: { world } }) => {
      const rider = await signUp(page, world);
      await passGates(page, world, rider);
      expect(rider.paymentSources).toHaveLength(1);
      expect(
        world
          .use(createCharges)
          .list()
          .map(({ amountInCents }) => amountInCents),
      ).toEqual(fees);
    });
  });
}
