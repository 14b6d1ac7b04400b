import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LINKS } from '@/core/constants/links';
import type { ScreenProps } from '@/nav/params';
import { links } from '@/platform/links';
import { WebPage } from '@/platform/WebPage';
import { useTheme } from '@/ui/theme/useTheme';
import { AboveKeyboard } from './AboveKeyboard';
import { Loader } from './Loader';
import { NavigationHeaders } from './NavigationHeaders';
import { Notice } from './Notice';

const TITLES: Record<string, string> = {
  Terms: 'Terms and Conditions',
  PromoTerms: 'Terms and Conditions',
  Privacy: 'Privacy Policy',
  CommunityGuidelines: 'Community Guidelines',
  NetflixTerms: 'Korvanta Referral Terms',
};

/** URLs for routes without a `uri` parameter, by route name. */
const PAGES: Record<string, string> = {
  Terms: LINKS.TERMS_URL,
  Privacy: LINKS.PRIVACY_POLICY_URL,
  Faqs: LINKS.FAQ_URL,
  Contact: LINKS.CONTACT_URL,
  CommunityGuidelines: LINKS.GUIDELINES_URL,
};

interface Props {
  /** Defaults to the URI in the route's parameters or, if there is none, to the route's URL in `PAGES`. */
  uri?: string;
  route?: ScreenProps<'Terms'>['route'];
}

/**
 * Displays a web page, either as a whole screen or as part of one. If the page can't be displayed in the app, opens it
 * in the browser.
 */
export function ZephrinWebView({ uri, route }: Props) {
  const { Layout } = useTheme().Theme;
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const address = uri ?? route?.params?.uri ?? PAGES[route?.name ?? ''];
  if (!address) return <View style={Layout.background} />;

  const openOutside = () => {
    setState('failed');
    void links.open(address);
  };
  if (state === 'failed') {
    return (
      <View style={Layout.background}>
        {/* Without `onRetry`, because a page that fails again would reopen the browser whenever the user returns. */}
        <Notice text="This page could not be loaded." action="Try again" onPress={() => setState('loading')} />
      </View>
    );
  }
  return (
    <AboveKeyboard isWebPage style={Layout.background}>
      <WebPage
        uri={address}
        title={TITLES[route?.name ?? '']}
        style={styles.page}
        onLoad={() => setState('ready')}
        onError={openOutside}
      />
      {state === 'ready' ? null : <Loader wrapperStyle={styles.loader} />}
    </AboveKeyboard>
  );
}
ZephrinWebView.navigationOptions = ({ route }: Pick<ScreenProps, 'route'>) =>
  NavigationHeaders.shadowHeader(TITLES[route.name]);

export default ZephrinWebView;

const styles = StyleSheet.create({
  // Some Android devices crash on a web view with full opacity.
  page: { flex: 1, opacity: 0.99 },
  loader: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
