import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { ClubsService } from '@/api/ClubsService';
import { messageOf } from '@/core/messageOf';
import { getFullName } from '@/core/personNames';
import { idOf } from '@/core/refs';
import type { Club, Failure, User } from '@/core/types';
import { confirm } from '@/features/items/components/menus/showMenu';
import { Person, PERSON_HEIGHT } from '@/features/people/components/Person';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { clubs } from '@/records/tables';
import { ownership } from '@/session/ownership';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

export const GroupCreationManageMembers = observer(function GroupCreationManageMembers({
  route,
}: ScreenProps<'GroupCreationManageMembers'>) {
  const club = clubs.of(route.params?.club ?? ({ _id: '' } as Club));
  const { Colors } = useTheme().Theme;
  const members = useStores().clubsState.membersOf(club._id);
  useEffect(() => {
    groupEvents.trackDidViewGroupMembers();
    // Others may have joined since the list was loaded.
    members.refresh();
  }, [members]);

  const [leaving, setLeaving] = useState<readonly string[]>([]);
  const isOwner = ownership.isOwner(idOf(club.owner));

  async function remove(user: User) {
    groupEvents.trackDidRemoveGroupMember();
    setLeaving((ids) => [...ids, user._id]);
    try {
      const changed = await ClubsService.removeMemberFromClub(user._id, club._id);
      if (changed) clubs.upsert(changed);
      members.change((rows) => rows.filter(({ _id }) => _id !== user._id));
    } catch (failure) {
      const { error } = failure as { error?: Failure };
      const text = messageOf(error, 'We were unable to remove member from your group. Please try again');
      dialogs.alert('Uh Oh! Bug Detected', text, [{ text: 'OK' }]);
    }
    setLeaving((ids) => ids.filter((id) => id !== user._id));
  }
  /** Names the member, because outside iOS the options don't. */
  const confirmRemoval = (user: User) =>
    confirm({
      title: `Remove ${getFullName(user)}?`,
      message: club.isPrivate
        ? 'No link will let them back in. To return, they have to be chosen by name under “Invite”.'
        : 'They can join again at any time, because this group is public.',
      yes: 'Remove',
      onYes: () => void remove(user),
    });
  const showOptions = (user: User) =>
    overlays.showActionSheet(
      {
        title: getFullName(user),
        options: ['Remove from group', 'Cancel'],
        destructiveButtonIndex: 0,
        cancelButtonIndex: 1,
      },
      (index) => index === 0 && confirmRemoval(user),
    );
  return (
    <PagedList
      feed={members}
      label="Members"
      empty="Nobody is here yet."
      placeholder={PERSON_HEIGHT}
      style={{ backgroundColor: Colors.WHITE }}
      row={(user) => (
        <View style={[styles.row, { borderColor: Colors.BLACK_15 }]}>
          <View style={styles.person}>
            <Person person={user} checkType={-1} onPress={() => push('ProfileDetail', { userId: user._id })} />
          </View>
          {!isOwner || ownership.isOwner(user._id) ? null : leaving.includes(user._id) ? (
            <View style={styles.options}>
              <Loader size="small" />
            </View>
          ) : (
            <TouchableButton
              aria-label={`Options for ${getFullName(user)}`}
              style={styles.options}
              onPress={() => showOptions(user)}
            >
              <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
            </TouchableButton>
          )}
        </View>
      )}
    />
  );
});

export default Object.assign(GroupCreationManageMembers, {
  navigationOptions: NavigationHeaders.defaultHeader('Members'),
});

const styles = StyleSheet.create({
  row: { ...Columns.reading, flexDirection: 'row', alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  person: { flex: 1 },
  options: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 32, height: 32 },
});
