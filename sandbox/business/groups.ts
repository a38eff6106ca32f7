/*
 * Keeps the business accounts of one world in memory, with their members and join requests. A
 * rider joins by code, which makes a request; the owner's answer turns it into a membership.
 * Deleting only marks a group: it stays in the array, where it keeps its id and code taken, while
 * lookups by code, id or owner go through `living` and pass it over.
 */
import { randomInt } from 'node:crypto';
import type { BusinessGroupRequest } from '../../src/core/records/business.ts';
import type { Source } from '../payments/cards.ts';
import type { Rider } from '../riders/riders.ts';
import { notFound, refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { GROUP_MEMBER, GROUP_OWNER, sampleGroup, sampleGroupCard } from './samples.ts';

/**
 * Starts as REQUESTED and is answered once, with APPROVED or REJECTED.
 */
export interface JoinRequest {
  id: number;
  rider: Rider;
  state: BusinessGroupRequest['state'];
}

export interface Group {
  id: number;
  owner: Rider;
  name: string;
  /** Colleagues join with it, and business rides name it. */
  code: string;
  /** Receipts go here. */
  email: string;
  /** The first one is charged. */
  paymentSources: Source[];
  /**
   * The owner isn't in here, so checks for belonging have to look at `owner` as well.
   */
  members: Set<Rider>;
  /**
   * Answered requests stay, so one rider can have several, of which at most one is open.
   */
  requests: JoinRequest[];
  isDeleted: boolean;
}

/**
 * 32 signs, without I, O, 0 and 1, which are easily mixed up. Capitals only, because `withCode`
 * raises what was typed.
 */
const SIGNS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** "billing@north-star.example" belongs to "North Star". */
const nameOf = (email: string) =>
  (email.split('@').at(-1)?.split('.').at(-2) ?? '')
    .replaceAll('-', ' ')
    .replace(/\b\w/g, (letter) => letter.toUpperCase());

export function createGroups(world: World) {
  const groups: Group[] = [];
  let lastRequestId = 700;

  const living = () => groups.filter(({ isDeleted }) => !isDeleted);
  // Only the typed code is raised, so "lang42" finds "LANG42"; a stored code must be in capitals
  // to be found.
  const withCode = (code: string) =>
    living().find((group) => group.code === code.toUpperCase()) ??
    refuse(404, 'G101', 'We do not know this code. Please ask the owner of the business account.');
  const refuseStranger = () => refuse(403, 'G105', 'You are no member of this business account.');

  // Compares with deleted groups too, so an old code can't lead into a new account. Six signs out
  // of 32 make about a billion codes, so a second try is rare.
  const newCode = (): string => {
    const code = Array.from({ length: 6 }, () => SIGNS[randomInt(SIGNS.length)]).join('');
    return groups.some((group) => group.code === code) ? newCode() : code;
  };

  const add = (owner: Rider, email = owner.customer.email): Group => {
    if (living().some((group) => group.owner === owner)) {
      refuse(409, 'G103', 'You already have a business account.');
    }
    // The id follows from the array's length, 301 for the first and 302 for the second, and stays
    // unique only while no group is taken out of the array.
    const group: Group = {
      id: 301 + groups.length,
      owner,
      name: nameOf(email),
      code: newCode(),
      email,
      paymentSources: [],
      members: new Set(),
      requests: [],
      isDeleted: false,
    };
    groups.push(group);
    return group;
  };

  const owner = world.riders.findByEmail(GROUP_OWNER);
  const member = world.riders.findByEmail(GROUP_MEMBER);
  if (owner && member) {
    // Writes over the name, code and e-mail that `add` has just made, in the object already held
    // by the store. The card is copied, so a change to it doesn't reach the shared sample.
    Object.assign(add(owner), sampleGroup, {
      paymentSources: [{ ...sampleGroupCard }],
      members: new Set([member]),
    });
  }

  return {
    add,
    withCode,
    find: (id: number) => living().find((group) => group.id === id),
    /** Deleted ones too. */
    list: () => [...groups],

    // An unknown id, a deleted group and somebody else's group all get the same answer.
    owned: (rider: Rider, id: number) =>
      living().find((group) => group.id === id && group.owner === rider) ?? notFound('group'),

    /** The group that pays for this rider's ride or booking. Refuses if it can't. */
    demandPayer(rider: Rider, code: unknown): Group {
      const group = withCode(String(code ?? ''));
      if (group.owner !== rider && !group.members.has(rider)) refuseStranger();
      if (!group.paymentSources.length) {
        refuse(403, 'G106', 'The business account has no way to pay yet.');
      }
      return group;
    },

    /** The new request; undefined when the rider has an open one. */
    join(rider: Rider, group: Group): JoinRequest | undefined {
      if (group.owner === rider || group.members.has(rider)) {
        refuse(409, 'G102', 'You already belong to this business account.');
      }
      // Only an open request blocks a new one: after a rejection the rider may ask again.
      if (group.requests.some((held) => held.rider === rider && held.state === 'REQUESTED')) {
        return undefined;
      }
      // One counter for all groups, so a request id is unique in the whole store; the first is
      // 701.
      lastRequestId += 1;
      const request: JoinRequest = { id: lastRequestId, rider, state: 'REQUESTED' };
      group.requests.push(request);
      return request;
    },

    /** The answered request; undefined when it already had this answer. */
    answer(group: Group, requestId: number, state: 'APPROVED' | 'REJECTED') {
      const request = group.requests.find(({ id }) => id === requestId) ?? notFound('request');
      // Must come before the next check: opening the same link twice is fine, only a changed
      // answer is refused.
      if (request.state === state) return undefined;
      if (request.state !== 'REQUESTED') refuse(409, 'G104', 'This request was answered already.');
      request.state = state;
      if (state === 'APPROVED') group.members.add(request.rider);
      return request;
    },

    leave(rider: Rider, group: Group) {
      // `delete` tells whether the rider was a member; the owner, who isn't in the set, is refused
      // too.
      if (!group.members.delete(rider)) refuseStranger();
    },

    remove(group: Group) {
      group.isDeleted = true;
      for (const request of group.requests) {
        if (request.state === 'REQUESTED') request.state = 'REJECTED';
      }
    },
  };
}
