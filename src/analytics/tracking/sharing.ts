/*
 * Reports what the user shares and whom they invite. Items, lists and asks go to `track` in
 * detail, and then through `tellAppEvents` as one "Share" event told apart by its type.
 * Invitations skip that helper and send an event of their own. The sharing user is read from
 * `session` at the time of the report.
 */
import { track } from '@/core/analytics';
import type { User } from '@/core/types';
import { appEvents } from '@/platform/analytics';
import { session } from '@/session/session';
import { categoryValue } from '../groups/categoryValue';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { listProps, type TrackedList } from '../groups/listProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { askProps, type TrackedAsk } from '../groups/postProps';
import { userPropsWithPrefix } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

type Of<Name extends string, Subject> = Record<Name, Subject> & { origin?: TrackingOrigin; extraProps?: object };
interface From {
  origin?: TrackingOrigin;
}

/**
 * A function rather than a constant, so that the id is read afresh for each report and follows a
 * change of user.
 */
const sharedBy = () => ({ 'Shared By': session.userId });
const authorProps = (author?: string | User | null) => userPropsWithPrefix(author, 'Author');

/**
 * The author may be an id, a whole user or nothing; all three are left to `userPropsWithPrefix`.
 */
const tellAppEvents = (type: string, categories?: string[], author?: string | User | null) =>
  appEvents.event('Share', { Type: type, Category: categoryValue(categories), ...authorProps(author) });

/** What the user passes on, and to whom. */
export const sharing = neverThrowing({
  sharedItem({ item, origin, addTipContext, extraProps }: Of<'item', TrackedItem> & { addTipContext?: boolean }) {
    const { sourceUser, categories } = item;
    // Extra properties come last and so can replace the author or the sharer.
    const own = { ...authorProps(sourceUser), ...sharedBy(), ...extraProps };
    track('Shared An Experience', { ...itemProps(item, origin, addTipContext), ...own });
    tellAppEvents('Item', categories, sourceUser);
  },

  sharedList({ list, origin, fromSpark, extraProps }: Of<'list', TrackedList> & { fromSpark?: boolean }) {
    // Here the list type follows the extra properties, so for a spark "Auto-list" wins over a
    // "List Type" given by the caller.
    const own = { ...sharedBy(), ...extraProps, ...(fromSpark && { 'List Type': 'Auto-list' }) };
    track('Shared A List', { ...listProps(list, origin), ...own });
    tellAppEvents('List', list.categories, list.owner);
  },

  // Sending to followers counts as a "List" share for the app events service, just like
  // `sharedList`; only the `track` event tells them apart. `extraProps` is accepted by the type
  // but not read.
  listSentToFollowers({ list, origin }: Of<'list', TrackedList>) {
    track('List Sent To Followers', { ...listProps(list, origin), ...sharedBy() });
    tellAppEvents('List', list.categories, list.owner);
  },

  sharedAsk({ ask, origin, extraProps }: Of<'ask', TrackedAsk>) {
    track('Shared An Ask', { ...askProps(ask, origin), ...sharedBy(), ...extraProps });
    tellAppEvents('Ask', ask.categories, ask.owner);
  },

  invitedFriendToGroup({ origin }: From) {
    track('User Invited Friend To Group', { ...originProps(origin), UserId: session.userId, Mechanism: 'Other' });
    appEvents.event('Invite To Group');
  },

  // Both kinds of invitation give the same app event; in `track` they differ by name, and this one
  // carries no mechanism.
  invitedFollowersToGroup({ origin }: From) {
    track('User Invited Followers To Group', { ...originProps(origin), UserId: session.userId });
    appEvents.event('Invite To Group');
  },
});
