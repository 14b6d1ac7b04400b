import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { track } from '@/core/analytics';
import { isVorlinBuild } from '@/core/build';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AuthManager } from '@/features/account/AuthManager';
import { SavesImportGoodreadsMessage } from '@/features/saves/components/SavesImportGoodreadsMessage';
import { push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { shake } from '@/platform/shake';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { ProfileSettingsButton } from './components/ProfileSettingsButton';
import { ProfileSettingsLinkButton } from './components/ProfileSettingsLinkButton';
import { ProfileSettingsPrivacySection } from './components/ProfileSettingsPrivacySection';
import { SettingsPage } from './components/SettingsPage';
import { useDeveloperRows } from './debug/useDeveloperRows';
import { LoginInfoSection } from './login/LoginInfoSection';

const SIGN_OUT_MESSAGE =
  "Your profile will remain in place, but you'll need to sign back in to access it. Would you still like to sign out?";

function signOut() {
  EventEmitterManager.emit(null, Constants.EVENTS.LOGGING_OUT);
  track('Logged Out');
  AuthManager.logOut();
}

const confirmSignOut = (onLeave: () => void) =>
  dialogs.alert(
    'Sign Out?',
    SIGN_OUT_MESSAGE,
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

/**
 * Returns whether to show the rows for testers, which appear in the internal test build once the phone has been shaken.
 */
function useIsDebugging() {
  const [isDebugging, setDebugging] = useState(false);
  useEffect(() => (isVorlinBuild() ? shake.onShake(() => setDebugging(true)) : undefined), []);
  return isDebugging;
}

export function ProfileSettings() {
  const { Colors } = useTheme().Theme;
  const [leaving, setLeaving] = useState(false);
  const isDebugging = useIsDebugging();
  const developerRows = useDeveloperRows();

  return (
    <SettingsPage head={<LoginInfoSection />}>
      <ProfileSettingsPrivacySection />
      <View style={styles.books}>
        <SavesImportGoodreadsMessage isSettings />
      </View>
      <ProfileSettingsLinkButton title="Notifications" onPress={() => push('NotificationSettings')} />
      <ProfileSettingsLinkButton title="Content preferences" onPress={() => push('ContentPreferences')} />
      <ProfileSettingsLinkButton
        title="TV preferences"
        onPress={() => push('TVPreferenceSettings', { origin: 'Profile' })}
      />
      <ProfileSettingsLinkButton title={`About ${Constants.APP_TITLE}`} onPress={() => push('About')} />
      <ProfileSettingsLinkButton title="Dark Mode" onPress={() => push('DarkModeSettings')} />
      <View aria-busy={leaving}>
        <ProfileSettingsButton
          title="Log out"
          disabled={leaving}
          onPress={() => confirmSignOut(() => setLeaving(true))}
        />
        {leaving ? <ActivityIndicator color={Colors.BLACK} style={styles.leaving} /> : null}
      </View>
      <ProfileSettingsLinkButton title="Delete account" color={Colors.RED} onPress={() => push('DeleteAccount')} />
      {isDebugging
        ? developerRows.map(([title, act]) => <ProfileSettingsLinkButton key={title} title={title} onPress={act} />)
        : null}
    </SettingsPage>
  );
}

ProfileSettings.navigationOptions = NavigationHeaders.shadowHeader('Settings');

export default ProfileSettings;

const styles = StyleSheet.create({
  books: { paddingVertical: 16 },
  leaving: { position: 'absolute', right: 0, top: 0, bottom: 0 },
});
