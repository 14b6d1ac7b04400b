import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { Constants } from '@/core/Constants';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { messageOf } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Club, Failure } from '@/core/types';
import { closeSelf } from '@/nav/closeSelf';
import { createScreenCheck, popToTop, push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { clubs } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { membership } from '@/session/membership';
import { ownership } from '@/session/ownership';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { whiteText } from '@/ui/theme/whiteText';
import { GroupSettingsButton } from '../components/GroupSettingsButton';
import { categoryLabel } from '../create/categoryLabel';
import { GRADIENTS } from '../create/GroupNameForm';
import { NewGroupDetail } from '../create/NewGroupDetail';
import { askToLeave, leaveGroup } from '../joining';

const isNew = ({ route }: Pick<ScreenProps<'GroupCreationDetail'>, 'route'>) =>
  !route.params?.club && !!route.params?.category;

function deleteGroup(club: Club, setBusy: (isBusy: boolean) => void) {
  const act = async () => {
    const isSameScreen = createScreenCheck();
    setBusy(true);
    try {
      await GroupCreationService.deleteGroup(club._id);
      membership.leaveClub(club._id);
      CacheManager.removeItem(ONBOARDING_EVENTS.CREATED_CLUB_IN_ONBOARDING);
      // If the user has opened another page, stay there. The group's page closes when they return to it.
      if (isSameScreen()) popToTop();
      clubs.remove(club._id);
    } catch (failure) {
      const { error } = failure as { error?: Failure };
      const text = messageOf(error, 'We had an issue deleting your group. Please try again.');
      dialogs.alert('Uh Oh! Bug Detected', text, [{ text: 'OK' }]);
    }
    setBusy(false);
  };
  dialogs.alert('Delete Your Group', 'Are you sure you want to delete this group?', [
    { text: 'Yes', style: 'destructive', onPress: () => void act() },
    { text: 'No', style: 'cancel' },
  ]);
}

const GroupSettings = observer(function GroupSettings({ navigation, route }: ScreenProps<'GroupCreationDetail'>) {
  const club = clubs.of(route.params?.club ?? ({ _id: '' } as Club));
  const { Colors, TextStyles } = useTheme().Theme;
  const isOwner = ownership.isOwner(idOf(club.owner));
  const copy = { club: { ...club } };
  useEffect(() => groupEvents.trackDidViewDetailPage('Detail View'), []);

  // Whether the user is currently leaving or deleting the group.
  const [isBusy, setBusy] = useState(false);
  const wait = isBusy ? (
    <View style={styles.loader}>
      <Loader size="small" />
    </View>
  ) : null;
  const leave = () => {
    setBusy(true);
    leaveGroup(club, { origin: 'Edit Group' }, (error) => {
      setBusy(false);
      if (!error) closeSelf({ navigation, route });
    });
  };
  const heading = (text: string) => (
    <Text role="heading" aria-level={2} style={[TextStyles.small, styles.heading, { color: Colors.BLACK_65 }]}>
      {text}
    </Text>
  );
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <CssLinearGradient cssGradient={GRADIENTS[club.gradientName ?? ''] ?? GRADIENTS.orange} style={styles.card}>
        <View style={styles.name}>
          <Text style={[TextStyles.regular, styles.white]}>Group Name</Text>
          <Text numberOfLines={2} style={[TextStyles.h4, TextStyles.semiBold, styles.white]}>
            {club.name}
          </Text>
        </View>
      </CssLinearGradient>
      {isOwner ? (
        <TouchableButton
          hitSlop={10}
          style={[styles.edit, { borderColor: Colors.BLACK_50 }]}
          onPress={() => push('GroupCreationScreen', copy)}
        >
          <Text style={[TextStyles.small, { color: Colors.BLACK }]}>Edit</Text>
        </TouchableButton>
      ) : null}
      {heading('Settings')}
      <GroupSettingsButton title="Group Notifications" onPress={() => push('GroupSettingsNotifications', copy)} />
      {isOwner ? (
        <GroupSettingsButton title="Follow Member Activity" onPress={() => push('GroupSettingsFollowMembers', copy)} />
      ) : null}
      <View style={[styles.bar, { backgroundColor: Colors.E5E5EA }]} />
      {heading('Members')}
      <GroupSettingsButton title="Invite Friends" onPress={() => push('GroupSettingsInviteFriends', copy)} />
      {isOwner ? (
        <GroupSettingsButton
          title="Delete Group"
          color={Colors.RED}
          end={wait}
          onPress={() => isBusy || deleteGroup(club, setBusy)}
        />
      ) : membership.isMember(club._id) ? (
        <GroupSettingsButton
          title="Leave Group"
          color={Colors.RED}
          end={wait}
          onPress={() => isBusy || askToLeave(club, leave)}
        />
      ) : null}
    </ScrollView>
  );
});

/** Settings of a group, or the form for a new one. */
export const GroupCreationDetail = (props: ScreenProps<'GroupCreationDetail'>) =>
  isNew(props) ? <NewGroupDetail {...props} /> : <GroupSettings {...props} />;

export default Object.assign(GroupCreationDetail, {
  navigationOptions: (props: ScreenProps<'GroupCreationDetail'>) =>
    NavigationHeaders.defaultHeader(
      isNew(props) ? `Create ${categoryLabel(props.route.params?.category)} Group` : 'Edit Group Settings',
    ),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingTop: 20, paddingBottom: 30 },
  card: { alignSelf: 'center', width: 280, minHeight: 103, borderRadius: 16, overflow: 'hidden' },
  name: { padding: 24, gap: 12 },
  white: whiteText,
  edit: {
    alignSelf: 'center',
    height: 24,
    marginTop: 16,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
    justifyContent: 'center',
  },
  heading: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 24, paddingBottom: 4 },
  loader: { width: 24 },
  bar: { height: 8, marginTop: 16 },
});
