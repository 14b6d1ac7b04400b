import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { signOut } from './signOut';

/** The settings menu. */
export function ProfileSettings() {
  const { Layout, TextStyles } = useTheme().Theme;
  return (
    <ScrollView style={Layout.background}>
      <TouchableOpacity role="button" style={styles.row} onPress={signOut}>
        <Text allowFontScaling={false} style={[TextStyles.h5, TextStyles.weightBold]}>
          Log out
        </Text>
      </TouchableOpacity>
    </ScrollView>
  );
}
ProfileSettings.navigationOptions = NavigationHeaders.shadowHeader('Settings');

export default ProfileSettings;

const styles = StyleSheet.create({ row: { height: 60, justifyContent: 'center', paddingHorizontal: 16 } });
