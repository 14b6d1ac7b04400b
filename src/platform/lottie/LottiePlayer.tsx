import LottieView from 'lottie-react-native';
import { useCallback, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { frameRange } from './frameRange';
import type { LottiePlayerProps } from './types';

/** Does nothing on phones, where the player is part of the app. */
export const fetchPlayer = async () => {};

export function LottiePlayer({ source, autoPlay, loop, style, onFinish, ref }: LottiePlayerProps) {
  const view = useRef<LottieView>(null);
  const finish = useRef(onFinish);
  useLayoutEffect(() => {
    finish.current = onFinish;
  }, [onFinish]);

  useImperativeHandle(ref, () => {
    const play = (from?: number, to?: number) => view.current?.play(...frameRange(source, from, to));
    return {
      // Reset first, because iOS would continue from the current frame if it is in the range.
      play(from, to) {
        view.current?.reset();
        play(from, to);
      },
      // Play the whole document first, because Android resets to the start of the last range.
      reset() {
        play();
        view.current?.reset();
      },
      pause: () => view.current?.pause(),
    };
  }, [source]);

  const finished = useCallback((isCancelled: boolean) => {
    if (!isCancelled) finish.current?.();
  }, []);

  // Whenever a prop changes, the player serializes the whole document again. So don't create new objects or functions
  // here.
  return (
    <View style={style} aria-hidden>
      <LottieView
        ref={view}
        source={source}
        autoPlay={autoPlay}
        loop={loop}
        style={StyleSheet.absoluteFill}
        onAnimationFinish={finished}
      />
    </View>
  );
}
