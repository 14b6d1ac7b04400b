import { useEffect, useRef, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TVAuthService } from '@/api/TVAuthService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { messageOf } from '@/core/messageOf';
import type { Done, User } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { setUpTelevision } from '@/features/account/setUpTelevision';
import { OnboardingProgressBar } from '@/features/onboarding/components/OnboardingProgressBar';
import { setUpFlow } from '@/features/onboarding/setUpFlow';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { processState } from '@/session/processState';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { rememberTelevision } from '../linkTelevision';

const CATEGORIES = ['Movies', 'Shows'];

/** Completes the setup with movies and shows, without asking for categories. */
function completeFlow(done?: Done<User>) {
  setUpFlow.onboardingFlowComplete(CATEGORIES, (error, user) => {
    OnboardingManager.disableAllWalkthroughs();
    done?.(error, user);
  });
}

/** Returns the television to link, which may not be found until after the page has opened. */
function useFoundTelevision() {
  const [television, setTelevision] = useState(processState.connectedTV);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, Constants.TV_EVENTS.FOUND_TV, ([found]) =>
      setTelevision(found),
    );
    return () => subscription.remove();
  }, []);
  return television;
}

/** The last step of a setup that began on a television: links it to the new account. */
export function TVConnectAccount({ navigation, route }: ScreenProps<'TVConnectAccount'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const { code, deviceName } = useFoundTelevision() ?? {};
  const [isDone, setDone] = useState(false);
  const isComplete = useRef(false);

  useEffect(() => completeFlow((error) => void (isComplete.current = !error)), []);

  async function openNext() {
    await setUpFlow.navigateToPostSelectionScreen();
    closeSelf({ navigation, route }); // Otherwise Back would lead here, where the only button is disabled.
  }

  const goOn = () => {
    // If the setup couldn't be completed, retry that first, so that it doesn't start over at the next launch.
    if (isComplete.current) void openNext();
    else completeFlow(() => void openNext());
  };

  function link() {
    setDone(true);
    if (!code) return goOn();
    TVAuthService.activateTV(code, ({ error }) => {
      setUpTelevision.forget();
      if (error) {
        const reason = messageOf(error, 'Your TV could not be linked. You can do it later in the settings.');
        return dialogs.alert('Oops!', reason, [{ text: 'OK', onPress: goOn }], { cancelable: false });
      }
      EventEmitterManager.emit(null, Constants.MULTIPEER.STATUS_EVENTS.LOGGED_IN);
      rememberTelevision();
      goOn();
    });
  }

  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingTop: top + 16 }]}
    >
      <OnboardingProgressBar
        totalSteps={3}
        currentStep={3}
        completePercentage={100}
        progressText="Connecting your TV"
      />
      <Image
        source={ZephrinImages.TVConnect}
        alt=""
        resizeMode="cover"
        style={[styles.picture, { width: Math.min(width, 480) }]}
      />
      <Text role="heading" style={[TextStyles.h1_5, TextStyles.semiBold, styles.title]}>
        {deviceName ? 'Your TV is ready' : 'Searching for your TV...'}
      </Text>
      <Text style={[TextStyles.defaultWithSize(18), styles.text]}>
        {deviceName ? `Link ${deviceName} with your account.` : 'Make sure your TV and app is open and on Wi-Fi'}
      </Text>
      <TouchableButton
        disabled={isDone}
        style={[styles.button, { backgroundColor: isDone ? Colors.GREY : Colors.GLASS_BLACK_80 }]}
        onPress={link}
      >
        <Text style={[TextStyles.defaultWithSize(18), { color: Colors.WHITE }]}>Done</Text>
      </TouchableButton>
    </ScrollView>
  );
}

Object.assign(TVConnectAccount, { navigationOptions: { headerShown: false } });

export default TVConnectAccount;

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingBottom: 48 },
  picture: { aspectRatio: 1170 / 720, marginTop: 16 },
  title: { marginTop: 24, textAlign: 'center' },
  text: { marginTop: 8, paddingHorizontal: '5%', textAlign: 'center' },
  button: {
    width: 100,
    height: 50,
    marginTop: 24,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
