import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { UserService } from '@/api/UserService';
import { messageOf } from '@/core/messageOf';
import type { Club, Failure, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { AuthManager } from '@/features/account/AuthManager';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';
import { InvitePicker } from './InvitePicker';

/** Invites friends from the social network who are here too. */
export const GroupSettingsInviteFacebook = observer(function GroupSettingsInviteFacebook({
  route,
}: ScreenProps<'GroupSettingsInviteFacebook'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  return AuthManager.fbConnected() ? <Friends club={club} /> : <Connect club={club} />;
});

export default Object.assign(GroupSettingsInviteFacebook, {
  navigationOptions: NavigationHeaders.defaultHeader('Facebook Friends'),
});

function Friends({ club }: { club: Club }) {
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load: (_cursor, done) =>
      UserService.getFacebookFriends(false, (error, friends) => {
        const isFollowed = ({ _id }: User) => Number(UserService.isFollowing(_id));
        const lastName = ({ lastName: name = '' }: User) => name;
        const rows = [...(friends ?? [])].sort(
          (one, other) => lastName(one).localeCompare(lastName(other)) || isFollowed(one) - isFollowed(other),
        );
        done(error, { rows });
      }),
  });
  const invite = async (people: User[]) => {
    await GroupCreationService.inviteFollowers(club._id, people);
    groupEvents.trackNumberOfFacebookInvites({ count: people.length, club });
  };
  return (
    <InvitePicker
      title="Facebook Friends"
      feed={feed}
      hint="Search friends"
      empty="None of your Facebook friends is here yet. Invite them by a link instead."
      lineOf={({ handle }) => handle && `@${handle}`}
      invite={invite}
    />
  );
}

function Connect({ club }: { club: Club }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isBusy, setBusy] = useState(false);
  const refuse = (title: string, error?: Failure | null | unknown) => {
    setBusy(false);
    dialogs.alert(title, messageOf(error as Failure, 'Please try again later.'), [{ text: 'OK' }]);
  };
  const connect = () => {
    const sameSession = session.watch();
    setBusy(true);
    void AuthManager.connectFacebook(
      () => setBusy(false),
      (_error, profile) =>
        sameSession() &&
        AuthManager.updateUserWithFacebook(profile, (error) => {
          if (error) return refuse('Problem updating user.', error);
          setBusy(false);
          groupEvents.didConnectFacebookOnClub({ club });
        }),
      (error) => refuse('Error fetching data.', error),
    );
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <Image source={ZephrinImages.GroupSettingsFacebookIcon} alt="" style={styles.icon} />
      <Text role="heading" style={[TextStyles.h5, TextStyles.bold, { color: Colors.BLACK }]}>
        Connect to find friends!
      </Text>
      <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
        Find friends who are already on Korvanta and get alerts when more join. You can disconnect at any time.
      </Text>
      <PillButton text="Connect Facebook" disabled={isBusy} showActivityWhenDisabled onPress={connect} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 16, gap: 16 },
  icon: { alignSelf: 'center', width: 88, height: 88, resizeMode: 'contain' },
  text: { textAlign: 'center' },
});
