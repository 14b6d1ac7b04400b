import { event, members } from '../event';
import { user } from '../parts';

const ON_PROFILE = { origin: 'Profile' };

const pressed = (name: string) => event(name, user, ON_PROFILE);
const pressedCategory = (name: string) => event(name, user, ON_PROFILE, (category: string) => ({ category }));

export const UserDigestTracking = members({
  didViewRecentlyLikedGenreList: pressed('Recently Liked Genre List - Did View'),
  didClickShareRecentlyLikedGenres: pressed('Recently Liked Genre List - Did Click Share'),
  didClickSeeMoreRecentlyLikedItems: pressed('Recently Liked Items - Did Click See More'),
  didClickCategoryFilterInUserProfile: pressedCategory('Taste Profile - Did Click Category Filter'),
  didClickLockedCategoryInUserProfile: pressedCategory('Taste Profile - Did Click Unlock Category'),
  // The event name is wrong, but reports have always used it.
  didClickShareProfileInUserProfile: pressed('Recently Liked Items - Did Click See More'),
});
