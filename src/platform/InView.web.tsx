import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { InViewProps } from './InView';
import { watchShare, type VisibilityListeners } from './visibility';

export function InView({ onSeen, onEnter, onLeave, ...props }: InViewProps) {
  const box = useRef<View>(null);
  const listeners = useRef<VisibilityListeners>({});
  useEffect(() => {
    listeners.current = { onSeen, onEnter, onLeave };
  });

  useEffect(() => {
    const tell = watchShare(() => listeners.current);
    const observer = new IntersectionObserver(
      (entries) => {
        const last = entries.at(-1)!;
        // The browser reports an empty box as fully visible.
        tell(last.boundingClientRect.height > 0 ? last.intersectionRatio : 0);
      },
      { threshold: [0, 0.5] },
    );
    observer.observe(box.current as unknown as Element);
    return () => observer.disconnect();
  }, []);

  return <View ref={box} {...props} />;
}
