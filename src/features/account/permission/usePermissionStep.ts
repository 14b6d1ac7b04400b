import { useEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { CacheManager } from '@/session/cache/CacheManager';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { OnboardingManager } from '../OnboardingManager';
import { permissionFlows } from '../permissionFlows';

const WHERE = { location: 'Onboarding' };
const FADE_MS = 300;
const LEAVE_DELAY_MS = 200;
/** How far the last part of the page moves up while it appears, in points. */
const RISE = 160;

/**
 * Returns the animation and the actions of the screens that offer notifications after a login. Both actions close the
 * screen, but only once, even if the user presses both buttons.
 */
export function usePermissionStep(screen: Pick<ScreenProps, 'navigation' | 'route'>) {
  const [shown] = useState(() => new Animated.Value(0));
  const left = useRef(false);

  const fade = (toValue: number, delay = 0) =>
    Animated.timing(shown, { toValue, delay, duration: FADE_MS, useNativeDriver: Platform.OS !== 'web' }).start();

  useEffect(() => {
    track('Notification Permission - Loaded', WHERE);
    fade(1, 200);
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the screen opens
  }, []);

  const goOn = () => {
    if (left.current) return;
    left.current = true;
    fade(0);
    const leave = session.unlessEnded(() => {
      OnboardingManager.setNotificationStatusComplete();
      // If the screen was opened on top of the tabs, the sign-in is already complete.
      if (phase.current === 'main') closeSelf(screen);
      else OnboardingManager.finishOnboarding();
    });
    setTimeout(leave, LEAVE_DELAY_MS);
  };

  // A double tap would explain a denied permission twice.
  const accept = usePressGuard(() => {
    track('Notification Permission - Allow Notifications Touched', WHERE);
    permissionFlows.initiateRequestPermissionFlowWithBackup(WHERE.location, goOn);
  });
  const dismiss = () => {
    track('Notification Permission - No Thanks Touched', WHERE);
    CacheManager.setItem(Constants.NOTIFICATION_PERMISSION_DISMISSED, true);
    goOn();
  };
  // Without this, the browser's Back button would take a signed-in user to the welcome screen.
  useBack(dismiss, phase.current !== 'main');

  return {
    /** Returns the style that moves a part of the page into place. Parts with a higher `end` arrive later. */
    rising(end: number) {
      const range = (from: number, to: number) =>
        shown.interpolate({ inputRange: [0, end], outputRange: [from, to], extrapolate: 'clamp' });
      return { opacity: range(0, 1), transform: [{ translateY: range(RISE * end, 0) }] };
    },
    accept,
    dismiss,
  };
}
