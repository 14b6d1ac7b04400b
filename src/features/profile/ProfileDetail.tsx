import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { codeOf, messageOf } from '@/core/messageOf';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { BarButton } from '@/ui/kit/page/BarButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { BlockedUsers } from './actions/BlockedUsers';
import { blockedText, showNonOwnerActionSheet, showOwnerActionSheet, unblock } from './actions/profileMenu';
import { shareProfile } from './actions/shareProfile';
import { ProfileHeader } from './header/ProfileHeader';
import { ProfileTabs } from './tabs/ProfileTabs';
import { UNKNOWN, useProfile } from './useProfile';

type Props = ScreenProps<'ProfileDetail' | 'AutoFollowProfileDetail' | 'PersonalInvite' | 'PersonalInviteAVariant'>;

/** A person is named by id or handle; nobody, or "owner", is the user. */
function nameIn({ handle, userId, user }: NonNullable<Props['route']['params']>) {
  const name = handle ?? userId ?? user?._id;
  return !name || name.toLowerCase() === 'owner' ? session.userId : name;
}

/** Who somebody is, and what they post, put together and ask. */
export const ProfileDetail = observer(function ProfileDetail({ navigation, route }: Props) {
  const params = route.params ?? {};
  const { origin = 'Profile' } = params;
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const { user, error, isOwn, reload, retry } = useProfile(nameIn(params), origin, navigation);
  const [showsBlocked, setShowsBlocked] = useState(false);
  const back = () => closeSelf({ navigation, route });

  const share = useStable(() => void (user && shareProfile(user)));
  const openMenu = useStable(() => {
    if (!user) return;
    if (isOwn) showOwnerActionSheet(user, () => setShowsBlocked(true));
    else showNonOwnerActionSheet(user);
  });
  const isThere = !!user;
  useHeaderOptions(
    useMemo(
      () => ({
        headerRight: () =>
          isThere ? (
            <View style={styles.buttons}>
              {isOwn ? null : (
                <BarButton label="Share profile" icon={ZephrinImages.ShareIcon} tint={Colors.BLACK} onPress={share} />
              )}
              <BarButton
                label="Profile options"
                icon={ZephrinImages.OverflowProfileIcon}
                tint={Colors.BLACK}
                onPress={openMenu}
              />
            </View>
          ) : null,
      }),
      [isThere, isOwn, Colors, share, openMenu],
    ),
  );

  if (error) {
    const isUnknown = codeOf(error) === UNKNOWN;
    return (
      <View role="alert" style={[Layout.background, styles.middle]}>
        <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>
          {isUnknown ? 'Account not found' : 'This profile can’t be shown'}
        </Text>
        {isUnknown ? (
          <Notice text="Nobody here goes by this name, or not any more." action="Go back" onPress={back} />
        ) : (
          <Notice
            text={messageOf(error, 'There was an error loading the profile. Please try again.')}
            action="Retry"
            onPress={retry}
          />
        )}
      </View>
    );
  }
  if (!user) return <Loader />;

  const isBlocked = !!session.user.blockedUsers?.includes(user._id);
  const isPrivate = !isOwn && !!user.isPrivate && !user.followers?.includes(session.userId);
  const header = (
    <ProfileHeader
      user={user}
      isPrivate={isPrivate || isBlocked}
      origin={origin}
      onFollow={isBlocked ? undefined : reload}
    />
  );
  if (isBlocked || isPrivate) {
    return (
      <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
        {header}
        {isBlocked ? (
          <Notice text={blockedText(user)} action="Unblock" onPress={() => unblock(user, reload)} />
        ) : (
          <View style={styles.locked}>
            <Image source={ZephrinImages.PrivateAccountLock} alt="" style={styles.lock} />
            <Text style={[TextStyles.h4, styles.text]}>
              This account is <Text style={TextStyles.weightBold}>private</Text>
            </Text>
            <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
              Follow this account to see their Activity, Recommendations, and Lists (once they approve you).
            </Text>
          </View>
        )}
      </ScrollView>
    );
  }
  return (
    <View style={Layout.background}>
      <ProfileTabs
        key={user._id}
        {...{ navigation, user, isOwn, header }}
        first={params.defaultMainFilter}
        onRefresh={reload}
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
  page: { width: '100%', maxWidth: 720, alignSelf: 'center', paddingBottom: 40 },
  locked: { alignItems: 'center', gap: 16, padding: 40 },
  lock: { width: 184, height: 128 },
});
