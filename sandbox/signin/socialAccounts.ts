import { randomBytes, randomUUID } from 'node:crypto';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';

/** An account at an outside service. Its address may change; its id never does. */
interface SocialAccount {
  type: string;
  id: string;
  email: string;
  firstName: string;
  lastName: string;
  /** The rider who has signed up with it, if any. */
  riderId?: number;
}

/** Picks an account by its id or else its e-mail address. An unknown one is a new account. */
export type AccountChoice = Pick<SocialAccount, 'type'> & Partial<Omit<SocialAccount, 'riderId'>>;

const PROVIDERS = ['GOOGLE', 'FACEBOOK', 'APPLE', 'ZEL_OPENID'];

const tokenGoodFor = 10 * 60_000;
const codeGoodFor = 60_000;

/** Nobody has signed up with these. */
const strangers: AccountChoice[] = [
  { type: 'GOOGLE', firstName: 'Noah', lastName: 'Berger', email: 'noah@mail.example' },
  { type: 'FACEBOOK', firstName: 'Lena', lastName: 'Horvat', email: 'lena@mail.example' },
  { type: 'FACEBOOK', firstName: 'Timo', lastName: 'Reiter' },
  { type: 'APPLE', firstName: 'Ada', lastName: 'Winter', email: 'ada@relay.example' },
  { type: 'ZEL_OPENID', firstName: 'Ivo', lastName: 'Marin', email: 'ivo@mail.example' },
];

/** Plays the outside services whose accounts a rider may sign in with. */
export function createSocialAccounts({ clock, riders }: World) {
  const accounts: SocialAccount[] = [];
  const tokens = new Map<string, { account: SocialAccount; at: number }>();
  const codes = new Map<string, { account: SocialAccount; at: number }>();
  const introduced = new Set<SocialAccount>();

  const list = (type: string) => accounts.filter((account) => account.type === type);

  function choose({ type, id, email = '', firstName = '', lastName = '' }: AccountChoice) {
    const known = list(type).find((each) => (id ? each.id === id : email && each.email === email));
    if (known) return known;
    const account: SocialAccount = { type, id: id || randomUUID(), email, firstName, lastName };
    accounts.push(account);
    return account;
  }

  function tokenFor(account: SocialAccount) {
    const token = randomUUID();
    tokens.set(token, { account, at: clock.now() });
    return token;
  }

  for (const { id, customer } of riders.list()) {
    const { signInMethods, email, firstName, lastName } = customer;
    for (const type of signInMethods.filter((method) => PROVIDERS.includes(method))) {
      choose({ type, email, firstName, lastName }).riderId = id;
    }
  }
  for (const stranger of strangers) choose(stranger);

  return {
    list,
    /** What the service gives the app. Apple sends name and e-mail address only the first time. */
    signIn(choice: AccountChoice) {
      const account = choose(choice);
      const { email, firstName, lastName } = account;
      const isNamed = account.type === 'APPLE' && !introduced.has(account);
      introduced.add(account);
      return { token: tokenFor(account), ...(isNamed && { email, firstName, lastName }) };
    },
    accountOf(token: string, type: string): SocialAccount {
      const held = tokens.get(token);
      if (held?.account.type !== type || clock.now() - held.at > tokenGoodFor) {
        return refuse(401, 'AUTH050', '', 'This account token is not valid');
      }
      return held.account;
    },
    /** The code with which Zel sends a rider back. */
    authorize(choice: Omit<AccountChoice, 'type'>): string {
      const code = randomBytes(16).toString('hex');
      codes.set(code, { account: choose({ ...choice, type: 'ZEL_OPENID' }), at: clock.now() });
      return code;
    },
    exchange(code: string, type: string): string {
      const held = codes.get(code);
      codes.delete(code);
      if (held?.account.type !== type || clock.now() - held.at > codeGoodFor) {
        return refuse(401, 'AUTH051', '', 'This authorization code is not valid');
      }
      return tokenFor(held.account);
    },
  };
}
