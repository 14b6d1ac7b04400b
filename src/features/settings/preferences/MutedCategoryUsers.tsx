import { PreferenceService, type KnownPreferences } from '@/api/PreferenceService';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { categoryName } from './categoryName';
import { MutedList, type Muted } from './MutedList';

type Pair = NonNullable<KnownPreferences['mutedUsersByCategory']>[number];

const unmute = ({ category, user }: Pair) =>
  PreferenceService.unmute(
    ({ mutedUsersByCategory = [] }) => ({
      mutedUsersByCategory: mutedUsersByCategory.filter(
        (pair) => pair?.category !== category || pair.user?._id !== user._id,
      ),
    }),
    (done) => FeedbackHelper.unmuteCategoryForUser(category, user, done),
  );

/** Returns the muted users, grouped under a heading for each category. */
function read({ mutedUsersByCategory }: KnownPreferences): Muted[] {
  const sections = new Map<string, Pair[]>();
  for (const pair of mutedUsersByCategory ?? []) {
    if (pair?.category && pair.user?._id) sections.set(pair.category, [...(sections.get(pair.category) ?? []), pair]);
  }
  return Array.from(sections).flatMap(([category, pairs]) => [
    { key: category, heading: `Muted users for ${categoryName(category)}` },
    ...pairs.map((pair) => ({ key: `${category} ${pair.user._id}`, user: pair.user, unmute: () => unmute(pair) })),
  ]);
}

export const MutedCategoryUsers = () => (
  <MutedList label="Muted users by category" read={read} empty="You aren’t muting anyone" />
);

MutedCategoryUsers.navigationOptions = NavigationHeaders.shadowHeader('Muted Users By Category');

export default MutedCategoryUsers;
