import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/app/nav/params';
import { Constants } from '@/core/Constants';
import { links } from '@/platform/links';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';
import { CoverFan } from './welcome/CoverFan';
import { WarmPage } from './welcome/WarmPage';

/** The first screen of a signed-out user. */
export function Welcome({ navigation }: ScreenProps<'Welcome'>) {
  const { TextStyles, Colors } = useTheme().Theme;
  const { top } = useSafeAreaInsets();

  const page = (text: string, url: string) => (
    <Text role="link" style={TextStyles.weightBold} onPress={() => void links.open(url)}>
      {text}
    </Text>
  );

  return (
    <WarmPage
      actions={
        <>
          <PillButton text="Continue with Email" onPress={() => navigation.navigate('EmailSignup')} />
          <PillButton quiet text="Log In" onPress={() => navigation.navigate('Signin')} />
          <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.center, styles.terms]}>
            By using our app you agree to our {page('Terms & Conditions', Constants.TERMS_URL)} and{' '}
            {page('Privacy Policy', Constants.PRIVACY_POLICY_URL)}.
          </Text>
        </>
      }
    >
      <View style={[styles.top, { top: top + 28 }]}>
        <Image
          source={ZephrinImages.WelcomeLogo}
          alt="Korvanta"
          style={styles.logo}
          resizeMode="contain"
          tintColor={Colors.BLACK}
        />
      </View>
      <CoverFan />
      <Text role="heading" style={[TextStyles.h1, TextStyles.weightBold, TextStyles.center, styles.line]}>
        Find what to watch, read and listen to next
      </Text>
    </WarmPage>
  );
}

Welcome.navigationOptions = { headerShown: false };

export default Welcome;

const styles = StyleSheet.create({
  top: { position: 'absolute' },
  logo: { width: 170, height: 24 },
  line: { lineHeight: 34, maxWidth: 340 },
  terms: { lineHeight: 18, marginTop: 4 },
});
