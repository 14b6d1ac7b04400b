import { useEffect, useReducer } from 'react';
import type { Ref } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { fetchPlayer, LottiePlayer } from '@/platform/lottie/LottiePlayer';
import type { LottieControls, LottieDocument } from '@/platform/lottie/types';
import { completeDocument, completeWithPictures } from './lottiePictures';

export type { LottieControls };

interface ZephrinLottieViewProps {
  source: LottieDocument;
  /** Folder of the pictures that the document refers to. */
  imageAssetsFolder?: string;
  autoPlay?: boolean;
  loop?: boolean;
  /** Uses the document's own width and height. */
  autoSize?: boolean;
  style?: StyleProp<ViewStyle>;
  onAnimationFinish?: () => void;
  /** Null until the document's pictures have loaded. */
  ref?: Ref<LottieControls>;
}

export const prepareLottie = (source: LottieDocument, imageAssetsFolder: string) =>
  Promise.all([completeWithPictures(source, imageAssetsFolder), fetchPlayer()]);

export function ZephrinLottieView(props: ZephrinLottieViewProps) {
  const { source, imageAssetsFolder, autoPlay = false, loop = false, autoSize, style, onAnimationFinish, ref } = props;
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  const playable = imageAssetsFolder ? completeDocument(source) : source;
  const box = [autoSize && { width: source.w, height: source.h }, style];

  useEffect(() => {
    if (playable || !imageAssetsFolder) return;
    let isShown = true;
    prepareLottie(source, imageAssetsFolder).then(
      () => isShown && drawAgain(),
      () => {}, // The view stays empty if the player or the pictures fail to load. The next mount retries.
    );
    return () => {
      isShown = false;
    };
  }, [playable, source, imageAssetsFolder]);

  if (!playable) return <View style={box} />;
  return (
    <LottiePlayer
      ref={ref}
      source={playable}
      autoPlay={autoPlay}
      loop={loop}
      style={box}
      onFinish={onAnimationFinish}
    />
  );
}
