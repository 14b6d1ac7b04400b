import { PreferenceService, type KnownPreferences } from '@/api/PreferenceService';
import type { User } from '@/core/types';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { MutedList } from './MutedList';

const unmute = (user: User) =>
  PreferenceService.unmute(
    ({ mutedUsers = [] }) => ({ mutedUsers: mutedUsers.filter((muted) => muted?._id !== user._id) }),
    (done) => FeedbackHelper.unmuteUser(user, done),
  );

const read = ({ mutedUsers }: KnownPreferences) =>
  (mutedUsers ?? []).filter((user) => user?._id).map((user) => ({ key: user._id, user, unmute: () => unmute(user) }));

export const MutedUsers = () => <MutedList label="Muted users" read={read} empty="You aren't muting anyone" />;

MutedUsers.navigationOptions = NavigationHeaders.shadowHeader('Muted Users');

export default MutedUsers;
