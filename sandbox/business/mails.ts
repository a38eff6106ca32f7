/*
 * Writes the mails of one business account into the world's outbox. The three methods match the
 * steps of joining: the account is made, a rider asks, the owner answers. They change no group, so
 * callers must have updated the store first.
 */
import type { World } from '../world.ts';
import type { Group, JoinRequest } from './groups.ts';

/** Mails to a group's owner and members. The links open the app at `origin`. */
export function groupMails({ outbox }: World, origin: string, group: Group) {
  const send = (to: string, subject: string, text: string) =>
    outbox.send({ kind: 'mail', to, subject, text });
  return {
    created: () =>
      send(
        group.email,
        `Your business account ${group.name}`,
        `Colleagues join with the code ${group.code}, or here: ${origin}/joinBusiness?code=${group.code}`,
      ),
    requested({ id, rider }: JoinRequest) {
      // Ends with an empty `state`, so that the mail can append either answer to the same link.
      const link = `${origin}/updateBusinessRequest?groupId=${group.id}&requestId=${id}&state=`;
      send(
        group.owner.customer.email,
        `${rider.customer.email} wants to join ${group.name}`,
        `Accept: ${link}APPROVED Deny: ${link}REJECTED`,
      );
    },
    // Reads the state from the request, which `answer` must have set before.
    answered: ({ rider, state }: JoinRequest) =>
      send(
        rider.customer.email,
        `Your request to join ${group.name}`,
        state === 'APPROVED'
          ? `You can ride for ${group.name} now. To leave: ${origin}/leaveBusiness?code=${group.code}`
          : 'The owner has denied your request.',
      ),
  };
}
