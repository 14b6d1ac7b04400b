import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Quiz } from '@/core/Quiz';
import type { User } from '@/core/types';
import { following } from '@/features/people/following';
import { CheckCircle } from '@/ui/icons/CheckCircle';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  users: User[];
  origin: string;
  quiz: Quiz;
}

/** People to follow, each with a check that tells whether the user does. */
export const SimilarPeople = ({ users, ...about }: Props) => (
  <View style={styles.people}>
    {users.map((user) => (
      <PersonRow key={user._id} user={user} {...about} />
    ))}
  </View>
);

const PersonRow = observer(function PersonRow({ user, origin, quiz }: Omit<Props, 'users'> & { user: User }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isBusy, setBusy] = useState(false);
  const isFollowed = UserService.isFollowing(user._id);
  const isAsked = !isFollowed && UserService.hasSentFollowRequestToUser(user._id);

  const press = () => {
    setBusy(true);
    if (isFollowed) return following.showUnfollowAlert(user, origin, () => setBusy(false));
    following.handleFollow(user, origin, quiz, () => setBusy(false));
  };

  return (
    <View style={styles.row}>
      <Avatar user={user} size={44} enableDefaultOnPress />
      <View style={styles.name}>
        <BadgedName user={user} enableDefaultOnPress textStyle={[TextStyles.h5, TextStyles.semiBold]} />
        <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>{`@${user.handle}`}</Text>
      </View>
      <TouchableButton
        aria-label={isAsked ? 'Requested' : `${isFollowed ? 'Unfollow' : 'Follow'} ${nameOf(user, 'this person')}`}
        aria-busy={isBusy}
        disabled={isBusy || isAsked}
        style={styles.check}
        onPress={press}
      >
        {isFollowed || isAsked ? (
          <CheckCircle size={28} fill={isFollowed ? Colors.PRIMARY_BLUE : Colors.MEDIUM_GREY} />
        ) : (
          <View style={[styles.open, { borderColor: Colors.PRIMARY_BLUE }]} />
        )}
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  people: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  name: { flex: 1, gap: 4 },
  check: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  open: { width: 24, height: 24, borderRadius: 12, borderWidth: 2 },
});
