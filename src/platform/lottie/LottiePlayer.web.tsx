import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { fetchPlayer, openWebPlayer } from './openWebPlayer';
import type { LottiePlayerProps } from './types';

export { fetchPlayer };

export function LottiePlayer({ source, autoPlay, loop, style, onFinish, ref }: LottiePlayerProps) {
  const container = useRef<View>(null);
  const player = useRef<ReturnType<typeof openWebPlayer>>(null);
  const finished = useEffectEvent(() => onFinish?.());

  useImperativeHandle(
    ref,
    () => ({
      play: (from, to) => player.current?.play(from, to),
      reset: () => player.current?.reset(),
      pause: () => player.current?.pause(),
    }),
    [],
  );

  useEffect(() => {
    // In browsers, the ref of a view is a DOM element.
    const element = container.current as unknown as Element;
    const opened = openWebPlayer(element, source, { autoPlay, loop, onFinish: () => finished() });
    player.current = opened;
    return opened.close;
  }, [source, autoPlay, loop]);

  return <View ref={container} style={style} aria-hidden />;
}
