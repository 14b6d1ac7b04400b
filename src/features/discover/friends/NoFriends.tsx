import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { InviteFriendsCard } from './InviteFriendsCard';

export function NoFriends() {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.empty}>
      <Text role="heading" aria-level={2} style={[TextStyles.defaultWithSize(26), TextStyles.semiBold]}>
        Friends bring Korvanta to life! 🕺💃
      </Text>
      <Text style={TextStyles.h4}>
        Follow people and invite friends to see their activity in this feed and get better recommendations
      </Text>
      <InviteFriendsCard type="contacts" origin="Friends Feed" />
    </View>
  );
}

const styles = StyleSheet.create({ empty: { padding: 20, gap: 16 } });
