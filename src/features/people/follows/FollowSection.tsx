import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { withRows, type Feed } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { NameSearch, useNameSearch } from '../components/NameSearch';
import { PersonLine } from '../components/People';
import { PERSON_HEIGHT } from '../components/Person';
import type { FacebookFriendsFeed } from '../useFacebookFriends';
import { InviteSection } from './InviteSection';

interface Props {
  users: Feed<User>;
  context?: string;
  /** Whether the list belongs to the signed-in user. If so, it offers ways to find more people. */
  isOwner: boolean;
  fbFriends: FacebookFriendsFeed;
}

const origin = 'Profile Following/Unfollowing Search';
/** Id of the row that says that no name matches the search. Without any row, the list would hide the search field. */
const NO_MATCH = 'nobody';

export const FollowSection = observer(function FollowSection({ users, context, isOwner, fbFriends }: Props) {
  const { Colors } = useTheme().Theme;
  const people = users.rows.filter(({ _id }) => !UserManager.hasBlocked(_id));
  const { found, search } = useNameSearch(people);
  const isFollowing = context === 'Following';
  const hasRows = people.length > 0;
  const renderPerson = useStable((user: User) =>
    user._id === NO_MATCH ? (
      <Notice text={`Nobody here is called “${user.firstName}”.`} />
    ) : (
      <PersonLine
        person={user}
        origin={origin}
        onPress={user._id === session.userId ? undefined : () => push('ProfileDetail', { userId: user._id })}
      />
    ),
  );
  return (
    <PagedList
      feed={withRows(users, hasRows && !found.length ? [{ _id: NO_MATCH, firstName: search.value }] : found)}
      row={renderPerson}
      label={isFollowing ? 'Following' : 'Followers'}
      placeholder={PERSON_HEIGHT}
      keyboardDismissMode="on-drag"
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={styles.page}
      header={isOwner && hasRows ? <InviteSection friends={fbFriends} /> : null}
      sections={{
        of: () => 'People',
        sticky: true,
        heading: () => (
          <View style={{ backgroundColor: Colors.WHITE }}>
            <NameSearch {...search} placeholder={`Search ${isFollowing ? 'following' : 'followers'}`} />
          </View>
        ),
      }}
      empty={<Empty {...{ isFollowing, isOwner, fbFriends }} />}
    />
  );
});

function Empty({ isFollowing, isOwner, fbFriends }: Pick<Props, 'isOwner' | 'fbFriends'> & { isFollowing: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const title = isFollowing ? "You're not following anyone yet" : 'You have no followers yet';
  const titleOfOthers = isFollowing ? 'Not following anyone yet' : 'No followers yet';
  return (
    <View>
      <View style={styles.empty}>
        <Image source={ZephrinImages.GroupIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.bold, styles.text]}>
          {isOwner ? title : titleOfOthers}
        </Text>
        {isOwner ? (
          <Text style={[TextStyles.regular, styles.text]}>
            {isFollowing ? 'Follow other people to get awesome likes.' : 'Invite friends to find new likes.'}
          </Text>
        ) : null}
      </View>
      {isOwner ? <InviteSection friends={fbFriends} canDiscover /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: Columns.reading,
  empty: { alignItems: 'center', gap: 12, paddingHorizontal: 24, paddingVertical: 48 },
  icon: { width: 72, height: 72, resizeMode: 'contain' },
  text: { textAlign: 'center' },
});
