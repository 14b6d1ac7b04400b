import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AuthManager } from '@/features/account/AuthManager';
import { SavesImportGoodreadsMessage } from '@/features/saves/components/SavesImportGoodreadsMessage';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { useTheme } from '@/ui/theme/useTheme';
import { ProfileSettingsButton } from './components/ProfileSettingsButton';
import { ProfileSettingsPrivacySection } from './components/ProfileSettingsPrivacySection';
import { ThemeChoice } from './ThemeChoice';

const QUESTION =
  "Your profile will remain in place, but you'll need to sign back in to access it. Would you still like to sign out?";

function signOut() {
  EventEmitterManager.emit(null, Constants.EVENTS.LOGGING_OUT);
  track('Logged Out');
  AuthManager.logOut();
}

const confirmSignOut = (onLeave: () => void) =>
  dialogs.alert(
    'Sign Out?',
    QUESTION,
    [
      { text: 'No', style: 'cancel' },
      {
        text: 'Yes, Sign Out',
        onPress() {
          onLeave();
          signOut();
        },
      },
    ],
    { cancelable: false },
  );

/** The user's own account on this device. */
export const ProfileSettings = observer(function ProfileSettings() {
  const { Layout, TextStyles, Colors } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { firstName, lastName, email } = session.user;
  const [leaving, setLeaving] = useState(false);

  return (
    <ScrollView style={Layout.background} contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}>
      <Text style={[TextStyles.h2, TextStyles.weightBold]}>{[firstName, lastName].filter(Boolean).join(' ')}</Text>
      <Text style={[TextStyles.h6, styles.email, { color: Colors.BLACK_65 }]}>{email}</Text>
      <View style={styles.privacy}>
        <ProfileSettingsPrivacySection />
      </View>
      <SavesImportGoodreadsMessage isSettings />
      <Text
        role="heading"
        aria-level={2}
        allowFontScaling={false}
        style={[TextStyles.h5, TextStyles.weightBold, styles.title]}
      >
        Dark Mode
      </Text>
      <ThemeChoice />
      <View aria-busy={leaving}>
        <ProfileSettingsButton
          title="Log out"
          disabled={leaving}
          onPress={() => confirmSignOut(() => setLeaving(true))}
        />
        {leaving ? <ActivityIndicator color={Colors.BLACK} style={styles.leaving} /> : null}
      </View>
      <Separator />
    </ScrollView>
  );
});

Object.assign(ProfileSettings, { navigationOptions: NavigationHeaders.shadowHeader('Settings') });

export default ProfileSettings;

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingHorizontal: 24, paddingTop: 24 },
  email: { marginTop: 4 },
  leaving: { position: 'absolute', right: 0, top: 0, bottom: 0 },
  privacy: { marginTop: 20 },
  title: { marginTop: 24, marginBottom: 4 },
});
