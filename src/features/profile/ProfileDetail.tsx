import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { codeOf, messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';
import { useWentBack } from '@/nav/useWentBack';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { BarButton } from '@/ui/kit/page/BarButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { BlockedUsers } from './actions/BlockedUsers';
import { blockedText, showNonOwnerActionSheet, showOwnerActionSheet, unblock } from './actions/profileMenu';
import { shareProfile } from './actions/shareProfile';
import { useScore } from './actions/useScore';
import { VeskProfile } from './companion/VeskProfile';
import { usePostCount } from './digest/usePostCount';
import { UserDigest } from './digest/UserDigest';
import { ProfileHeader } from './header/ProfileHeader';
import { PrivateTabs } from './tabs/PrivateTabs';
import { CATEGORIES, TAB_NAMES, type TabName } from './tabs/profileFeeds';
import { ProfileTabs } from './tabs/ProfileTabs';
import { useProfile } from './useProfile';

type Props = ScreenProps<'ProfileDetail' | 'AutoFollowProfileDetail' | 'PersonalInvite' | 'PersonalInviteAVariant'>;

/** Returns the id or handle of the user to show. If it is missing or "owner", returns the signed-in user's id. */
function idOrHandleOf({ handle, userId, user }: NonNullable<Props['route']['params']>) {
  const name = handle ?? userId ?? user?._id;
  return !name || name.toLowerCase() === 'owner' ? session.userId : name;
}

export const ProfileDetail = observer(function ProfileDetail(props: Props) {
  const name = idOrHandleOf(props.route.params ?? {});
  return checks.isVesk(name) ? <VeskProfile /> : <PersonProfile {...props} name={name} />;
});

/** Returns the initial tab. Only the user's own profile has a tab for Vesk, the built-in assistant. */
function firstTab(isOwn: boolean, userId: string, wanted?: string): TabName {
  const usual = !isOwn && userId === Constants.KORVANTA_PROFILES.KORVANTA ? 'Lists' : 'Activity';
  const tab = wanted ? TAB_NAMES.find((one) => one === wanted) : usual;
  return !tab || (tab === 'Vesk' && !isOwn) ? 'Activity' : tab;
}

const PersonProfile = observer(function PersonProfile({ navigation, route, name }: Props & { name: string }) {
  const params = route.params ?? {};
  const { origin = 'Profile', defaultBack = true, onNext } = params;
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const { user, error, isOwn, reload, retry } = useProfile(name, origin, { navigation, route });
  const [showsBlocked, setShowsBlocked] = useState(false);
  const back = () => closeSelf({ navigation, route });
  useWentBack({ navigation, route }, defaultBack ? undefined : onNext);
  useScore(user, navigation);

  const isBlocked = !!user && !!session.user.blockedUsers?.includes(user._id);
  const isPrivate = !isOwn && !!user?.isPrivate && !user.followers?.includes(session.userId);
  const [posts, countPosts] = usePostCount(isBlocked || isPrivate ? undefined : user?._id);
  useReturn(navigation, countPosts);
  const [refreshes, setRefreshes] = useState(0);
  const [hasDigest, setHasDigest] = useState(false);
  const showTabs = useStable(() => setHasDigest(true));

  const share = usePressGuard(() => void (user && shareProfile(user)), 2000);
  const openMenu = useStable(() => {
    if (!user) return;
    if (isOwn) showOwnerActionSheet(user, () => setShowsBlocked(true));
    else showNonOwnerActionSheet(user);
  });
  const isThere = !!user && !checks.isVesk(user._id);
  // Browsers can reload a profile only if its URL contains the user's id or handle.
  const hasAddress = !!params.userId || !!params.handle;
  useEffect(() => {
    if (!hasAddress) navigation.setParams({ userId: name });
  }, [hasAddress, name, navigation]);
  const id = params.userId ?? params.user?._id;
  const isNamed = !!id && id !== session.userId;
  useHeaderOptions(
    useMemo(
      () => ({
        headerRight: () =>
          isThere ? (
            <View style={styles.buttons}>
              {isNamed ? (
                <BarButton label="Share profile" icon={ZephrinImages.ShareIcon} tint={Colors.BLACK} onPress={share} />
              ) : null}
              <BarButton
                label="Profile options"
                icon={ZephrinImages.OverflowProfileIcon}
                size={30}
                tint={Colors.BLACK}
                onPress={openMenu}
              />
            </View>
          ) : null,
      }),
      [isThere, isNamed, Colors, share, openMenu],
    ),
  );

  if (error) {
    return (
      <View role="alert" style={[Layout.background, styles.middle]}>
        <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>
          This profile can’t be shown
        </Text>
        {codeOf(error) === Constants.SERVER_ERRORS.UNKNOWN_USER ? (
          <Notice
            text="This account isn’t available. It may have been deleted or renamed."
            action="Go back"
            onPress={back}
          />
        ) : (
          <Notice text={messageOf(error, 'It could not be loaded.')} onRetry={retry} />
        )}
      </View>
    );
  }
  if (!user) return <Loader />;
  // The link may have contained Vesk's handle, so the id is known only now.
  if (checks.isVesk(user._id)) return <VeskProfile />;

  const first = firstTab(isOwn, user._id, params.defaultMainFilter);
  const header = (
    <ProfileHeader
      user={user}
      isPrivate={isPrivate || isBlocked}
      origin={origin}
      onFollow={isBlocked ? undefined : reload}
    />
  );
  if (isBlocked) {
    return (
      <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
        {header}
        <Notice text={blockedText(user)} action="Unblock" onPress={() => unblock(user, reload)} />
      </ScrollView>
    );
  }
  if (isPrivate) return <PrivateTabs user={user} first={first} header={header} />;
  return (
    <View style={Layout.background}>
      <ProfileTabs
        key={user._id}
        {...{ navigation, user, isOwn, first, posts }}
        firstCategory={CATEGORIES.find((one) => one === params.defaultSecondaryFilter) ?? 'All'}
        header={
          <>
            {header}
            <ErrorBoundary of={user} fallback={null} onFailed={showTabs}>
              <UserDigest
                user={user}
                totalNumberOfPosts={posts ?? 0}
                onSettled={showTabs}
                {...{ refreshes, navigation }}
              />
            </ErrorBoundary>
          </>
        }
        isHeaderLoading={!hasDigest}
        onRefresh={() => {
          reload();
          countPosts();
          setRefreshes(refreshes + 1);
        }}
      />
      {showsBlocked ? <BlockedUsers onClose={() => setShowsBlocked(false)} /> : null}
    </View>
  );
});

Object.assign(ProfileDetail, { navigationOptions: NavigationHeaders.defaultHeader() });

export default ProfileDetail;

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', marginRight: 8 },
  middle: { justifyContent: 'center' },
  text: { textAlign: 'center' },
  page: { ...Columns.grid, paddingBottom: 40 },
});
