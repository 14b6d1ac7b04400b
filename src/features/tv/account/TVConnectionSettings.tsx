import { useEffect, useState, type ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ScreenProps } from '@/nav/params';
import { links } from '@/platform/links';
import { processState } from '@/session/processState';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TextLink } from '@/ui/kit/text/TextLink';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { MultipeerManager } from '../link/MultipeerManager';
import { televisions } from '../televisions';

const { STATUS_EVENTS } = Constants.MULTIPEER;

const PLATFORMS = [
  ['Apple TV', ZephrinImages.AppleTVIcon],
  ['Fire TV', ZephrinImages.FireTVIcon],
  ['Android TV', ZephrinImages.AndroidTVIcon],
] as const;

/** Searches for televisions. Returns whether the user has linked one, and whether one is connected to this device. */
function useTelevision() {
  const [isVerified, setVerified] = useState(MultipeerManager.isConnected);
  const [isConnected, setConnected] = useState(MultipeerManager.isConnected);
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, STATUS_EVENTS.VERIFIED_CODE, () => setVerified(true)),
      EventEmitterManager.addListener(null, STATUS_EVENTS.LOGGED_IN, () => {
        setVerified(MultipeerManager.isConnected());
        setConnected(MultipeerManager.isConnected());
      }),
    ];
    televisions.openGuide();
    return () => {
      subscriptions.forEach((subscription) => subscription.remove());
      televisions.closeGuide();
    };
  }, []);
  return { isVerified, isConnected };
}

function Step({ isDone, children }: { isDone?: boolean; children: ReactNode }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.step}>
      <Text allowFontScaling={false} style={[TextStyles.h5_5, styles.text]}>
        {children}
      </Text>
      <View style={styles.mark}>
        {isDone ? (
          <View accessible role="img" aria-label="Done">
            <Glyph name="checkCircle" size={20} color={Colors.PRIMARY_BLUE} />
          </View>
        ) : null}
      </View>
    </View>
  );
}

export function TVConnectionSettings({ navigation, route }: ScreenProps<'TVConnectionSettings'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { isVerified, isConnected } = useTelevision();
  const { origin = 'Deeplink', code } = route.params ?? {};

  useEffect(() => track('Settings: Connected TV Visited', { Location: origin }), [origin]);
  // Televisions display a link that opens this page with a code. Pass the code on to `TVAuthToast`, through `FOUND_TV`
  // or, if it isn't mounted yet, through `processState`.
  useEffect(() => {
    if (!code) return;
    processState.connectedTV = { code };
    EventEmitterManager.emit(null, Constants.TV_EVENTS.FOUND_TV, { code });
    navigation.setParams({ code: undefined }); // so that a reload doesn't ask again
  }, [code, navigation]);

  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingBottom: 48 + bottom }]}
    >
      <View>
        <Step>1. Download Korvanta on your TV. It is available on:</Step>
        <View style={styles.platforms}>
          {PLATFORMS.map(([name, picture]) => (
            <ZephrinImage
              key={name}
              source={picture}
              alt={name}
              resizeMode="contain"
              tintColor={Colors.BLACK}
              style={styles.platform}
            />
          ))}
        </View>
      </View>
      <Step>
        2. Open the app on your TV. Click <Text style={TextStyles.semiBold}>Sign in with your Phone.</Text>
      </Step>
      <Step isDone={isVerified}>3. Verify your TV device when prompted on your phone.</Step>
      <Step isDone={isConnected}>4. You are successfully logged in on your TV!</Step>
      {Platform.OS === 'ios' && !isVerified ? (
        <Step>
          No prompt on your phone? Allow Korvanta to use your local network in{' '}
          <TextLink style={{ color: Colors.PRIMARY_BLUE }} onPress={() => void links.openSettings()}>
            Settings
          </TextLink>
          .
        </Step>
      ) : null}
    </ScrollView>
  );
}

Object.assign(TVConnectionSettings, { navigationOptions: NavigationHeaders.shadowHeader('Connect your TV') });

export default TVConnectionSettings;

const styles = StyleSheet.create({
  page: { ...Columns.reading, gap: 48, paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 48 },
  step: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, lineHeight: 20 },
  mark: { width: 40, alignItems: 'flex-end' },
  platforms: { flexDirection: 'row', gap: 20, marginTop: 20 },
  platform: { flex: 0.3, height: 40 },
});
