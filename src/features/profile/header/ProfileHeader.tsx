import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { UserDigestTracking } from '@/analytics/events/UserDigestTracking';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { NumberHelper } from '@/core/NumberHelper';
import type { User } from '@/core/types';
import { FollowLink } from '@/features/people/components/FollowLink';
import { push } from '@/nav/navigationRef';
import { unblockedIdsIn } from '@/records/knownPeople';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ReadMore } from '@/ui/kit/ReadMore';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { shareProfile } from '../actions/shareProfile';
import { StreamingPrompt } from './StreamingPrompt';

interface Props {
  user: User;
  /** Whether the user's posts are hidden from the viewer. */
  isPrivate: boolean;
  origin: string;
  /**
   * Called after the viewer has followed, unfollowed or asked to follow the user. Without it, there is no "Follow"
   * button.
   */
  onFollow?(): void;
}

export const ProfileHeader = observer(function ProfileHeader({ user, isPrivate, origin, onFollow }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const isOwn = user._id === session.userId;
  const { profileImageURL: image, description, handle, followersCount, followingCount } = user;
  const following = user.following && unblockedIdsIn(user.following);
  const others = unblockedIdsIn(user.followers).filter((id) => id !== session.userId).length;
  // Count the viewer separately, because `user.followers` is outdated right after they follow or unfollow.
  const followers = others + (!isOwn && UserService.isFollowing(user._id) ? 1 : 0);
  const allFollowers = user.followers ? followers : followers || (followersCount ?? 0);

  const pressPhoto = isOwn ? () => push('EditProfile') : image && (() => push('ImageModal', { image }));
  const photoLabel = isOwn ? 'Edit your profile' : 'Show the picture';
  const photo = <Avatar user={user} size={96} label={photoLabel} onPress={pressPhoto || undefined} />;
  const pill = [styles.pill, { backgroundColor: Colors.BLACK }];
  const white = { color: Colors.WHITE };

  /**
   * Renders a count, such as the number of followers. Pressing it opens the list of these people. On other users'
   * profiles, this works only if the profile isn't private and the ids of these people have loaded.
   */
  const count = (known: number, what: string, page: 'Followers' | 'Following' | 'FollowingSection', all = known) => {
    const text = (
      <Text style={[TextStyles.h5, { color: Colors.BLACK_65 }]}>{`${NumberHelper.abbreviateNumber(all)} ${what}`}</Text>
    );
    const leadsOn = isOwn || (known > 0 && !isPrivate);
    return leadsOn ? (
      <TouchableButton style={styles.count} onPress={() => push(page, { user, userId: user._id })}>
        {text}
      </TouchableButton>
    ) : (
      <View style={styles.count}>{text}</View>
    );
  };

  return (
    <View style={[styles.block, { backgroundColor: Colors.WHITE }]}>
      <View style={styles.person}>
        {photo}
        <View style={styles.words}>
          <View role="heading">
            <BadgedName
              user={user}
              textStyle={[TextStyles.h1_5, TextStyles.semiBold]}
              verifiedBadgeStyle={styles.badge}
            />
          </View>
          {handle ? (
            <Text allowFontScaling={false} style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
              {`@${handle}`}
            </Text>
          ) : null}
          <ReadMore useParsed text={description} numberOfLines={2} textStyle={TextStyles.defaultWithSize(16)} />
        </View>
      </View>
      <View style={styles.row}>
        {isOwn ? (
          <TouchableButton
            aria-label="Share my profile"
            hitSlop={7}
            style={pill}
            onPress={() => {
              UserDigestTracking.didClickShareProfileInUserProfile();
              shareProfile(user, 'ProfileHeaderAVariant');
            }}
          >
            <Image source={ZephrinImages.ShareIcon} alt="" tintColor={Colors.WHITE} style={styles.share} />
            <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.semiBold, white]}>
              Share
            </Text>
          </TouchableButton>
        ) : onFollow ? (
          <FollowLink
            user={user}
            origin={origin}
            buttonStyle={pill}
            activeTextStyle={white}
            inactiveTextStyle={white}
            loaderColor={Colors.WHITE}
            askedText="Requested"
            onPress={onFollow}
          />
        ) : null}
        {count(
          following?.length ?? 0,
          'Following',
          isOwn ? 'FollowingSection' : 'Following',
          following?.length ?? followingCount,
        )}
        {count(followers, allFollowers === 1 ? 'Follower' : 'Followers', 'Followers', allFollowers)}
      </View>
      {isOwn && !user.streamingServices?.length && ownership.getUnlockedCategories().includes('TV & Movies') ? (
        <StreamingPrompt />
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  block: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 8, paddingBottom: 16, gap: 16 },
  person: { flexDirection: 'row', gap: 8 },
  words: { flex: 1, gap: 2, justifyContent: 'center' },
  badge: { width: 16, height: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  pill: {
    height: 30,
    minWidth: 96,
    borderRadius: 15,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  share: { width: 20, height: 20, marginLeft: -4 },
  count: { minHeight: 44, justifyContent: 'center', flexShrink: 1 },
});
