import { DefaultTheme, NavigationContainer, type Theme } from '@react-navigation/native';
import { useMemo } from 'react';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { signedInLinking, signedOutLinking } from '@/nav/LinkingConfig';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { navigationRef, push } from '@/nav/navigationRef';
import { openPendingLink } from '@/nav/openLink';
import { phase } from '@/session/phase';
import { updateBarStyle } from '@/ui/theme/barStyle';
import { useTheme } from '@/ui/theme/useTheme';
import { rest } from '../fetchRest';
import { rootNavigation } from './RootNavigation';
import { SignedOutScreens } from './SignedOutScreens';

/** An account that lacks its interests goes on with its set-up, over the first signed-out screen. */
function openSetUp() {
  // Not at once: the browser's history must know the first screen, so that Back leads there.
  setTimeout(() => {
    if (phase.current !== 'setUp') return;
    push(OnboardingManager.getInitialOnboardingRoute());
    DeeplinkManager.launchInSetUp();
  }, 0);
}

/** The screen in front names the window. */
const documentTitle = { enabled: false };

/** One of the two trees of screens. A change of tree drops every screen of the one that is left. */
export function AppNavigator({ signedIn }: { signedIn: boolean }) {
  const { Colors } = useTheme().Theme;
  // The user's data came through the rest of the app.
  const Screens = (signedIn && rest.here?.SignedInScreens) || SignedOutScreens;
  const theme = useMemo<Theme>(
    () => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.WHITE, text: Colors.BLACK } }),
    [Colors],
  );

  const begin = () => {
    updateBarStyle();
    if (!signedIn) return openSetUp();
    rootNavigation.onStateChange(navigationRef.getRootState());
    // A browser's address may lead past the tab that begins the session otherwise.
    AppSessionManager.initializeSession(AppSessionManager.getInitialRoute());
    openPendingLink();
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
