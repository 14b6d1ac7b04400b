import { observer } from 'mobx-react-lite';
import { useState, type ReactElement } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PillButton } from '@/ui/kit/PillButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import type { TabName } from './profileFeeds';
import { ProfileTabBar } from './ProfileTabBar';

interface Props {
  user: User;
  first: TabName;
  header: ReactElement;
}

/** Replaces the tabs' content on a private profile that the viewer isn't allowed to see. */
export const PrivateTabs = observer(function PrivateTabs({ user, first, header }: Props) {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const [tab, setTab] = useState(first);
  const isRequested = !UserService.isFollowing(user._id) && UserService.hasSentFollowRequestToUser(user._id);
  const cancelRequest = usePressGuard(() => UserService.unfollow(user._id));
  return (
    <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
      {header}
      <ProfileTabBar active={tab} isOwn={false} onChange={setTab} />
      <View style={styles.locked}>
        <Image source={ZephrinImages.PrivateAccountLock} alt="" style={styles.lock} />
        <Text style={[TextStyles.h4, styles.text]}>
          This account is <Text style={TextStyles.weightBold}>private</Text>
        </Text>
        <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
          Follow this account to see their Activity, Recommendations, and Lists (once they approve you).
        </Text>
        {isRequested ? (
          <View style={styles.button}>
            <PillButton quiet text="Cancel request" onPress={() => cancelRequest()} />
          </View>
        ) : null}
      </View>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { ...Columns.grid, paddingBottom: 40 },
  locked: { alignItems: 'center', gap: 16, padding: 40 },
  lock: { width: 184, height: 128 },
  text: { textAlign: 'center' },
  button: { width: 220 },
});
