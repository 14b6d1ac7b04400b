import { useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';

/** Whether the card in view may play: the app is in front, and nothing lies over the cards. */
export function useMayPlay(onReturn: () => void) {
  const [mayPlay, setMayPlay] = useState(true);
  const uncovered = useRef(true);
  const newest = useRef(onReturn);
  useEffect(() => void (newest.current = onReturn));

  useEffect(() => {
    const subscriptions = [
      AppState.addEventListener('change', (state) => {
        const isActive = state === 'active';
        setMayPlay(isActive && uncovered.current);
        if (isActive) newest.current();
      }),
      EventEmitterManager.addListener(null, Constants.VIDEO_CAN_PLAY, ([can]) => {
        uncovered.current = can === 'true';
        if (AppState.currentState === 'active') setMayPlay(uncovered.current);
      }),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  return mayPlay;
}
