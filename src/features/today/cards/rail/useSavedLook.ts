import { useEffect, useRef } from 'react';
import type { LottieControls } from '@/ui/art/ZephrinLottieView';

/** The frame to display for a saved item. Any number past the end of the animation displays its last frame. */
const SAVED_FRAME = 100;

/**
 * Returns a ref for the save animation, which plays when `saved` becomes true. If `saved` is true from the start, only
 * the last frame is shown.
 */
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
