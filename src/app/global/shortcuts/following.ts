import { UserService } from '@/api/UserService';
import type { Done, User } from '@/core/types';
import { dialogs } from '@/platform/dialogs';

/** Follows people and stops following them, with the question that goes before. */
export const following = {
  /** `followBack` asks for both directions. */
  handleFollowWithCategory(
    user: User,
    _origin?: string | null,
    _category?: string | null,
    _quizProps?: object | null,
    callback?: Done<User>,
    followBack = false,
  ) {
    UserService.follow(user._id, callback, followBack);
  },
  handleFollow: (user: User, origin?: string, quizProps?: object | null, callback?: Done<User>) =>
    following.handleFollowWithCategory(user, origin, null, quizProps, callback, false),
  autoFollowEachother: (user: User, origin?: string, quizProps?: object | null, callback?: Done<User>) =>
    following.handleFollowWithCategory(user, origin, null, quizProps, callback, true),

  handleUnfollow: (user: User, _origin?: string, callback?: Done<User>) => UserService.unfollow(user._id, callback),

  showUnfollowAlert(user: User, origin?: string, callback?: (error?: unknown, result?: User | null) => void) {
    dialogs.alert(
      `Unfollow ${user.firstName}`,
      `Are you sure you want to stop following ${user.firstName}?`,
      [
        { text: 'Cancel', style: 'cancel', onPress: () => callback?.({ error: 'Canceled' }) },
        { text: 'Unfollow', onPress: () => following.handleUnfollow(user, origin, callback) },
      ],
      { cancelable: false },
    );
  },
};
