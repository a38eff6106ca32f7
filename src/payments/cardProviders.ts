/*
 * Maps each payment provider to the form that takes its cards and to whether a new card replaces
 * the old one. The table is typed as a full record, so a new provider in CardProvider won't
 * compile without a row. The selector looks up the tenant's provider from the settings.
 */
import type { ComponentType } from 'react';
import {
  ADYEN,
  APCOPAY,
  type CardProvider,
  CHECKOUT,
  GENERIC_REDIRECT,
  STRIPE,
} from '@/core/constants';
import { selectPayment } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { HostedCardForm } from './components/HostedCardForm';
import { StripePaymentSheet } from './components/StripePaymentSheet';
import { TypedCardForm, type TypedCardWay } from './components/TypedCardForm';
import type { OfPayer } from './store/actions';
import { addAdyenCard, addCheckoutCard } from './typedCard';

/**
 * A row with TypedCardForm also carries the way its card is added; the other forms need only the
 * payer.
 */
type CardProviderRow = {
  /** A new card replaces the old one. */
  keepsOneCard: boolean;
} & ({ Form: ComponentType<OfPayer> } | ({ Form: typeof TypedCardForm } & TypedCardWay));

/** How each provider takes a card, and how many it keeps. */
const CARD_PROVIDERS: Record<CardProvider, CardProviderRow> = {
  [STRIPE]: { Form: StripePaymentSheet, keepsOneCard: false },
  [ADYEN]: { Form: TypedCardForm, addCard: addAdyenCard, takesLong: true, keepsOneCard: false },
  [CHECKOUT]: { Form: TypedCardForm, addCard: addCheckoutCard, keepsOneCard: true },
  [APCOPAY]: { Form: HostedCardForm, keepsOneCard: true },
  [GENERIC_REDIRECT]: { Form: HostedCardForm, keepsOneCard: false },
};

/**
 * The setting is plain text. Checking own keys only keeps inherited names such as "toString" from
 * passing as providers.
 */
const isCardProvider = (provider: string): provider is CardProvider =>
  Object.hasOwn(CARD_PROVIDERS, provider);

/** Undefined for a provider that this version doesn't know. */
export function selectCardProvider(state: RootState) {
  const { provider } = selectPayment(state);
  return isCardProvider(provider) ? CARD_PROVIDERS[provider] : undefined;
}
