import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { isText } from '@/core/isText';
import { WebPageModal } from '@/features/account/WebPageModal';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PillButton } from '@/ui/kit/PillButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { InviteContactsView } from '../components/InviteContactsView';
import { useFacebookFriends } from '../useFacebookFriends';
import { InviteButton } from './InviteButton';
import { InviteFacebookView } from './InviteFacebookView';
import { InviteOptionsView } from './InviteOptionsView';
import { InviteEmailView, InvitePhoneView } from './LookUp';
import { useContactAccess } from './useContactAccess';

const TABS = ['INVITE', 'FACEBOOK', 'CONTACTS', 'EMAIL', 'PHONE'] as const;
type Tab = (typeof TABS)[number];

/** Returns the tab with this name, ignoring case, or the default tab if the name is unknown. */
const tabNamed = (name: unknown) => TABS.find((tab) => isText(name) && tab === name.toUpperCase()) ?? 'INVITE';

export function Invite({ route }: ScreenProps<'Invite'>) {
  const { Colors } = useTheme().Theme;
  const { tab, origin = 'Unknown', fbFriends, initialEmailAddress, initialPhoneNumber } = route.params ?? {};
  const [activeTab, setActiveTab] = useState<Tab>(() => (fbFriends ? 'FACEBOOK' : tabNamed(tab)));
  const [page, setPage] = useState<string | null>(null);
  const friends = useFacebookFriends(fbFriends);
  const contacts = useContactAccess();
  // Refetch the user's followers. People who sign up through an invitation automatically follow the user who sent it,
  // so there may be new ones.
  useEffect(() => UserService.getFollowers(session.userId, () => {}), []);

  const otherWays = (
    <View style={styles.ways}>
      <PillButton quiet text="Share invite link" onPress={() => setActiveTab('INVITE')} />
      <PillButton quiet text="Find by email" onPress={() => setActiveTab('EMAIL')} />
      <PillButton quiet text="Find by phone number" onPress={() => setActiveTab('PHONE')} />
    </View>
  );
  const views: Record<Tab, () => React.ReactNode> = {
    INVITE: () => <InviteOptionsView origin={origin} />,
    FACEBOOK: () => <InviteFacebookView fbFriends={friends} onFacebookConnect={friends.refresh} />,
    CONTACTS: () => (
      <InviteContactsView
        {...contacts}
        otherWays={otherWays}
        showPrivacyModal={() => setPage(Constants.PRIVACY_POLICY_URL)}
        origin="Invite Friends - Contacts"
      />
    ),
    EMAIL: () => <InviteEmailView initialEmailAddress={initialEmailAddress} origin={origin} />,
    PHONE: () => <InvitePhoneView initialPhoneNumber={initialPhoneNumber} origin={origin} />,
  };
  return (
    <View style={[styles.ground, { backgroundColor: Colors.WHITE }]}>
      <View style={styles.page}>
        <View role="tablist" style={styles.tabs}>
          {TABS.map((title) => (
            <InviteButton key={title} title={title} active={title === activeTab} onPress={() => setActiveTab(title)} />
          ))}
        </View>
        {views[activeTab]()}
      </View>
      <WebPageModal uri={page} onClose={() => setPage(null)} />
    </View>
  );
}
Invite.navigationOptions = NavigationHeaders.shadowHeader('Invite Friends');

export default Invite;

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { ...Columns.reading, flex: 1 },
  tabs: { flexDirection: 'row', paddingHorizontal: 8 },
  ways: { gap: 12 },
});
