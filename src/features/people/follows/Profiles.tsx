import { Constants } from '@/core/Constants';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { People } from '../components/People';
import { useFacebookFriends } from '../useFacebookFriends';
import { FollowSection } from './FollowSection';
import { useProfiles } from './useProfiles';

type Props = ScreenProps<'Followers' | 'Following' | 'Referrals' | 'Profiles'>;

export function Profiles({ route }: Props) {
  const { context } = route.params ?? {};
  const { feed, isOwner } = useProfiles(route.params ?? {});
  const fbFriends = useFacebookFriends(undefined, isOwner && context !== 'Referrals');
  if (context === 'Referrals') {
    return (
      <People
        data={feed}
        checkType={Constants.CHECK_TYPE.NONE}
        origin="Referrals"
        empty="Nobody has joined through an invitation yet."
      />
    );
  }
  return <FollowSection users={feed} context={context} isOwner={isOwner} fbFriends={fbFriends} />;
}
Profiles.navigationOptions = ({ route }: Pick<Props, 'route'>) => NavigationHeaders.shadowHeader(route.params?.context);

export default Profiles;
