import { useEffect, useRef } from 'react';
import { Dimensions, View, type ViewProps } from 'react-native';
import { shareInWindow, watchShare, type VisibilityListeners } from './visibility';

export type InViewProps = ViewProps & VisibilityListeners;

const EVERY_MS = 500;

/** Tells when its content comes into view, in whatever list it stands. */
export function InView({ onSeen, onEnter, onLeave, ...props }: InViewProps) {
  const box = useRef<View>(null);
  const listeners = useRef<VisibilityListeners>({});
  useEffect(() => {
    listeners.current = { onSeen, onEnter, onLeave };
  });

  // Phones tell nobody that a view has moved with its list.
  useEffect(() => {
    const tell = watchShare(() => listeners.current);
    const look = () =>
      box.current?.measureInWindow((x, y, width, height) =>
        tell(shareInWindow({ x, y, width, height }, Dimensions.get('window'))),
      );
    const timer = setInterval(look, EVERY_MS);
    return () => clearInterval(timer);
  }, []);

  return <View ref={box} collapsable={false} {...props} />;
}
