import { DefaultTheme, NavigationContainer, type Theme } from '@react-navigation/native';
import { useMemo } from 'react';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { signedInLinking, signedOutLinking } from '@/nav/LinkingConfig';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { navigationRef, push } from '@/nav/navigationRef';
import { phase } from '@/session/phase';
import { updateBarStyle } from '@/ui/theme/barStyle';
import { useTheme } from '@/ui/theme/useTheme';
import { rest } from '../fetchRest';
import { rootNavigation } from './RootNavigation';
import { SignedOutScreens } from './SignedOutScreens';

/** Continues an unfinished setup, on top of the first signed-out screen. */
function openSetUp() {
  void DeeplinkManager.restoreWaiting();
  // Wait until the browser's history contains the first screen, so that Back returns to it.
  setTimeout(() => {
    if (phase.current !== 'setUp') return;
    push(OnboardingManager.getInitialOnboardingRoute());
    DeeplinkManager.launchInSetUp();
  }, 0);
}

/** Disabled, because the screens set the window's title themselves. */
const documentTitle = { enabled: false };

/** Renders the signed-in or the signed-out screens. Switching between them closes all screens. */
export function AppNavigator({ signedIn }: { signedIn: boolean }) {
  const { Colors } = useTheme().Theme;
  // For a signed-in user, `rest` has already loaded: it contains the stores, which have loaded the user's data by now.
  const Screens = (signedIn && rest.here?.SignedInScreens) || SignedOutScreens;
  const theme = useMemo<Theme>(
    () => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.WHITE, text: Colors.BLACK } }),
    [Colors],
  );

  const begin = () => {
    updateBarStyle();
    if (!signedIn) return openSetUp();
    rootNavigation.onStateChange(navigationRef.getRootState());
    // Start the session here as well as in the tabs, because in a browser, the URL may have opened another page.
    AppSessionManager.initializeSession(AppSessionManager.getInitialRoute());
    DeeplinkManager.openPending();
  };

  return (
    <NavigationContainer
      key={signedIn ? 'auth' : 'unauth'}
      ref={rootNavigation.getRef()}
      linking={signedIn ? signedInLinking : signedOutLinking}
      theme={theme}
      documentTitle={documentTitle}
      onReady={begin}
      onStateChange={signedIn ? rootNavigation.onStateChange : undefined}
    >
      <Screens />
    </NavigationContainer>
  );
}
