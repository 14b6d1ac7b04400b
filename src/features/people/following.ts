import { peopleEvents } from '@/analytics/events/people';
import { quizProps } from '@/analytics/groups/quizProps';
import { UserService } from '@/api/UserService';
import { nameOf } from '@/core/nameOf';
import type { Done, User } from '@/core/types';
import { dialogs } from '@/platform/dialogs';

export const following = {
  /** `followBack` makes the other person follow the user as well. */
  handleFollowWithCategory(
    user: User,
    origin?: string | null,
    category?: string | null,
    quiz?: object | null,
    callback?: Done<User>,
    followBack = false,
  ) {
    const record = { user, origin, ...(category && { Category: category }), ...(quiz && quizProps(quiz)) };
    const onFollowed: Done<User> = (error, result) => {
      // Private accounts have to accept the request first.
      if (!error) peopleEvents[UserService.isFollowing(user._id) ? 'followedUser' : 'sentFollowRequestToUser'](record);
      callback?.(error, result);
    };
    UserService.follow(user._id, onFollowed, followBack);
  },
  handleFollow: (user: User, origin?: string, quizProps?: object | null, callback?: Done<User>) =>
    following.handleFollowWithCategory(user, origin, null, quizProps, callback, false),
  autoFollowEachother: (user: User, origin?: string, quizProps?: object | null, callback?: Done<User>) =>
    following.handleFollowWithCategory(user, origin, null, quizProps, callback, true),

  handleUnfollow: (user: User, origin?: string, callback?: Done<User>) =>
    UserService.unfollow(user._id, (error, result) => {
      if (!error) peopleEvents.unfollowedUser({ user, origin });
      callback?.(error, result);
    }),

  showUnfollowAlert(user: User, origin?: string, callback?: (error?: unknown, result?: User | null) => void) {
    dialogs.alert(
      `Unfollow ${nameOf(user, 'this person')}`,
      `Are you sure you want to stop following ${nameOf(user, 'this person')}?`,
      [
        { text: 'Cancel', style: 'cancel', onPress: () => callback?.({ error: 'Canceled' }) },
        { text: 'Unfollow', onPress: () => following.handleUnfollow(user, origin, callback) },
      ],
      { cancelable: false },
    );
  },
};
