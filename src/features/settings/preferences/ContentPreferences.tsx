import { useEffect } from 'react';
import { PreferenceService } from '@/api/PreferenceService';
import { push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ProfileSettingsLinkButton } from '../components/ProfileSettingsLinkButton';
import { SettingsPage } from '../components/SettingsPage';

export function ContentPreferences() {
  useEffect(() => {
    let isOpen = true;
    PreferenceService.getPreferences((loaded) => {
      const isKnown = Object.keys(PreferenceService.preferences).length > 0;
      if (!loaded && !isKnown && isOpen) dialogs.alert('', 'Error loading preferences', [{ text: 'OK' }]);
    });
    return () => void (isOpen = false);
  }, []);

  return (
    <SettingsPage>
      <ProfileSettingsLinkButton
        title="Preferred streaming services"
        onPress={() => push('StreamingServiceSelection', { origin: 'Settings | Preferences', actionText: 'Done' })}
      />
      <ProfileSettingsLinkButton title="Muted users" onPress={() => push('MutedUsers')} />
      <ProfileSettingsLinkButton title="Muted categories" onPress={() => push('MutedCategories')} />
      <ProfileSettingsLinkButton title="Muted users by category" onPress={() => push('MutedCategoryUsers')} />
      <ProfileSettingsLinkButton
        title="Manage Today Picks"
        onPress={() => push('ManageTodayPicks', { origin: 'Settings|Preferences' })}
      />
    </SettingsPage>
  );
}

ContentPreferences.navigationOptions = NavigationHeaders.shadowHeader('Content Preferences');

export default ContentPreferences;
