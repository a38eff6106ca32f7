import { plainPhone } from '../riders/riders.ts';
import { refuse } from '../server/refusal.ts';
import type { Family } from '../world.ts';
import { homeBranchFor } from './homeBranch.ts';
import { createPhoneCodes } from './phoneCodes.ts';
import { createSocialAccounts } from './socialAccounts.ts';

type Body = Record<string, unknown> | undefined;
const text = (value: unknown) => (typeof value === 'string' ? value : '');

export const auth: Family = (app, world) => {
  const phoneCodes = world.use(createPhoneCodes);
  const socialAccounts = world.use(createSocialAccounts);

  app.post<{ Body: Body }>('/sign-in-email', async ({ body }) => {
    const rider = world.riders.check(text(body?.email), text(body?.password));
    if (!rider) return refuse(401, 'AUTH001', 'This e-mail address and password do not match.');
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/sign-in-phone-number', async ({ body }) => {
    const phone = plainPhone(text(body?.phoneNumber));
    const { branchId } = phoneCodes.redeem(phone, text(body?.code));
    let rider = world.riders.findByPhone(phone);
    if (!rider) {
      rider = world.riders.add({ phone, signInMethods: ['PHONE'] });
      rider.homeBranchId = homeBranchFor(world, branchId);
    }
    rider.customer.phoneIsVerified = true;
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/social-login', async ({ body }) => {
    const { riderId } = socialAccounts.accountOf(text(body?.token), text(body?.socialLoginType));
    const rider = riderId && world.riders.find(riderId);
    if (!rider) {
      // The app goes on to the sign-up and shows nothing for this code.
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
