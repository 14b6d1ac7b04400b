import { PreferenceService, type KnownPreferences } from '@/api/PreferenceService';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { categoryName } from './categoryName';
import { MutedList } from './MutedList';

const unmute = (category: string) =>
  PreferenceService.unmute(
    ({ mutedCategories = [] }) => ({ mutedCategories: mutedCategories.filter((muted) => muted !== category) }),
    (done) => FeedbackHelper.unmuteCategory(category, done),
  );

const read = ({ mutedCategories }: KnownPreferences) =>
  (mutedCategories ?? [])
    .filter(Boolean)
    .map((category) => ({ key: category, name: categoryName(category), unmute: () => unmute(category) }));

export const MutedCategories = () => (
  <MutedList label="Muted categories" read={read} empty="You aren't muting any categories" />
);

MutedCategories.navigationOptions = NavigationHeaders.shadowHeader('Muted Categories');

export default MutedCategories;
