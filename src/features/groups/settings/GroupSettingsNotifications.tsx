import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import type { Club } from '@/core/types';
import { areNotificationsOff, toggleNotifications } from '@/features/clubs/notifications';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { SettingSwitch } from './SettingSwitch';

/** Whether the user hears of what is new in a group. */
export const GroupSettingsNotifications = observer(function GroupSettingsNotifications({
  route,
}: ScreenProps<'GroupSettingsNotifications'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  const { Colors } = useTheme().Theme;
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }}>
      <SettingSwitch
        title="Group Notifications"
        isOn={!areNotificationsOff(club)}
        onToggle={() => toggleNotifications(club, 'Edit Group')}
      />
    </ScrollView>
  );
});

export default Object.assign(GroupSettingsNotifications, {
  navigationOptions: NavigationHeaders.defaultHeader('Group Notifications'),
});
