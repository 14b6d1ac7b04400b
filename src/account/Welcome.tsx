import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/app/nav/params';
import { Constants } from '@/core/Constants';
import { links } from '@/platform/links';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Button } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';
import { CoverFan } from './welcome/CoverFan';

/** The first screen of a signed-out user. */
export function Welcome({ navigation }: ScreenProps<'Welcome'>) {
  const { Layout, TextStyles, Colors } = useTheme().Theme;
  const { top, bottom } = useSafeAreaInsets();

  const page = (text: string, url: string) => (
    <Text role="link" style={TextStyles.weightBold} onPress={() => void links.open(url)}>
      {text}
    </Text>
  );

  return (
    <View style={[Layout.background, styles.page, { paddingTop: top + 24, paddingBottom: bottom + 18 }]}>
      <Image source={ZephrinImages.WelcomeLogo} alt="Korvanta" style={styles.logo} resizeMode="contain" />
      <View style={styles.middle}>
        <CoverFan />
        <Text role="heading" style={[TextStyles.h1, TextStyles.weightBold, TextStyles.center, styles.line]}>
          Find what to watch, read and listen to next
        </Text>
      </View>
      <View style={styles.actions}>
        <Button
          text="Continue with Email"
          backgroundStyle={styles.button}
          textStyle={TextStyles.weightMedium}
          onPress={() => navigation.navigate('EmailSignup')}
        />
        <Button
          text="Log In"
          backgroundStyle={[styles.button, { backgroundColor: Colors.CTA_BACKGROUND }]}
          textStyle={[TextStyles.weightMedium, { color: Colors.BLACK }]}
          onPress={() => navigation.navigate('Signin')}
        />
        <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.center, styles.terms]}>
          By using our app you agree to our {page('Terms & Conditions', Constants.TERMS_URL)} and{' '}
          {page('Privacy Policy', Constants.PRIVACY_POLICY_URL)}.
        </Text>
      </View>
    </View>
  );
}

Welcome.navigationOptions = { headerShown: false };

export default Welcome;

const styles = StyleSheet.create({
  page: { paddingHorizontal: 24, alignItems: 'center' },
  logo: { width: 170, height: 24 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { lineHeight: 34, maxWidth: 340 },
  actions: { width: '100%', maxWidth: 400, gap: 12 },
  button: { height: 50, borderRadius: 25 },
  terms: { lineHeight: 18, marginTop: 4 },
});
