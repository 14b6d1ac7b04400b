import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { nameOf } from '@/core/nameOf';
import { sentence } from '@/core/text/sentence';
import type { User } from '@/core/types';
import { confirm, openReport, showMenu } from '@/features/items/components/menus/showMenu';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { showChangeError } from '@/records/showChangeError';
import { session } from '@/session/session';
import { shareProfile } from './shareProfile';

type Actions = Record<string, () => void>;

const show = (actions: Actions, harmful?: string) =>
  showMenu([...Object.keys(actions), 'Cancel'], (title) => actions[title]?.(), harmful);

export const showOwnerActionSheet = (user: User, showBlocked: () => void) =>
  show({
    'Share Profile': () => shareProfile(user),
    'Edit Profile': () => push('EditProfile'),
    Settings: () => push('ProfileSettings'),
    'Send Feedback': () => push('FeedbackModal'),
    ...(session.user.blockedUsers?.length && { 'List of Blocked Users': showBlocked }),
  });

function block(user: User) {
  track('User Blocked', { blockUserId: user._id, blockedByUserId: session.userId });
  UserService.blockUser(user._id, session.userId, (error) => {
    if (error) showChangeError(error);
    else {
      overlays.simpleAlert('User blocked successfully');
      EventEmitterManager.emit(null, Constants.EVENTS.WELCOME_COMPLETE);
    }
  });
}

export const showNonOwnerActionSheet = (user: User) =>
  show(
    {
      'Share Profile': () => shareProfile(user),
      'Report User': () => openReport({ reportedUser: user._id, reportType: 'user' }),
      'Block User': () =>
        confirm({
          title: 'Block User?',
          message:
            'This user will be blocked from all of your activity and vice versa. Do you want to block this user?',
          yes: 'Yes, Block User',
          no: 'Go Back',
          startsWithNo: true,
          onYes: () => block(user),
        }),
    },
    'Block User',
  );

export function unblock(user: User, done: () => void) {
  track('User Unblocked', { unblockUserId: user._id, unblockedByUserId: session.userId });
  UserService.unblockUser(user._id, session.userId, (error) => {
    if (error) showChangeError(error);
    done();
  });
}

export const blockedText = (user: User) =>
  `${sentence(`You have blocked ${nameOf(user, 'this person')}`)} Neither of you sees what the other one does.`;
