import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { messageOf } from '@/core/messageOf';
import type { Club } from '@/core/types';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { clubs } from '@/records/tables';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { saveGroup } from '../saveGroup';
import { SettingSwitch } from './SettingSwitch';

/** Whether the group's page shows what its members do elsewhere. */
export const GroupSettingsFollowMembers = observer(function GroupSettingsFollowMembers({
  route,
}: ScreenProps<'GroupSettingsFollowMembers'>) {
  const club = clubs.of(route.params?.club ?? ({ _id: '' } as Club));
  const { Colors, TextStyles } = useTheme().Theme;
  const isOn = !club.disabledClubActivityFeed;
  const toggle = async () => {
    const error = await saveGroup(club, { disabledClubActivityFeed: isOn });
    const event = `${isOn ? 'Disabled' : 'Enabled'} Group Activity`;
    if (!error) return groupEvents.updatedActivityFeed({ event, group: club, origin: 'Edit Group' });
    dialogs.alert('Oops!', messageOf(error, 'This could not be changed. Please try again.'), [{ text: 'OK' }]);
  };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }}>
      <Text style={[TextStyles.small, styles.caption, { color: Colors.BLACK_65 }]}>
        See group members recent activity throughout the app.
      </Text>
      <SettingSwitch title="Follow Member Activity" isOn={isOn} onToggle={toggle} />
    </ScrollView>
  );
});

export default Object.assign(GroupSettingsFollowMembers, {
  navigationOptions: NavigationHeaders.defaultHeader('Follow Member Activity'),
});

const styles = StyleSheet.create({ caption: { paddingHorizontal: 20, paddingTop: 20, paddingBottom: 8 } });
