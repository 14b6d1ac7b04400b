import { listEvents } from '@/analytics/events/lists';
import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { idOf, recordOf } from '@/core/refs';
import type { Done, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { lists } from '@/records/tables';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { groupSharing, refuseIfDeleted } from './groupSharing';
import { pickFollowers } from './pickFollowers';
import { openRichSheet } from './richSheet';
import { systemSheet } from './systemSheet';

interface Share {
  list: List;
  origin?: string;
  /** Whether the user has created the list from one that the server suggested. */
  fromSpark?: boolean;
}

const isOwn = ({ owner }: List) => ownership.isOwner(idOf(owner));

/**
 * Returns whether the list is hidden from others, because it is private, or in a private or deleted group. If so,
 * explains this or shares an invitation to the group instead, because a link to the list wouldn't work.
 */
function handleHidden({ list: copy, origin }: Share) {
  const list = lists.of(copy) ?? copy;
  const club = recordOf(list.club);
  if (refuseIfDeleted(club)) return true;
  if (!list.isPrivate) {
    if (club?.isPrivate) void groupSharing.shareGroupRichActionSheet({ club, origin });
    return !!club?.isPrivate;
  }
  if (isOwn(list)) {
    dialogs.alert('This list is private', 'Only you can see it. Make it public to share it.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Edit list', onPress: () => push('EditListModal', { list, origin }) },
    ]);
  } else dialogs.alert('This list is private', 'Only its owner can make it public.');
  return true;
}

export const listSharing = {
  shareListActionSheet: systemSheet.list,

  async shareListRichActionSheet({ list, origin, fromSpark }: Share) {
    if (handleHidden({ list, origin })) return;
    await openRichSheet({ list, origin, fromSpark, share: { title: `Share ${isOwn(list) ? 'your ' : ''}list` } }, () =>
      listSharing.shareListActionSheet(list, origin, fromSpark),
    );
  },

  showItemSharePreviewTray: ({ list, origin }: Share) =>
    handleHidden({ list, origin }) ||
    push('CoreActionShareTray', { origin, share: { title: list.live ? 'Share Live List' : 'Share List' }, list }),

  sendListToFollowers(listId: string, origin?: string) {
    const send = (followerIds: string[], done: Done) =>
      ListService.sendToFollowers(listId, followerIds, (error, list) => {
        if (!error && list) listEvents.listSentToFollowers({ list, origin });
        done(error);
      });
    UserService.getFollowers(session.userId, (_error, users) => {
      pickFollowers({ users: users ?? [], selectText: 'Send', selectedText: 'Sent' }, send);
    });
  },
};
