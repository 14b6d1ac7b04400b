import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { peopleEvents } from '@/analytics/events/people';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { People } from '@/features/people/components/People';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { setUpFlow } from '../setUpFlow';

const HEADER = { ...NavigationHeaders.defaultHeader(''), ...NavigationHeaders.noWayBack() };
const NONE: User[] = [];

const followed = (friends: User[]) => friends.filter(({ _id }) => UserService.isFollowing(_id));

/** A step of the setup that lists Facebook friends who already use the app. */
export const FacebookFriendPrompt = observer(function FacebookFriendPrompt({
  route,
}: ScreenProps<'FacebookFriendPrompt'>) {
  const { facebookFriends: friends = NONE } = route.params ?? {};
  const { Colors } = useTheme().Theme;

  useEffect(
    () => track('Loaded Facebook Friends Onboarding', { Location: 'Onboarding', 'Friends Available': friends.length }),
    [friends],
  );
  useBack(() => track('Back Button on Facebook Friends', { location: 'Onboarding' }));

  const next = useStable(() => {
    const friendsFollowed = followed(friends).length;
    peopleEvents.completedFacebookFriendsOnboarding({
      friendsTotal: friends.length,
      friendsFollowed,
      followedAllFriends: friendsFollowed === friends.length,
    });
    setUpFlow.navigateToFinishOnboarding();
  });
  const guarded = usePressGuard(next);
  useHeaderOptions(useMemo(() => ({ ...HEADER, ...NavigationHeaders.mainAction('Next', guarded) }), [guarded]));

  return (
    <People
      data={friends}
      checkColor={Colors.PRIMARY_BLUE}
      origin="Onboarding | Facebook Friends"
      header={<FollowAll friends={friends} />}
    />
  );
});

const FollowAll = observer(function FollowAll({ friends }: { friends: User[] }) {
  const { Colors, TextStyles } = useTheme().Theme;
  // Friends with a private profile must accept the request first, so count them as followed once it is sent.
  const left = friends.filter(
    ({ _id }) => !UserService.isFollowing(_id) && !UserService.hasSentFollowRequestToUser(_id),
  );
  const followAll = usePressGuard(() => {
    const ids = left.map(({ _id }) => _id);
    return new Promise<void>((answered) => UserService.followAll(ids, false, () => answered()));
  });
  return (
    <>
      <View style={styles.top}>
        <Text role="heading" style={[TextStyles.h3, TextStyles.semiBold, styles.title]}>
          Connect with your Facebook friends on Korvanta
        </Text>
        {left.length === 0 ? (
          <Text style={[TextStyles.h5, styles.all, { color: Colors.BLACK_50 }]}>Following all</Text>
        ) : (
          <TouchableButton hitSlop={8} style={styles.all} onPress={() => followAll()}>
            <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>Follow all</Text>
          </TouchableButton>
        )}
      </View>
      <Separator />
    </>
  );
});

export default Object.assign(FacebookFriendPrompt, { navigationOptions: HEADER });

const styles = StyleSheet.create({
  top: { padding: 20, gap: 12 },
  title: { lineHeight: 28 },
  all: { alignSelf: 'flex-end', minHeight: 28, justifyContent: 'center' },
});
