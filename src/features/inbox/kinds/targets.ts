import type { InboxThings } from '@/core/InboxMessage';
import { idOf } from '@/core/refs';
import type { Ask, Club, ClubEvent, Discussion, Item, List, User } from '@/core/types';
import { CommentRouter, type StackNavigation } from '@/features/comments/CommentRouter';
import type { RootStore } from '@/features/stores/RootStore';
import { push } from '@/nav/navigationRef';

export const origin = 'Inbox';

/** Delay before a loader appears while a comment is being opened. */
const LOADER_DELAY_MS = 400;

/**
 * Returns functions that open what a row links to. `onWait` is called with true if opening takes a while, and with
 * false when it's done.
 */
export const createTargets = (
  navigation: StackNavigation,
  { commentStore, liveEventStore }: Pick<RootStore, 'commentStore' | 'liveEventStore'>,
  onWait: (isWaiting: boolean) => void,
) => ({
  profile: ({ _id }: User) => push('ProfileDetail', { userId: _id }),
  /** Opens the ask, with the given suggestion at the top. */
  ask: (ask: Ask, suggestionId?: string) => push('AskDetail', { ask, suggestionId, origin }),
  /** Opens the list, with the given item at the top. */
  list: ({ _id }: List, itemId?: string) => push('ListDetail', { listId: _id, itemId, origin }),
  discussion: (discussion: Discussion) => push('Comments', { discussion, club: discussion.club, origin }),
  item: (item: Item) =>
    push('ItemDetail', { item, thirdPartyId: item.thirdPartyId, type: item.categories?.[0], origin }),
  /** Opens the post about an item and highlights the comment, if one is given. */
  post: (itemId: string, commentId?: string) => push('SingleFeedItemView', { itemId, commentId }),
  singleList: ({ _id }: List) => push('SingleFeedListView', { listId: _id }),
  /**
   * Enters the event. If the user is already in another event, only shows the details of this one: a host who switched
   * would abandon their guests.
   */
  event(clubEvent: ClubEvent) {
    const { current } = liveEventStore;
    if (current.clubEvent && !current.isIn(clubEvent._id)) this.invitation(clubEvent);
    else push('LiveEventDetail', { clubEvent, origin });
  },
  group: (club: string | Club, inviter?: User | null) =>
    push('ClubDetail', { clubId: idOf(club), userId: inviter?._id, origin }),
  /** Opens the event in its group. If the event has ended or was canceled, opens only the group. */
  invitation: ({ _id, club, ended, archived }: ClubEvent) =>
    push('ClubDetail', { clubId: idOf(club), ...(!ended && !archived && { eventId: _id }), origin }),
  /** Opens the group. `itemId` tells its page that the user didn't follow an invitation. */
  groupItems(club: string | Club) {
    const _id = idOf(club);
    push('ClubDetail', { club: { _id }, clubId: _id, itemId: 'placeholderToForceTabSwitch', origin });
  },
  invite: () => push('Invite', { origin }),

  /** Opens the page that the comment belongs to. */
  comment({ _id, commentType, commentedOnObject }: InboxThings['comment']) {
    const opened = (commentType === 'reply' && idOf(commentedOnObject)) || _id;
    const timer = setTimeout(onWait, LOADER_DELAY_MS, true);
    CommentRouter.routeComment(opened, navigation, true, _id, commentStore, () => {
      clearTimeout(timer);
      onWait(false);
    });
  },
});

export type Targets = ReturnType<typeof createTargets>;
