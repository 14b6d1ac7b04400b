import { observer } from 'mobx-react-lite';
import type { Club } from '@/core/types';
import { SettingsPage } from '@/features/settings/components/SettingsPage';
import { SwitchRow } from '@/features/settings/components/SwitchRow';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { areNotificationsOff, setNotifications } from '../notifications';

export const GroupSettingsNotifications = observer(function GroupSettingsNotifications({
  route,
}: ScreenProps<'GroupSettingsNotifications'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  return (
    <SettingsPage>
      <SwitchRow
        title="Group Notifications"
        isOn={!areNotificationsOff(club)}
        onChange={(isOn) => setNotifications(club, isOn, 'Edit Group')}
      />
    </SettingsPage>
  );
});

export default Object.assign(GroupSettingsNotifications, {
  navigationOptions: NavigationHeaders.defaultHeader('Group Notifications'),
});
