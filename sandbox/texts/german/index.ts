import { booking } from './booking.ts';
import { common } from './common.ts';
import { map } from './map.ts';
import { payments } from './payments.ts';
import { profile } from './profile.ts';
import { rental } from './rental.ts';
import { signin } from './signin.ts';
import { stations } from './stations.ts';
import { wallet } from './wallet.ts';

/**
 * By the app's text keys, in the same files as its English table. Keep spaces at the start or end of
 * a text: the app joins such texts into sentences.
 */
export const german: Record<string, string> = {
  ...booking,
  ...common,
  ...map,
  ...payments,
  ...profile,
  ...rental,
  ...signin,
  ...stations,
  ...wallet,
};
