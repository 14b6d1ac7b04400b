import { ScrollView, StyleSheet } from 'react-native';
import { ProfileSettingsLinkButton } from '@/features/settings/components/ProfileSettingsLinkButton';
import { push } from '@/nav/navigationRef';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { useTheme } from '@/ui/theme/useTheme';

/** What the user has to do with televisions. */
export function TVPreferenceSettings() {
  const { Colors } = useTheme().Theme;
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <ProfileSettingsLinkButton title="How to connect your tv" onPress={() => push('TVConnectionSettings', {})} />
      <Separator />
      <ProfileSettingsLinkButton
        title="Streaming devices"
        onPress={() => push('TVStreamingSelection', { fromSettings: true })}
      />
      <Separator />
    </ScrollView>
  );
}

Object.assign(TVPreferenceSettings, { navigationOptions: NavigationHeaders.shadowHeader('TV Preferences') });

export default TVPreferenceSettings;

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingHorizontal: 16 },
});
