import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { withRows } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import type { ScreenProps } from '@/nav/params';
import { Gradient } from '@/platform/Gradient';
import { SignedOutError } from '@/platform/identity';
import { UserManager } from '@/records/UserManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { FacebookConnect } from '../components/FacebookConnect';
import { MessengerButton } from '../components/MessengerButton';
import { People } from '../components/People';
import { useFacebookFriends, type FacebookFriendsFeed } from '../useFacebookFriends';

const origin = 'FB Friends List';

export const FacebookFriends = observer(function FacebookFriends({ friends: all }: { friends: FacebookFriendsFeed }) {
  const { Colors } = useTheme().Theme;
  if (all.error instanceof SignedOutError) return <FacebookConnect onConnected={all.refresh} />;
  // Don't count or follow friends whom the user has blocked. The list omits them as well.
  const friends = withRows(
    all,
    all.rows.filter(({ _id }) => !UserManager.hasBlocked(_id)),
  );
  return (
    <People
      data={friends}
      origin={origin}
      checkColor={Colors.PRIMARY_BLUE}
      label="Facebook friends"
      contentContainerStyle={styles.page}
      header={friends.rows.length ? <InviteHeader rows={friends.rows} /> : null}
      empty={<NoFriends />}
    />
  );
});

const FacebookFriendsScreen = observer(function FacebookFriendsScreen({ route }: ScreenProps<'FacebookFriends'>) {
  const given = route.params?.fbFriends;
  const friends = useFacebookFriends(given);
  if (!given && !AuthManager.fbConnected()) return <FacebookConnect onConnected={friends.refresh} />;
  return <FacebookFriends friends={friends} />;
});

export default Object.assign(FacebookFriendsScreen, {
  navigationOptions: NavigationHeaders.shadowHeader('Facebook friends on Korvanta', { fontSize: 13 }),
});

const InviteHeader = observer(function InviteHeader({ rows }: { rows: readonly User[] }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isBusy, setBusy] = useState(false);
  const open = rows.filter(({ _id }) => !UserService.isFollowing(_id) && !UserService.hasSentFollowRequestToUser(_id));
  const followAll = () => {
    setBusy(true);
    UserService.followAll(
      open.map(({ _id }) => _id),
      false,
      () => setBusy(false),
    );
  };
  return (
    <View>
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.bold, styles.title]}>
        Korvanta is better with friends!
      </Text>
      <MessengerButton origin={origin} />
      <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
        Connect with your facebook friends on Korvanta
      </Text>
      <View style={styles.bar}>
        <Text style={[TextStyles.regular, TextStyles.semiBold]}>
          {rows.length === 1 ? '1 friend' : `${rows.length} friends`}
        </Text>
        {isBusy ? (
          <Loader size="small" wrapperStyle={styles.loader} />
        ) : open.length ? (
          <TouchableButton hitSlop={12} onPress={followAll}>
            <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}>Follow all</Text>
          </TouchableButton>
        ) : (
          <Text style={[TextStyles.regular, { color: Colors.MEDIUM_GREY }]}>Following all</Text>
        )}
      </View>
      <Separator />
    </View>
  );
});

function NoFriends() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <Gradient colors={[Colors.WHITE, Colors.EEEEEE]} style={styles.empty}>
      <Image source={ZephrinImages.GroupIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.bold, styles.text]}>
        No Facebook friends on Korvanta yet...
      </Text>
      <Text style={[TextStyles.regular, styles.text]}>
        Let&apos;s change that! Everything is better with friends, after all.
      </Text>
      <MessengerButton origin={origin} style={styles.button} />
    </Gradient>
  );
}

const styles = StyleSheet.create({
  page: Columns.reading,
  title: { textAlign: 'center', paddingVertical: 16 },
  text: { textAlign: 'center', paddingHorizontal: 24 },
  bar: {
    minHeight: 52,
    paddingHorizontal: Constants.PAGE_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  loader: { flex: 0 },
  empty: { minHeight: 480, alignItems: 'center', justifyContent: 'center', gap: 12 },
  icon: { width: 72, height: 72, resizeMode: 'contain' },
  button: { alignSelf: 'stretch', backgroundColor: 'transparent' },
});
