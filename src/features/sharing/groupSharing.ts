import { groupEvents } from '@/analytics/events/groups';
import { GroupService } from '@/api/GroupService';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import { getFullName, inSentence } from '@/core/personNames';
import type { Club, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { pickFollowers } from './pickFollowers';
import { openRichSheet } from './richSheet';
import { openSystemSheet, systemSheet } from './systemSheet';
import { share as texts } from './texts/groups';

interface Invitation {
  club: Club;
  origin?: string;
}

const UNKNOWN = 'UNKNOWN';

/** Returns whether the group was deleted. If so, says that its posts can't be shared: nobody else could open them. */
export function refuseIfDeleted(club?: Club) {
  if (!club?.archived) return false;
  dialogs.alert('This group has been deleted', 'What was posted in it can no longer be shared.', [{ text: 'OK' }]);
  return true;
}

export const groupSharing = {
  inviteText: (club: Club) => texts.getTextObject(club),

  showGroupInvite: systemSheet.group,

  /** For a private group, opens a tray with its card. For other groups, opens the sheet with the sharing options. */
  shareGroupRichActionSheet: async ({ club, origin }: Invitation) =>
    club.isPrivate
      ? push('CoreActionShareTray', { club, origin })
      : openRichSheet({ club, origin, share: { title: 'Share invite' } }, () =>
          groupSharing.showGroupInvite({ club, origin }),
        ),

  shareGroupViaActionSheet(group: Club, origin?: string, done?: () => void) {
    const invitation = `${inSentence(getFullName(session.user))} wants you to join their "${nameOf(group, 'new')}" private chat on Korvanta.`;
    const message = `${invitation} Join the crew!\n${Constants.KORVANTA_APP_URL}group/${group._id}`;
    openSystemSheet({ message, subject: 'Join my private chat on Korvanta' }, (shared) => {
      if (shared) groupEvents.invitedFriendToGroup({ origin: origin ?? UNKNOWN });
      done?.();
    });
  },

  shareGroupToFollowers: (group: Club, users: User[], origin?: string) =>
    pickFollowers({ users, selectText: 'Invite', selectedText: 'Invited' }, (followerIds, done) =>
      GroupService.inviteFollowersToGroup(group._id, followerIds, (error) => {
        if (!error) groupEvents.invitedFollowersToGroup({ origin: origin ?? UNKNOWN });
        done(error);
      }),
    ),
};
