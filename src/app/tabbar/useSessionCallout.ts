import { useCallback, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { TabName } from '@/nav/tabNames';
import { focus } from '@/session/focus';
import { processState } from '@/session/processState';
import { session } from '@/session/session';

const useNativeDriver = Platform.OS !== 'web';

/** Returns the tab to point at: My Stuff after a save, or else one that depends on the age of the account. */
function chooseTab(): TabName | null {
  if (processState.firstSave) return 'My Stuff';
  if (processState.accountAge === 0 && session.user.discoverEndCardVariant === 'Control') return 'Community';
  return processState.accountAge === 2 ? 'My Stuff' : null;
}

/** Points at a tab with an animation after the user has saved titles on the Today tab. */
export function useSessionCallout() {
  const [tab, setTab] = useState<TabName | null>(null);
  const [opacity] = useState(() => new Animated.Value(0));

  const hide = useCallback(() => {
    processState.firstSave = false;
    setTab(null);
  }, []);

  useEffect(() => {
    const show = () => {
      if (focus.tab !== 'Today') return;
      setTab(chooseTab());
      Animated.sequence([
        Animated.timing(opacity, { toValue: 1, duration: 1000, useNativeDriver }),
        Animated.delay(4400),
        Animated.timing(opacity, { toValue: 0, duration: 175, useNativeDriver }),
      ]).start(hide); // Also called when a newer animation replaces this one.
    };
    const subscriptions = [
      EventEmitterManager.addListener(null, Constants.TODAY_SESSION.SHOW, show),
      EventEmitterManager.addListener(null, Constants.TODAY_SESSION.HIDE, hide),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      opacity.stopAnimation();
    };
  }, [hide, opacity]);

  return { tab, opacity, hide };
}
