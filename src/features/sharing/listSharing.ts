import { listEvents } from '@/analytics/events/lists';
import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { idOf } from '@/core/refs';
import type { Done, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { pickFollowers } from './pickFollowers';
import { openRichSheet } from './richSheet';
import { systemSheet } from './systemSheet';

interface Share {
  list: List;
  origin?: string;
  /** The list was proposed by the server. */
  fromSpark?: boolean;
}

const isOwn = ({ owner }: List) => ownership.isOwner(idOf(owner));

/** The ways to share a list. */
export const listSharing = {
  shareListActionSheet: systemSheet.list,

  shareListRichActionSheet: ({ list, origin, fromSpark }: Share) =>
    openRichSheet({ list, origin, fromSpark, share: { title: `Share ${isOwn(list) ? 'your ' : ''}list` } }, () =>
      listSharing.shareListActionSheet(list, origin, fromSpark),
    ),

  showItemSharePreviewTray: ({ list, origin }: Share) =>
    push('CoreActionShareTray', { origin, share: { title: list.live ? 'Share Live List' : 'Share List' }, list }),

  /** Lets the user choose the followers. */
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
