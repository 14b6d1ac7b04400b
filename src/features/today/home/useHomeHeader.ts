import { useCallback, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';

const CHANGE_MS = 200;

/** The header makes room while the user goes on to later cards, all but its tabs. */
export function useHomeHeader() {
  const [visibility] = useState(() => new Animated.Value(1));
  const [searchHidden, setHidden] = useState(false);
  /** A press of the Home tab has brought the header back; the next one leads to the first card. */
  const shownByPress = useRef(false);

  const change = useCallback(
    (shown: boolean) => {
      const useNativeDriver = Platform.OS !== 'web';
      Animated.timing(visibility, { toValue: shown ? 1 : 0, duration: CHANGE_MS, useNativeDriver }).start();
      setHidden(!shown);
      if (!shown) shownByPress.current = false;
    },
    [visibility],
  );

  return { visibility, searchHidden, change, shownByPress };
}
