import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { deviceInfo } from '@/platform/deviceInfo';
import { shell } from '@/platform/shell';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { SettingsPage } from '../components/SettingsPage';

const MISSION =
  'At Korvanta, our mission is to connect people with something that will make their day better, every day. We are ' +
  'revolutionizing the way people get recommendations for TV, movies, books and podcasts through a mix of innovative ' +
  'technology and real recommendations from our growing community of passionate users.';

const PAGES = [
  ['Community guidelines', 'CommunityGuidelines', Constants.GUIDELINES_URL],
  ['Terms and conditions', 'Terms', Constants.TERMS_URL],
  ['Frequently Asked Questions', 'Faqs', Constants.FAQ_URL],
  ['Privacy policy', 'Privacy', Constants.PRIVACY_POLICY_URL],
] as const;

/** Returns the app's version, with the label of the installed over-the-air update, if any. */
function useVersion() {
  const [version, setVersion] = useState(deviceInfo.readableVersion);
  useEffect(() => {
    let isOpen = true;
    const show = (label: string | null) => label && isOpen && setVersion(`${deviceInfo.readableVersion()}-${label}`);
    void shell.updateLabel().then(show, () => {});
    return () => void (isOpen = false);
  }, []);
  return version;
}

export function About() {
  const { TextStyles } = useTheme().Theme;
  const version = useVersion();
  return (
    <SettingsPage
      head={
        <>
          <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.weightBold, styles.title]}>
            ABOUT {Constants.APP_TITLE.toUpperCase()}
          </Text>
          <Separator />
          <Text style={[TextStyles.h5, styles.mission]}>{MISSION}</Text>
          <Separator />
        </>
      }
      foot={<Text style={[TextStyles.small, styles.version]}>v.{version}</Text>}
    >
      {PAGES.map(([title, name, uri]) => (
        <TouchableButton key={name} role="link" style={styles.link} onPress={() => push(name, { uri })}>
          <Text style={[TextStyles.h5, TextStyles.semiBold]}>{title}</Text>
        </TouchableButton>
      ))}
    </SettingsPage>
  );
}

About.navigationOptions = NavigationHeaders.shadowHeader(`About ${Constants.APP_TITLE}`);

export default About;

const styles = StyleSheet.create({
  title: { paddingVertical: 16 },
  mission: { lineHeight: 24, paddingVertical: 20 },
  link: { minHeight: 56, justifyContent: 'center' },
  version: { textAlign: 'center', marginTop: 24 },
});
