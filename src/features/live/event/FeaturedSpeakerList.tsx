import { FollowPeople } from '@/features/people/components/FollowPeople';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';

export function FeaturedSpeakerList({ route }: ScreenProps<'FeaturedSpeakerList'>) {
  const { users } = route.params ?? {};
  return <FollowPeople users={Array.isArray(users) ? users : []} origin="Featured Speakers" />;
}

export default Object.assign(FeaturedSpeakerList, {
  navigationOptions: () => NavigationHeaders.shadowHeader('Featured Speakers'),
});
