/*
 * Answers what riders ask about their own account: signing up, a new password, reading and
 * changing the profile, and deletion. Sign-up by e-mail and by social account meet in signUp,
 * while the phone route here just sends a code. Routes for signed-in riders get theirs from
 * riderOf and work on the record that the world holds. Profile edits run through change, which
 * checks the fields before it writes them to the customer; a new e-mail address then leads on to
 * tellOfChange.
 */
import { iso } from '../server/clock.ts';
import { notFound, refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import { checkSignature } from '../server/signature.ts';
import { homeBranchFor } from '../signin/homeBranch.ts';
import { createPhoneCodes } from '../signin/phoneCodes.ts';
import { createResets } from '../signin/resets.ts';
import { createSocialAccounts } from '../signin/socialAccounts.ts';
import { pageAddress } from '../tenants/tenant.ts';
import type { Family, World } from '../world.ts';
import { createFiles } from './files.ts';
import {
  type Customer,
  hashPassword,
  isEmail,
  isGoodPassword,
  plainPhone,
  type Rider,
} from './riders.ts';
import { createVerification } from './verification.ts';

type Body = Record<string, unknown> | undefined;
/**
 * Turns a missing or wrongly typed field into '', so that the checks after it deal with strings
 * alone.
 */
const text = (value: unknown) => (typeof value === 'string' ? value : '');

export const customers: Family = (app, world) => {
  const phoneCodes = world.use(createPhoneCodes);
  const socialAccounts = world.use(createSocialAccounts);
  const resets = world.use(createResets);

  // An account without an address passes the first check, because findByEmail finds nothing for
  // ''. Without a password no hash is stored, and the rider cannot log in with one. The branch
  // replaces the default that add sets.
  const signUp = (customer: Partial<Customer>, branchId: unknown, password?: string) => {
    if (world.riders.findByEmail(customer.email ?? '')) {
      refuse(409, 'U101', 'This e-mail address already has an account. Please log in.');
    }
    const rider = world.riders.add(customer, password ? hashPassword(password) : undefined);
    rider.homeBranchId = homeBranchFor(world, branchId);
    return rider.customer;
  };

  app.post<{ Body: Body }>('/customers', async ({ body, query }) => {
    const email = text(body?.email);
    checkSignature(world, query, email);
    // isGoodPassword is a type guard: past this return, body is defined and its password a string.
    if (!isGoodPassword(body?.password)) {
      return refuse(
        400,
        'U103',
        'A password needs 8 characters, among them a capital, a small letter and a digit.',
      );
    }
    if (!isEmail(email)) refuse(400, 'U102', 'Please enter a valid e-mail address.');
    const newsletterOptions = switches(body?.newsletterOptions);
    return signUp(
      { email, newsletterOptions, signInMethods: ['EMAIL'] },
      body.branchId,
      body.password,
    );
  });

  app.post<{ Params: { email: string } }>('/customers/reset/:email', async (request) => {
    const { email } = request.params;
    checkSignature(world, request.query, email);
    const rider = world.riders.findByEmail(email);
    // The search ignores case, so the mail goes to the address on record, not to the spelling in
    // the path.
    if (rider) {
      const page = pageAddress(world.tenant, 'new-password').replace('{origin}', world.address);
      world.outbox.send({
        kind: 'mail',
        to: rider.customer.email,
        subject: `Your new ${world.tenant.name} password`,
        text: `Choose a new password within an hour: ${page}?token=${resets.begin(rider)}`,
      });
    }
    // The same answer for strangers: nobody learns here who has an account.
    return {};
  });

  app.post<{ Body: Body }>(
    '/customers/create-or-sign-in-with-phone-number',
    async ({ body, query }) => {
      checkSignature(world, query, text(body?.phoneNumber));
      const phone = demandPhone(text(body?.phoneNumber));
      phoneCodes.send(phone, body?.branchId);
      return { phoneNumber: phone };
    },
  );

  app.post<{ Body: Body }>('/customers/social-sign-up', async ({ body }) => {
    const type = text(body?.socialLoginType);
    const account = socialAccounts.accountOf(text(body?.token), type);
    if (account.riderId) refuse(409, 'U101', 'This account has signed up already. Please log in.');
    const { email } = account;
    const customer = signUp(
      { email, emailIsVerified: email !== '', signInMethods: [type] },
      body?.branchId,
    );
    // Linked last: if signUp refuses a taken address, the social account stays free for another
    // try. Once set, the check above refuses a second sign-up.
    account.riderId = customer.id;
    return customer;
  });

  app.post<{ Body: Body }>('/customers/add-tavik-sign-in-method', async (request) => {
    const { customer } = riderOf(request);
    socialAccounts.accountOf(text(request.body?.token), 'TAVIK');
    // The Set keeps a repeated call from listing the method twice: ['EMAIL'] becomes ['EMAIL',
    // 'TAVIK'] and stays so.
    customer.signInMethods = [...new Set([...customer.signInMethods, 'TAVIK'])];
    return customer;
  });

  app.get('/customers', async (request) => riderOf(request).customer);

  app.patch<{ Body: Body }>('/customers', async (request) => {
    const rider = riderOf(request);
    // Read before change, which writes into this same customer object. The notice has to reach the
    // old address, as its owner may not have made the change.
    const { email } = rider.customer;
    change(world, rider, request.body ?? {});
    if (rider.customer.email !== email) tellOfChange(world, rider, email, request.headers);
    return rider.customer;
  });

  app.post('/customers/request-deletion', async (request) => {
    const rider = riderOf(request);
    // A repeated request keeps the first date and sends no second mail.
    if (!rider.deletionRequestedAt) {
      rider.deletionRequestedAt = iso(world.clock.now());
      world.outbox.send({
        kind: 'mail',
        to: rider.customer.email,
        subject: 'We will delete your account',
        text: 'We received your request and delete your account within 30 days.',
      });
    }
    return {};
  });
};

/** Ends the rider's other sessions and sends a mail, in case somebody else made the change. */
export function tellOfChange(
  { sessions, outbox, tenant }: World,
  rider: Rider,
  to: string,
  { authorization }: { authorization?: string } = {},
) {
  sessions.endOthers(rider, authorization);
  // Comes after endOthers, so the other sessions end even for a rider who had no address to write
  // to.
  if (!to) return;
  outbox.send({
    kind: 'mail',
    to,
    subject: `Your ${tenant.name} account has changed`,
    text: 'Its e-mail address or password is a new one. If that was not you, please write to us.',
  });
}

/**
 * Tests both forms: the typed text may hold digits, spaces, brackets, slashes and hyphens after an
 * optional "+", and the plain one needs 7 to 15 digits without a leading zero. "0043 660 5550101"
 * becomes "+436605550101" and passes; "0660 5550101" becomes "+06605550101" and is refused.
 */
function demandPhone(typed: string): string {
  const phone = plainPhone(typed);
  const isNumber = /^\+?[\d ()/-]+$/.test(typed) && /^\+[1-9]\d{6,14}$/.test(phone);
  return isNumber ? phone : refuse(400, 'U104', 'Please enter a valid phone number.');
}

/**
 * Keeps the entries that are exactly true: { a: true, b: false, c: 'yes' } becomes { a: true }.
 */
const switches = (value: unknown): Record<string, boolean> =>
  typeof value === 'object' && value !== null
    ? Object.fromEntries(Object.entries(value).filter(([, on]) => on === true))
    : {};

const profileTexts = ['firstName', 'lastName', 'country', 'street', 'city', 'postcode'] as const;

/**
 * Changes only what riders may change themselves. The app sends whole records back, with payment
 * and verification states in them.
 */
function change(world: World, rider: Rider, fields: Record<string, unknown>) {
  const { customer } = rider;
  // Collects the new values until the end, so that a refusal halfway leaves the customer as it
  // was.
  const changed: Partial<Customer> = {};

  for (const name of profileTexts) {
    const value = fields[name];
    // A field that is absent or no string stays unchanged, while '' empties it.
    if (typeof value !== 'string') continue;
    if (value.length > 200) refuse(400, 'U105', 'This text is too long.');
    changed[name] = value.trim();
  }
  if (typeof fields.email === 'string' && fields.email !== customer.email) {
    const other = world.riders.findByEmail(fields.email);
    if (!isEmail(fields.email)) refuse(400, 'U102', 'Please enter a valid e-mail address.');
    // The search ignores case, so a rider who changes just the capitals finds their own record,
    // which must not count as taken.
    if (other && other !== rider) refuse(409, 'U101', 'This e-mail address is already in use.');
    changed.email = fields.email;
    changed.emailIsVerified = false;
  }
  // Three outcomes: undefined leaves the number alone, '' removes it, and other text has to pass
  // demandPhone.
  const phone =
    typeof fields.phone === 'string' ? fields.phone && demandPhone(fields.phone) : undefined;
  if (phone !== undefined && phone !== customer.phone) {
    const other = world.riders.findByPhone(phone);
    if (other && other !== rider) refuse(409, 'U107', 'This phone number is already in use.');
    changed.phone = phone;
    changed.phoneIsVerified = false;
  }
  if (typeof fields.birthdate === 'string' && fields.birthdate) {
    const born = new Date(fields.birthdate);
    const minYears = Number(world.settings.get('rental').minYears ?? 18);
    const oldEnough = new Date(born);
    oldEnough.setUTCFullYear(born.getUTCFullYear() + minYears);
    // Negated on purpose of NaN: a date that cannot be parsed fails the comparison and is refused
    // here, before toISOString would throw on it. With 18 years, someone born on 2000-05-17 passes
    // from 2018-05-17, midnight UTC.
    if (!(oldEnough.getTime() <= world.clock.now())) {
      refuse(400, 'U108', `You need to be at least ${minYears} years old.`);
    }
    changed.birthdate = born.toISOString();
  }
  if (typeof fields.receiveNewsletter === 'boolean') {
    changed.receiveNewsletter = fields.receiveNewsletter;
  }
  if (fields.newsletterOptions) changed.newsletterOptions = switches(fields.newsletterOptions);
  if (fields.customProperties) {
    const { insurance, helmetSize } = fields.customProperties as Record<string, unknown>;
    // Picks two properties by name and keeps the rest from the record, so a request cannot alter
    // acceptTermsAndConditions.
    changed.customProperties = {
      ...customer.customProperties,
      ...(typeof insurance === 'boolean' && { insurance }),
      ...(typeof helmetSize === 'string' && { helmetSize }),
    };
  }
  if (Array.isArray(fields.fileIds)) {
    const files = world.use(createFiles);
    // Looks up the whole list before anything is attached: one id that is unknown or belongs to
    // another rider refuses them all, with the same answer for both.
    const own = fields.fileIds.map((id) => {
      const file = files.find(String(id));
      return file?.riderId === rider.id ? file : notFound('file');
    });
    rider.fileIds.push(...own.map(({ id }) => id));
    world.use(createVerification).handIn(
      rider,
      own.map(({ name }) => name),
    );
  }
  Object.assign(customer, changed);
}
