import LottieView from 'lottie-react-native';
import { useCallback, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { frameRange } from './frameRange';
import type { LottiePlayerProps } from './types';

/** Phones have the player at hand. */
export const fetchPlayer = async () => {};

/** Plays an animation document. */
export function LottiePlayer({ source, autoPlay, loop, style, onFinish, ref }: LottiePlayerProps) {
  const view = useRef<LottieView>(null);
  const finish = useRef(onFinish);
  useLayoutEffect(() => {
    finish.current = onFinish;
  }, [onFinish]);

  useImperativeHandle(ref, () => {
    const play = (from?: number, to?: number) => view.current?.play(...frameRange(source, from, to));
    return {
      // iOS goes on from a frame that lies in the range, so it starts anew.
      play(from, to) {
        view.current?.reset();
        play(from, to);
      },
      // Android goes back to the start of the last range, so that becomes the whole document first.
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

  // The player turns the document into text whenever it is drawn, so none of its properties changes without need.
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
