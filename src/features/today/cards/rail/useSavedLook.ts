import { useEffect, useRef } from 'react';
import type { LottieControls } from '@/ui/art/ZephrinLottieView';

/** Any frame past the end shows the last one. */
const SAVED_FRAME = 100;

/** Plays the save animation when `saved` becomes true. If it is true from the start, shows the last frame. */
export function useSavedLook(saved: boolean) {
  const animation = useRef<LottieControls>(null);
  const shown = useRef<boolean>(null);

  useEffect(() => {
    if (shown.current === null) {
      if (saved) animation.current?.play(SAVED_FRAME, SAVED_FRAME);
    } else if (shown.current !== saved) {
      if (saved) animation.current?.play();
      else animation.current?.reset();
    }
    shown.current = saved;
  }, [saved]);

  return animation;
}
