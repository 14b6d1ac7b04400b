import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { FollowRecommendedInterstitialTracking as tracking } from '@/analytics/events/FollowRecommendedInterstitialTracking';
import { ClubsService } from '@/api/ClubsService';
import type { FollowCard } from '@/api/routes/users';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import { usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { showChangeError } from '@/records/showChangeError';
import { UserManager } from '@/records/UserManager';
import { membership } from '@/session/membership';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  cardType?: 'user-follow' | 'group-follow' | string;
  cardInfo?: FollowCard | null;
  origin?: string;
}

export function FollowUsersCard({ cardType, cardInfo, origin = 'UNKNOWN' }: Props) {
  const users = cardInfo?.users?.filter((user: User | null) => user?._id) ?? [];
  if (cardType === 'user-follow' && users.length) return <UsersToFollow {...cardInfo} users={users} origin={origin} />;
  if (cardType === 'group-follow' && cardInfo?.club?._id) return <GroupToJoin club={cardInfo.club} origin={origin} />;
  return null;
}

const MAX_AVATARS = 6;
const MAX_CARD_WIDTH = 480;

const UsersToFollow = observer(function UsersToFollow({
  title,
  subtitle,
  users: all,
  origin,
}: FollowCard & { users: User[]; origin: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const users = all.filter(({ _id }) => !UserManager.hasBlocked(_id));
  const ids = users.map(({ _id }) => _id);
  const open = ids.filter((id) => !UserService.isFollowing(id) && !UserService.hasSentFollowRequestToUser(id));
  const isDone = !open.length;

  const follow = usePressGuard(() => {
    tracking.didClickFollowAllUsers(origin, open);
    UserService.followAll(open, true);
  });
  // People with a private profile have to accept the follow request first.
  const isRequested = isDone && !ids.some(UserService.isFollowing);
  const text = isRequested ? 'Request sent' : isDone ? 'Following' : open.length > 1 ? 'Follow All' : 'Follow';
  const showAll = () => {
    tracking.didClickListOfUsers(origin, users);
    push('FollowRecommendedUsers', { users, origin, fromFollowAll: true });
  };
  if (!users.length) return null;
  return (
    <View style={[styles.card, { backgroundColor: Colors.ITEM_BACKGROUND }]}>
      <TouchableButton role="link" aria-label={title} style={styles.open} onPress={showAll}>
        <Text style={[TextStyles.defaultWithSize(20), TextStyles.semiBold]}>{title}</Text>
        <View style={styles.people}>
          {users.slice(0, MAX_AVATARS).map((user) => (
            <Avatar key={user._id} user={user} size={Math.min(width, MAX_CARD_WIDTH) / MAX_AVATARS - 16} />
          ))}
        </View>
      </TouchableButton>
      <View style={styles.bottom}>
        <Text numberOfLines={2} style={[TextStyles.regular, styles.subtitle]}>
          {subtitle}
        </Text>
        <TouchableButton
          aria-label={`${text}: ${title}`}
          disabled={isDone}
          style={[styles.button, { backgroundColor: Colors.BLACK }]}
          onPress={() => follow()}
        >
          <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.WHITE }]}>{text}</Text>
        </TouchableButton>
      </View>
    </View>
  );
});

function GroupToJoin({ club, origin }: { club: NonNullable<FollowCard['club']>; origin: string }) {
  const { TextStyles } = useTheme().Theme;
  const [isJoined, setJoined] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const join = usePressGuard(() => {
    tracking.didClickFollowGroup(origin, club);
    setBusy(true);
    ClubsService.join(club._id, null, (error) => {
      setBusy(false);
      if (error) return showChangeError(error);
      membership.joinClub(club._id);
      setJoined(true);
    });
  });
  const members = (club.memberCount ?? 0) + Number(isJoined);
  const white = { color: DefaultColors.WHITE };
  return (
    <View style={styles.group}>
      {club.backgroundImage ? (
        <ZephrinImage source={{ uri: club.backgroundImage }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      ) : null}
      <View
        style={[
          StyleSheet.absoluteFill,
          styles.veil,
          { backgroundColor: club.defaultGradientColor ?? DefaultColors.BLACK },
        ]}
      />
      <Text style={[TextStyles.small, white]}>Suggested Group</Text>
      <Text numberOfLines={2} style={[TextStyles.defaultWithSize(20), TextStyles.semiBold, white]}>
        {club.name}
      </Text>
      <Text numberOfLines={2} style={[TextStyles.regular, styles.description, white]}>
        {club.description}
      </Text>
      <View style={styles.bottom}>
        <Text style={[TextStyles.small, styles.subtitle, white]}>
          {members === 1 ? '1 member' : `${members} members`}
        </Text>
        <TouchableButton
          aria-label={`${isJoined ? 'Following' : 'Follow'} ${nameOf(club, 'this group')}`}
          aria-busy={isBusy}
          disabled={isJoined || isBusy}
          style={[styles.button, styles.white, isBusy && styles.busy]}
          onPress={() => join()}
        >
          <Text style={[TextStyles.regular, TextStyles.semiBold, { color: DefaultColors.BLACK }]}>
            {isJoined ? 'Following' : '+ Follow'}
          </Text>
        </TouchableButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20, gap: 16 },
  open: { gap: 16 },
  people: { flexDirection: 'row', gap: 10, overflow: 'hidden' },
  bottom: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  subtitle: { flex: 1 },
  button: { minHeight: 36, paddingHorizontal: 20, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  white: { backgroundColor: DefaultColors.WHITE },
  busy: { opacity: 0.5 },
  group: { minHeight: 180, marginHorizontal: Constants.PAGE_SIDE, padding: 20, borderRadius: 8, overflow: 'hidden' },
  veil: { opacity: 0.6 },
  description: { flexGrow: 1 },
});
