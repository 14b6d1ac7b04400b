import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { session } from '@/session/session';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { People } from './People';

interface Props {
  users: User[];
  origin?: string;
  /** Shows the number of people and a link to unfollow them all. */
  showBatchUnfollow?: boolean;
  /** Replaces "people" after the number. */
  subheaderTitle?: string;
}

export const FollowPeople = observer(function FollowPeople(props: Props) {
  const { users, origin = 'UNKNOWN', showBatchUnfollow, subheaderTitle } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const unfollowAll = usePressGuard(() => {
    const followed = users.map(({ _id }) => _id).filter((id) => id !== session.userId && UserService.isFollowing(id));
    UserService.unfollowAll(followed, (error) => {
      if (!error) track('User Unfollowed All In Group', { Location: origin, UserId: session.userId });
    });
  });
  const suffix = subheaderTitle ?? (users.length === 1 ? 'person' : 'people');
  return (
    <View style={styles.page}>
      {showBatchUnfollow ? (
        <View style={[styles.bar, { borderColor: Colors.E5E5EA }]}>
          <Text style={[TextStyles.regular, TextStyles.semiBold]}>{`${users.length} ${suffix}`}</Text>
          <TouchableButton hitSlop={12} onPress={() => unfollowAll()}>
            <Text style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>Unfollow All</Text>
          </TouchableButton>
        </View>
      ) : null}
      <People data={users} origin={origin} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: {
    minHeight: 48,
    paddingHorizontal: Constants.PAGE_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
});
