import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { People } from '../components/People';

export function FollowRecommendedUsers({ route }: ScreenProps<'FollowRecommendedUsers'>) {
  const { users = [], origin, fromFollowAll } = route.params ?? {};
  return <People data={users} origin={origin} inBulk={fromFollowAll} empty="There is nobody to follow here." />;
}
FollowRecommendedUsers.navigationOptions = () => NavigationHeaders.defaultHeader('');

export default FollowRecommendedUsers;
