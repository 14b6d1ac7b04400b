import type { InboxThings } from '@/core/InboxMessage';
import { idOf } from '@/core/refs';
import type { Ask, Club, ClubEvent, Discussion, Item, List, User } from '@/core/types';
import { CommentRouter, type StackNavigation } from '@/features/comments/CommentRouter';
import type { CommentStore } from '@/features/comments/CommentStore';
import { push } from '@/nav/navigationRef';

/** Stands in reports, and in what the pages tell of the way to them. */
export const origin = 'Inbox';

/** Whoever waits longer wonders whether they have pressed. */
const SLOW_MS = 400;

/** Where the rows of the inbox lead. `onWait` hears when that takes long, and when it has ended. */
export const doorsOf = (
  navigation: StackNavigation,
  commentStore: CommentStore,
  onWait: (isWaiting: boolean) => void,
) => ({
  profile: ({ _id }: User) => push('ProfileDetail', { userId: _id }),
  ask: (ask: Ask) => push('AskDetail', { ask, origin }),
  list: ({ _id }: List) => push('ListDetail', { listId: _id, origin }),
  discussion: (discussion: Discussion) => push('Comments', { discussion, club: discussion.club, origin }),
  item: (item: Item) =>
    push('ItemDetail', { item, thirdPartyId: item.thirdPartyId, type: item.categories?.[0], origin }),
  /** What somebody posted about a title, with one comment pointed out. */
  post: (itemId: string, commentId?: string) => push('SingleFeedItemView', { itemId, commentId }),
  singleList: ({ _id }: List) => push('SingleFeedListView', { listId: _id }),
  event: (clubEvent: ClubEvent) => push('LiveEventDetail', { clubEvent, origin }),
  group: (club: string | Club, inviter?: User | null) =>
    push('ClubDetail', { clubId: idOf(club), userId: inviter?._id, origin }),
  /** The group with the invitation to its event in front, as long as one can still come. */
  invitation: ({ _id, club, ended, archived }: ClubEvent) =>
    push('ClubDetail', { clubId: idOf(club), ...(!ended && !archived && { eventId: _id }), origin }),
  /** The group with what was posted there in front. */
  groupItems(club: string | Club) {
    const _id = idOf(club);
    push('ClubDetail', { club: { _id }, clubId: _id, itemId: 'placeholderToForceTabSwitch', origin });
  },
  invite: () => push('Invite', { origin }),

  /** Comments stand under many things: the service knows under which. */
  comment({ _id, commentType, commentedOnObject }: InboxThings['comment']) {
    const opened = (commentType === 'reply' && idOf(commentedOnObject)) || _id;
    const timer = setTimeout(onWait, SLOW_MS, true);
    CommentRouter.routeComment(opened, navigation, true, _id, commentStore, (error, comment) => {
      clearTimeout(timer);
      onWait(false);
      // A tip in a list has no page of its own: it shows there.
      const listId = comment?.listId;
      if (!error && listId) push('ListDetail', { listId, commentId: _id, origin });
    });
  },
});

export type Doors = ReturnType<typeof doorsOf>;
