import { refuse } from '../server/refusal.ts';
import type { Family } from '../world.ts';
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
    const phone = text(body?.phoneNumber);
    phoneCodes.redeem(phone, text(body?.code));
    const rider =
      world.riders.findByPhone(phone) ?? world.riders.add({ phone, signInMethods: ['PHONE'] });
    rider.customer.phoneIsVerified = true;
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/social-login', async ({ body }) => {
    const type = text(body?.socialLoginType);
    const email = socialAccounts.emailOf(text(body?.token), type);
    const rider = world.riders.findByEmail(email);
    if (!rider?.customer.signInMethods.includes(type)) {
      // The app goes on to the sign-up and shows nothing for this code.
      return refuse(404, 'AUTH052', '', 'Nobody has signed up with this account');
    }
    return world.sessions.issue(rider);
  });

  app.post<{ Body: Body }>('/user/openid-token-exchange', async ({ body }) => ({
    token: socialAccounts.exchange(text(body?.code)),
  }));

  app.post<{ Body: Body }>('/refresh-token', async ({ body }) =>
    world.sessions.refresh(body?.refreshToken),
  );
};
