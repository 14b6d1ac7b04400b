import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import type { Club } from '@/core/types';
import { groupSharing } from '@/features/sharing/groupSharing';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';
import { GroupSettingsButton } from '../components/GroupSettingsButton';

const ORIGIN = 'Edit Group';

/** The ways to bring people into a group. */
export function GroupSettingsInviteFriends({ route }: ScreenProps<'GroupSettingsInviteFriends'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  const { Colors } = useTheme().Theme;
  useEffect(() => {
    groupEvents.didViewInviteSettings({ group: club, origin: ORIGIN });
    // oxlint-disable-next-line react/exhaustive-deps -- told once
  }, []);

  const openContacts = async () => {
    if (await permissions.request('contacts')) return push('GroupCreationInviteContacts', { club });
    const text = 'We need access to your contacts to invite your friends to your group';
    dialogs.alert('Allow Access To Contacts', text, [
      { text: 'Open Settings', onPress: () => void links.openSettings() },
      { text: 'Cancel', style: 'cancel' },
    ]);
  };
  const more = () => {
    groupEvents.trackDidViewGroupShareTray({ club, origin: ORIGIN });
    void groupSharing.shareGroupRichActionSheet({ club, origin: ORIGIN });
  };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <GroupSettingsButton
        title="Contacts"
        icon={ZephrinImages.GroupSettingsContactsIcon}
        onPress={() => void openContacts()}
      />
      <GroupSettingsButton
        title="Followers"
        icon={ZephrinImages.GroupSettingsMembersIcon}
        onPress={() => push('GroupSettingsInviteFollowers', { club })}
      />
      <GroupSettingsButton
        title="Facebook Friends"
        icon={ZephrinImages.GroupSettingsFacebookIcon}
        onPress={() => push('GroupSettingsInviteFacebook', { club })}
      />
      <View style={styles.more}>
        <PillButton text="More Invite Options" onPress={more} />
      </View>
    </ScrollView>
  );
}

export default Object.assign(GroupSettingsInviteFriends, {
  navigationOptions: NavigationHeaders.defaultHeader('Invite Friends'),
});

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  more: { padding: 24 },
});
