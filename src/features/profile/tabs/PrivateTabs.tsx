import { useState, type ReactElement } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import type { TabName } from './profileFeeds';
import { ProfileTabBar } from './ProfileTabBar';

/** Stands in for what somebody does here, before people whom they haven't accepted. */
export function PrivateTabs({ first, header }: { first: TabName; header: ReactElement }) {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const [tab, setTab] = useState(first);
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
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 720, alignSelf: 'center', paddingBottom: 40 },
  locked: { alignItems: 'center', gap: 16, padding: 40 },
  lock: { width: 184, height: 128 },
  text: { textAlign: 'center' },
});
