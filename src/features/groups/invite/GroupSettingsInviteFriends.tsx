import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { Constants } from '@/core/Constants';
import type { Club } from '@/core/types';
import { groupSharing } from '@/features/sharing/groupSharing';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { GroupSettingsButton } from '../components/GroupSettingsButton';
import { openContacts } from './openContacts';

const ORIGIN = 'Edit Group';

export function GroupSettingsInviteFriends({ route }: ScreenProps<'GroupSettingsInviteFriends'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  const { Colors } = useTheme().Theme;
  useEffect(() => {
    groupEvents.didViewInviteSettings({ group: club, origin: ORIGIN });
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);

  const more = () => {
    groupEvents.trackDidViewGroupShareTray({ club, origin: ORIGIN });
    void groupSharing.shareGroupRichActionSheet({ club, origin: ORIGIN });
  };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <GroupSettingsButton
        title="Contacts"
        icon={ZephrinImages.GroupSettingsContactsIcon}
        onPress={() => void openContacts(club)}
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
        <ModalButton dark text="More Invite Options" onPress={more} />
      </View>
    </ScrollView>
  );
}

export default Object.assign(GroupSettingsInviteFriends, {
  navigationOptions: NavigationHeaders.defaultHeader('Invite Friends'),
});

const styles = StyleSheet.create({
  page: Columns.reading,
  more: { padding: Constants.PAGE_SIDE },
});
