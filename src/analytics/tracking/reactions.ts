/*
 * Reports likes taken back and friends invited to a discussion. Each method joins the properties
 * of its subject with those of the origin and hands them to `track`; only the invitation is also
 * told to the app events service.
 */
import { track } from '@/core/analytics';
import type { Discussion } from '@/core/types';
import { appEvents } from '@/platform/analytics';
import { session } from '@/session/session';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { discussionProps } from '../groups/postProps';
import { defaultProps, ownProps, userPropsWithPrefix } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

/**
 * Names the subject's field after its kind: `Of<'post', TrackedItem>` is an object with a required
 * `post` and an optional `origin`.
 */
type Of<Name extends string, Subject> = Record<Name, Subject> & { origin?: TrackingOrigin };

/** What the user takes back or passes on of what others have posted. */
export const reactions = neverThrowing({
  unlikedItem: ({ item, origin, addTipContext }: Of<'item', TrackedItem> & { addTipContext?: boolean }) =>
    track('Unliked An Item', {
      ...itemProps(item, origin, addTipContext),
      ...userPropsWithPrefix(item.sourceUser, 'Author'),
    }),

  // The spreads overlap in order: the user's own properties replace equal keys among the defaults,
  // and the post's replace both, so reordering them can change what is reported.
  unlikedPost: ({ post, origin }: Of<'post', TrackedItem>) =>
    track('Unliked A Post', { ...defaultProps(post.sourceUser, origin), ...ownProps(), ...itemProps(post, origin) }),

  unlikedDiscussion: ({ discussion, origin }: Of<'discussion', Discussion>) =>
    track('Unliked A Discussion', { ...originProps(origin), ...discussionProps(discussion) }),

  invitedFriendToDiscussion({ discussion, origin }: Of<'discussion', Discussion>) {
    track('User Invited Friend To Discussion', {
      ...originProps(origin),
      ...discussionProps(discussion),
      UserId: session.userId,
      Mechanism: 'Other',
    });
    appEvents.event('Invite To Discussion');
  },
});
