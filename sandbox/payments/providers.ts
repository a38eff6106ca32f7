import type { PaymentSetup } from '../../src/core/records/payment.ts';
import { refuse } from '../server/refusal.ts';
import { originOf } from '../server/server.ts';
import { coreBase } from '../tenants/tenant.ts';
import type { Family, World } from '../world.ts';
import { checkCard, checkCardForm, type NewSource, refuseDeclined } from './cards.ts';
import { createCardKeys } from './encryptedCard.ts';
import { createOutsidePages, type OutsidePage, returnLink } from './pages.ts';
import { createSources, type Payer, providerOf } from './sources.ts';
import { createSpentTokens, refuseSpent, secretName } from './tokens.ts';

type Fields = Record<string, unknown>;

const PAYPAL_DELAY = 7000;
/** How long it takes until the backend hears of a card from the provider's own sheet. */
export const SHEET_DELAY = 4000;
const backToApp = returnLink('addPayment');

/** The card providers and PayPal: how each one's set-up becomes a stored source. */
export function createProviders(world: World) {
  const { clock, tenant } = world;
  const sources = world.use(createSources);
  const pages = world.use(createOutsidePages);
  const base = `{origin}${coreBase(tenant)}/front/providers`;

  /** Who got each secret. */
  const sheetSetups = new Map<string, Payer>();
  /** Cards from the provider's own sheet that the backend has not heard of yet. */
  const onTheirWay: { payer: Payer; card: NewSource; arrives: number }[] = [];
  const checkoutKeys = new Map<string, Payer>();
  const checkoutTokens = new Map<string, { payer: Payer; card: NewSource }>();
  /** The page of each hosted form, by the XML that opens it. */
  const hostedForms = new Map<string, string>();
  /** Whether each payer's last hosted form stored a card. */
  const hostedOutcomes = new Map<Payer, boolean>();

  const handOut = <Held>(to: Map<string, Held>, kind: string, held: Held) => {
    const secret = secretName(kind);
    to.set(secret, held);
    return secret;
  };

  const store = (payer: Payer, source: NewSource): undefined => {
    if (source.behaviour === 'DECLINED') refuseDeclined();
    sources.add(payer, source);
  };

  /** Stores the card, or returns the page of its bank if that has to agree first. */
  const storeCard = (payer: Payer, card: NewSource, leaveTo: OutsidePage['leaveTo']) =>
    card.behaviour === 'ASKS_BANK'
      ? pages.open({
          title: '3-D Secure',
          text: `May ${tenant.name} keep your card ending in ${card.last4}?`,
          confirm: () => store(payer, card),
          leaveTo,
        }).url
      : store(payer, card);

  const openCardForm = (payer: Payer, leaveTo: OutsidePage['leaveTo']) =>
    pages.open({
      title: 'Add a card',
      text: `${tenant.name} charges this card for your rides.`,
      asksForCard: true,
      confirm: (fields) => storeCard(payer, checkCardForm(fields, clock.now()), leaveTo),
      leaveTo,
    });

  /**
   * In this order: the provider's own sheet; the app's card form, encrypted on the phone; the same,
   * exchanged for a token; a web form inside the app; a web form in the phone's browser.
   */
  const setups: Record<string, (payer: Payer) => PaymentSetup> = {
    STRIPE: (payer) => ({
      publicKey: `pk_${tenant.slug}`,
      merchantDisplayName: tenant.name,
      clientSecret: handOut(sheetSetups, 'seti', payer),
    }),
    ADYEN: () => ({ publicKey: world.use(createCardKeys).publicKey }),
    CHECKOUT: (payer) => ({ publicKey: handOut(checkoutKeys, 'pk', payer), url: `${base}/tokens` }),
    APCOPAY(payer) {
      const { id, url } = openCardForm(payer, (success) => {
        hostedOutcomes.set(payer, success);
        return String(world.settings.get('payment.methods').website || backToApp(success));
      });
      const xml = `<Transaction id="${id}"><For>Rides &amp; passes</For></Transaction>`;
      hostedForms.set(xml, url);
      return { url: `${base}/hosted-form`, xml };
    },
    GENERIC_REDIRECT: (payer) => ({ redirectUrl: openCardForm(payer, backToApp).url }),
  };

  function cardOf(payer: Payer, token: string): NewSource {
    if (providerOf(world) === 'ADYEN') {
      const card = world.use(createCardKeys).decrypt(token);
      world.use(createSpentTokens).spend(token);
      const { number, cvc, expiryMonth: month, expiryYear: year, holderName: owner } = card;
      return checkCard({ number, cvc, month, year, owner }, clock.now());
    }
    const held = checkoutTokens.get(token);
    if (held?.payer !== payer) return refuseSpent();
    checkoutTokens.delete(token);
    return held.card;
  }

  return {
    setUp: (payer: Payer) =>
      setups[providerOf(world)]?.(payer) ?? refuse(409, 'P108', 'Cards can not be added here.'),

    /** Called after the app's own card form with its token, after a hosted form without one. */
    addCard(payer: Payer, token: unknown): { redirectToUrl?: string } {
      if (providerOf(world) !== 'APCOPAY') {
        return { redirectToUrl: storeCard(payer, cardOf(payer, String(token)), backToApp) };
      }
      return hostedOutcomes.get(payer) ? {} : refuse(402, 'P102', 'No card was added.');
    },

    openPaypal: (payer: Payer, account: string) =>
      pages.open({
        title: 'PayPal',
        text: `May ${tenant.name} charge ${account} for your rides?`,
        confirm: () =>
          store(payer, { type: 'PAYPAL', owner: account, listedFrom: clock.now() + PAYPAL_DELAY }),
        leaveTo: backToApp,
      }).url,

    /** Called by the provider's own sheet, which has already asked the bank. */
    completeSheet(fields: Fields) {
      const secret = String(fields.token);
      const payer = sheetSetups.get(secret) ?? refuseSpent();
      const card = checkCardForm(fields, clock.now());
      if (card.behaviour === 'DECLINED') refuseDeclined();
      onTheirWay.push({ payer, card, arrives: clock.now() + SHEET_DELAY });
      sheetSetups.delete(secret);
    },

    /** Stores the sheet's cards that have arrived by now. */
    advance() {
      while (onTheirWay[0] && onTheirWay[0].arrives <= clock.now()) {
        const { payer, card } = onTheirWay.shift() as (typeof onTheirWay)[0];
        sources.add(payer, card);
      }
    },

    tokenise(key: string, { number, expiry_month, expiry_year, cvv, name }: Fields) {
      const payer = checkoutKeys.get(key) ?? refuse(401, 'P104', '', 'No such key');
      const typed = { number, month: expiry_month, year: expiry_year, cvc: cvv, owner: name };
      return handOut(checkoutTokens, 'tok', { payer, card: checkCard(typed, clock.now()) });
    },

    /** The page of a hosted form. Its XML is good once. */
    openHostedForm(xml: string) {
      const url = hostedForms.get(xml) ?? refuseSpent();
      hostedForms.delete(xml);
      return url;
    },
  };
}

/** What the app asks of a provider directly. */
export const providerEndpoints: Family = (app, world) => {
  const providers = () => world.use(createProviders);

  app.post<{ Body?: Fields }>('/providers/tokens', async ({ body, headers }) => ({
    token: providers().tokenise(headers.authorization ?? '', body ?? {}),
  }));

  app.post<{ Body?: Fields }>('/providers/hosted-form', async (request, reply) => {
    const url = providers().openHostedForm(String(request.body?.params));
    return reply.redirect(url.replace('{origin}', originOf(request)), 303);
  });
};
