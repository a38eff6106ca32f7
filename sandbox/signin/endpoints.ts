/*
 * Signs riders in by e-mail, phone code or social account, and renews their sessions. Each sign-in
 * first checks what the client sent, then finds the rider, and ends in `sessions.issue`. Only the
 * phone way creates a rider who is not there yet; an unknown social account is refused instead.
 */
import { plainPhone } from '../riders/riders.ts';
import { refuse } from '../server/refusal.ts';
import type { Family } from '../world.ts';
import { homeBranchFor } from './homeBranch.ts';
import { createPhoneCodes } from './phoneCodes.ts';
import { createSocialAccounts } from './socialAccounts.ts';
import { createTries } from './tries.ts';

type Body = Record<string, unknown> | undefined;
/**
 * A missing field or another type becomes an empty string, so the calls below need no type checks.
 */
const text = (value: unknown) => (typeof value === 'string' ? value : '');

export const auth: Family = (app, world) => {
  const phoneCodes = world.use(createPhoneCodes);
  const socialAccounts = world.use(createSocialAccounts);
  const tries = world.use(createTries);

  app.post<{ Body: Body }>('/sign-in-email', async ({ body }) => {
    const email = text(body?.email).toLowerCase();
    // Its result is not used, so it can stop the attempt only by throwing, before the password is
    // checked.
    tries.demandPatience(email);
    const rider = world.riders.check(email, text(body?.password));
    if (!rider) {
      tries.fail(email);
      return refuse(401, 'AUTH001', 'This e-mail address and password do not match.');
    }
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/sign-in-phone-number', async ({ body }) => {
    const phone = plainPhone(text(body?.phoneNumber));
    const { branchId } = phoneCodes.redeem(phone, text(body?.code));
    const holder = world.riders.findByPhone(phone);
    // A holder counts only with a verified number. Otherwise a new rider is added, and an
    // unverified holder loses the number first, so that the two do not share it.
    let rider = holder?.customer.phoneIsVerified ? holder : undefined;
    if (!rider) {
      // That rider only typed the number into a profile and never verified it.
      if (holder) holder.customer.phone = '';
      rider = world.riders.add({ phone, signInMethods: ['PHONE'] });
      rider.homeBranchId = homeBranchFor(world, branchId);
    }
    // The redeemed code proves the number, so the next sign-in can find this rider as its verified
    // holder.
    rider.customer.phoneIsVerified = true;
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/social-login', async ({ body }) => {
    const { riderId } = socialAccounts.accountOf(text(body?.token), text(body?.socialLoginType));
    const rider = riderId && world.riders.find(riderId);
    if (!rider) {
      // On this code the app goes on to the sign-up, without a message.
      return refuse(404, 'AUTH052', '', 'Nobody has signed up with this account');
    }
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/user/openid-token-exchange', async ({ body }) => ({
    token: socialAccounts.exchange(text(body?.code), text(body?.type)),
  }));

  app.post<{ Body: Body }>('/refresh-token', async ({ body }) =>
    world.sessions.refresh(body?.refreshToken),
  );
};
