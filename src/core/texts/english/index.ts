import type { Texts } from '../types';
import { booking } from './booking';
import { common } from './common';
import { map } from './map';
import { payments } from './payments';
import { profile } from './profile';
import { rental } from './rental';
import { signin } from './signin';
import { wallet } from './wallet';

/** The built-in wording of every text, by domain: the texts of last resort. */
export const englishTranslations: Texts = {
  ...common,
  ...signin,
  ...map,
  ...rental,
  ...booking,
  ...payments,
  ...wallet,
  ...profile,
};
