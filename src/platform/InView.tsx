import { useEffect, useRef } from 'react';
import { Dimensions, View, type ViewProps } from 'react-native';
import { shareInWindow, watchShare, type VisibilityListeners } from './visibility';

export type InViewProps = ViewProps & VisibilityListeners;

const CHECK_INTERVAL_MS = 500;

/** Reports when its content becomes visible, for example because the user has scrolled. */
export function InView({ onSeen, onEnter, onLeave, ...props }: InViewProps) {
  const box = useRef<View>(null);
  const listeners = useRef<VisibilityListeners>({});
  useEffect(() => {
    listeners.current = { onSeen, onEnter, onLeave };
  });

  // Poll, because phones don't report when a view scrolls with its list.
  useEffect(() => {
    const tell = watchShare(() => listeners.current);
    const look = () =>
      box.current?.measureInWindow((x, y, width, height) =>
        tell(shareInWindow({ x, y, width, height }, Dimensions.get('window'))),
      );
    const timer = setInterval(look, CHECK_INTERVAL_MS);
    return () => clearInterval(timer);
  }, []);

  return <View ref={box} collapsable={false} {...props} />;
}
