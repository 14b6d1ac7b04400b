import { wholeFeed } from '@/core/PagedFeed';
import { getShortName } from '@/core/personNames';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { LikedItems } from './LikedItems';

/** The latest liked titles of a category, as passed by the profile. */
export function RecentlyLikedScreen({ route }: ScreenProps<'RecentlyLikedScreen'>) {
  const { user, category = '', items = [] } = route.params ?? {};
  const whose = user?._id === session.userId ? 'My' : `${getShortName(user ?? {})}'s`;
  return (
    <LikedItems
      title={`${whose} Recently Rated ${category}`}
      user={user}
      feed={wholeFeed(items, ({ _id, thirdPartyId }) => String(_id ?? thirdPartyId))}
      category={category}
      showUserRating
    />
  );
}

RecentlyLikedScreen.navigationOptions = NavigationHeaders.defaultHeader();

export default RecentlyLikedScreen;
