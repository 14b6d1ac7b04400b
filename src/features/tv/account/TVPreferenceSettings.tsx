import { ProfileSettingsLinkButton } from '@/features/settings/components/ProfileSettingsLinkButton';
import { SettingsPage } from '@/features/settings/components/SettingsPage';
import { push } from '@/nav/navigationRef';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';

export function TVPreferenceSettings() {
  return (
    <SettingsPage>
      <ProfileSettingsLinkButton title="How to connect your tv" onPress={() => push('TVConnectionSettings', {})} />
      <ProfileSettingsLinkButton
        title="Streaming devices"
        onPress={() => push('TVStreamingSelection', { fromSettings: true })}
      />
    </SettingsPage>
  );
}

Object.assign(TVPreferenceSettings, { navigationOptions: NavigationHeaders.shadowHeader('TV Preferences') });

export default TVPreferenceSettings;
