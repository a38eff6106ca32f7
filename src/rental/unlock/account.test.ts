/*
 * Checks the question for the payer when the list of company groups couldn't be loaded at the
 * start, with the rider as a member of somebody else's group.
 */
import { answer, groupsOf, question } from '@/profile/business/store/business.fixture';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { findAccount } from './account';

const app = setUpApp();
const groups = groupsOf(app);

/** The app starts while nobody can say who belongs to which company. */
async function startUnknowing() {
  // Has to be arranged before the app is reopened, so that the load at its start already fails.
  app.world.answers.arrange({ path: '/groups', status: 503, body: '', times: 0 });
  await app.reopen();
  await pass(3000);
  dismissAlerts();
}

test.each([
  ['answered now', true, 'Business', { type: 'BUSINESS', userGroupCode: 'LANG42' }],
  ['still not answered', false, 'Personal', { type: 'PERSONAL' }],
  ['still not answered', false, 'Cancel', undefined],
])(
  "a company's rider is asked who pays after a failed load that is %s",
  async (_, isBack, text, account) => {
    groups.reset();
    groups.others().members.add(app.rider);
    await startUnknowing();
    // Cleared only after the failed start, so this row covers a recovery and not a normal start.
    if (isBack) app.world.answers.clear();
    const chosen = findAccount(app.store);
    await pass(3000);
    expect(question()).toContain(isBack ? 'personal or a business' : 'whether a company pays');
    answer(text);
    // For 'Cancel' the row has no account, and `&&` passes that undefined on as the expected
    // result.
    expect(await chosen).toEqual(account && expect.objectContaining(account));
  },
);
