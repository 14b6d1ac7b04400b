import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { UserService } from '@/api/UserService';
import { NO_REASON } from '@/core/messageOf';
import type { Club, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { InvitePicker } from './InvitePicker';
import { withoutMembers } from './withoutMembers';

export function GroupSettingsInviteFollowers({ route }: ScreenProps<'GroupSettingsInviteFollowers'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load(_cursor, done) {
      UserService.getFollowers(session.userId, (error, followers) => {
        if (error || !followers) return done(error ?? NO_REASON);
        withoutMembers(club, followers, (failure, rows) => done(failure, rows && { rows }));
      });
    },
  });
  const invite = async (people: User[]) => {
    await GroupCreationService.inviteFollowers(club._id, people);
    groupEvents.trackNumberOfFollowerInvites({ count: people.length, club });
  };
  return (
    <InvitePicker
      club={club}
      title="Invite Followers"
      feed={feed}
      hint="Search Followers"
      heading="Followers"
      empty="There are no followers to invite. Invite friends with a link instead."
      lineOf={({ handle }) => handle && `@${handle}`}
      invite={invite}
    />
  );
}

export default Object.assign(GroupSettingsInviteFollowers, {
  navigationOptions: NavigationHeaders.defaultHeader('Invite Followers'),
});
