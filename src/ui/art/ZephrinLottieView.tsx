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
  /** The folder of the pictures that the document names. */
  imageAssetsFolder?: string;
  autoPlay?: boolean;
  loop?: boolean;
  /** Takes the document's own width and height. */
  autoSize?: boolean;
  style?: StyleProp<ViewStyle>;
  onAnimationFinish?: () => void;
  /** Set at once, for a document with pictures when they are there. */
  ref?: Ref<LottieControls>;
}

/** Fetches the player, and a document's pictures. */
export const prepareLottie = (source: LottieDocument, imageAssetsFolder: string) =>
  Promise.all([completeWithPictures(source, imageAssetsFolder), fetchPlayer()]);

/** Shows an animation of `ZephrinLottieConfig`, fitted into the view. */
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
      () => {}, // Without pictures or player the view stays empty; the next one tries again.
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
