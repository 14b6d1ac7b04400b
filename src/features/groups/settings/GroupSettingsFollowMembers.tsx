import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { messageOf } from '@/core/messageOf';
import type { Club } from '@/core/types';
import { SettingsPage } from '@/features/settings/components/SettingsPage';
import { SwitchRow } from '@/features/settings/components/SwitchRow';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { clubs } from '@/records/tables';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { saveGroup } from '../saveGroup';

/** Lets the owner show or hide "Recent Group Activity" on a private group's page. */
export const GroupSettingsFollowMembers = observer(function GroupSettingsFollowMembers({
  route,
}: ScreenProps<'GroupSettingsFollowMembers'>) {
  const club = clubs.of(route.params?.club ?? ({ _id: '' } as Club));
  const { Colors, TextStyles } = useTheme().Theme;
  const flip = async (isOn: boolean) => {
    const error = await saveGroup(club, { disabledClubActivityFeed: !isOn });
    const event = `${isOn ? 'Enabled' : 'Disabled'} Group Activity`;
    if (!error) return groupEvents.updatedActivityFeed({ event, group: club, origin: 'Edit Group' });
    dialogs.alert('Oops!', messageOf(error, 'This could not be changed. Please try again.'), [{ text: 'OK' }]);
  };
  return (
    <SettingsPage
      head={
        <Text style={[TextStyles.small, styles.caption, { color: Colors.BLACK_65 }]}>
          See group members recent activity throughout the app.
        </Text>
      }
    >
      <SwitchRow
        title="Follow Member Activity"
        isOn={!club.disabledClubActivityFeed}
        onChange={(isOn) => void flip(isOn)}
      />
    </SettingsPage>
  );
});

export default Object.assign(GroupSettingsFollowMembers, {
  navigationOptions: NavigationHeaders.defaultHeader('Follow Member Activity'),
});

const styles = StyleSheet.create({ caption: { paddingTop: 12, paddingBottom: 8 } });
