import { useEffect, useRef } from 'react';
import type { LottieControls } from '@/ui/art/ZephrinLottieView';

/** The look of a saved thing: a frame past the end shows the last one. */
const SAVED_FRAME = 100;

/** Plays a save button's animation when its thing becomes saved. One that was saved before just looks so. */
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
