import { Text, View, StyleSheet } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Button } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';

/** "ItemDetail" to "Item detail". */
const inWords = (name: string) => {
  const words = name.replace(/(Modal|Screen|Tray|View)$/, '').replace(/([a-z])([A-Z])/g, '$1 $2');
  return words.charAt(0) + words.slice(1).replace(/\b[A-Z](?=[a-z])/g, (letter) => letter.toLowerCase());
};

/** Stands where a screen will be that has not been built. */
export function NotHereYet({ navigation, route }: ScreenProps) {
  const { Theme } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: Theme.Colors.WHITE }]}>
      <Text role="heading" style={[Theme.TextStyles.h3, Theme.TextStyles.weightBold, styles.text]}>
        {inWords(route.name)}
      </Text>
      <Text style={[Theme.TextStyles.regular, styles.text]}>This page isn’t here yet. We’re still working on it.</Text>
      <Button text="Go back" backgroundStyle={styles.button} onPress={() => closeSelf({ navigation, route })} />
    </View>
  );
}
NotHereYet.navigationOptions = { headerShown: false };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  text: { textAlign: 'center' },
  button: { borderRadius: 46, paddingHorizontal: 24 },
});
