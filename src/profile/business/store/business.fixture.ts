import { type App, pass } from '@/testing/app';
import { createGroups, type Group } from '../../../../sandbox/business/groups';
import { GROUP_OWNER } from '../../../../sandbox/business/samples';
import type { Rider } from '../../../../sandbox/riders/riders';
import { getAllBusinesses } from './actions';

/** Changes the groups of the signed-in rider in the backend, without the app. */
export function groupsOf(app: App) {
  const groups = () => app.world.use(createGroups);
  const own = () =>
    groups()
      .list()
      .filter(({ owner, isDeleted }) => owner === app.rider && !isDeleted);
  const others = () =>
    groups()
      .list()
      .find(({ owner }) => owner.customer.email === GROUP_OWNER) as Group;
  return {
    own,
    others,
    /** Takes the rider out of all groups, and removes their requests to join one. */
    reset() {
      for (const group of own()) groups().remove(group);
      others().members.delete(app.rider);
      others().requests = [];
    },
    found: () => groups().add(app.rider, 'office@north.example'),
    /** Lets a sample rider ask to join the group, and answers with the request's id. */
    knock(group: Group, place = 1) {
      const rider = app.world.riders.find(app.world.sampleRiders[place]?.id ?? 0) as Rider;
      return groups().join(rider, group)?.id ?? 0;
    },
    async load() {
      app.store.dispatch(getAllBusinesses());
      await pass(3000);
    },
  };
}

export const question = () => document.querySelector('[role="alertdialog"]')?.textContent ?? '';

export function answer(text: string) {
  const buttons = document.querySelectorAll<HTMLElement>('[role="alertdialog"] button');
  const button = [...buttons].find(({ textContent }) => textContent === text);
  if (!button) throw new Error(`No alert offers "${text}"`);
  button.click();
}
