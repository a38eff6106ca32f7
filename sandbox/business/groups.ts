import type { Source } from '../payments/cards.ts';
import type { Rider } from '../riders/riders.ts';

export interface Group {
  id: number;
  owner: Rider;
  /** The first one is charged. */
  paymentSources: Source[];
}

/** The business groups of one tenant. */
export function createGroups() {
  const groups = new Map<number, Group>();
  let lastId = 300;
  return {
    add(owner: Rider): Group {
      lastId += 1;
      const group: Group = { id: lastId, owner, paymentSources: [] };
      groups.set(group.id, group);
      return group;
    },
    find: (id: number) => groups.get(id),
  };
}
