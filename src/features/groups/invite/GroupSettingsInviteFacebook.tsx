import { observer } from 'mobx-react-lite';
import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { UserService } from '@/api/UserService';
import type { Club, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { AuthManager } from '@/features/account/AuthManager';
import { FacebookConnect } from '@/features/people/components/FacebookConnect';
import type { ScreenProps } from '@/nav/params';
import { SignedOutError } from '@/platform/identity';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { InvitePicker } from './InvitePicker';
import { withoutMembers } from './withoutMembers';

export const GroupSettingsInviteFacebook = observer(function GroupSettingsInviteFacebook({
  route,
}: ScreenProps<'GroupSettingsInviteFacebook'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  if (AuthManager.fbConnected()) return <Friends club={club} />;
  return <FacebookConnect onConnected={() => groupEvents.didConnectFacebookOnClub({ club })} />;
});

export default Object.assign(GroupSettingsInviteFacebook, {
  navigationOptions: NavigationHeaders.defaultHeader('Facebook Friends'),
});

function Friends({ club }: { club: Club }) {
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load: (_cursor, done) =>
      UserService.getFacebookFriends(false, (error, friends) => {
        const isFollowed = ({ _id }: User) => Number(UserService.isFollowing(_id));
        const rows = [...(friends ?? [])].sort((one, other) => {
          const [name = '', next = ''] = [one.lastName, other.lastName];
          return name === next ? isFollowed(one) - isFollowed(other) : name < next ? -1 : 1;
        });
        if (error) return done(error);
        withoutMembers(club, rows, (failure, outsiders) => done(failure, outsiders && { rows: outsiders }));
      }),
  });
  const invite = async (people: User[]) => {
    await GroupCreationService.inviteFollowers(club._id, people);
    groupEvents.trackNumberOfFacebookInvites({ count: people.length, club });
  };
  if (feed.error instanceof SignedOutError) return <FacebookConnect onConnected={feed.refresh} />;
  return (
    <InvitePicker
      club={club}
      title="Facebook Friends"
      feed={feed}
      hint="Search friends"
      heading="Friends"
      subheading="Friends on Korvanta"
      empty="There are no Facebook friends to invite. Invite others with a link instead."
      lineOf={({ handle }) => handle && `@${handle}`}
      invite={invite}
    />
  );
}
