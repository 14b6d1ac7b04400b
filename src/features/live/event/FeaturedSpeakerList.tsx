import { FollowPeople } from '@/features/people/components/FollowPeople';
import type { ScreenProps } from '@/nav/params';
import { useWentBack } from '@/nav/useWentBack';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';

export function FeaturedSpeakerList({ navigation, route }: ScreenProps<'FeaturedSpeakerList'>) {
  const { users, onBack } = route.params ?? {};
  useWentBack({ navigation, route }, onBack);
  return <FollowPeople users={Array.isArray(users) ? users : []} origin="Featured Speakers" />;
}

export default Object.assign(FeaturedSpeakerList, {
  navigationOptions: () => NavigationHeaders.shadowHeader('Featured Speakers'),
});
