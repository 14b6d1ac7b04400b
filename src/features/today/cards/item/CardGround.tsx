import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import type { ItemCard } from '@/core/cardTypes';
import { rgba } from '@/core/colors';
import { Device } from '@/core/Device';
import { dominantColor } from '@/core/dominantColor';
import { Blur } from '@/platform/Blur';
import { Gradient } from '@/platform/Gradient';
import { Video } from '@/platform/Video';
import { useHasStarted } from '@/session/useHasStarted';
import { Movies } from '@/ui/art/Movies';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { playsBehind, type CardVideo } from '../useCardVideo';

interface Props {
  item: ItemCard;
  active: boolean;
  video: CardVideo;
}

const { BLACK_90, PITCH_BLACK_0, PITCH_BLACK_50, WHITE_65 } = DefaultColors;
const FADE_MS = 500;

function useTint(picture?: string) {
  const [tint, setTint] = useState<string>();
  useEffect(() => {
    if (!picture) return;
    let open = true;
    void dominantColor(picture).then((color) => open && setTint(rgba(color, 0.6)));
    return () => void (open = false);
  }, [picture]);
  return tint;
}

/**
 * The background of an item's card. If the item has a trailer, it is the trailer (on phones, a picture), blurred or
 * darkened. Otherwise, it is an animation in the color of the poster.
 */
export function CardGround({ item: { kvTrailerUrl, imageBackdrop, image }, active, video }: Props) {
  const tint = useTint(kvTrailerUrl ? undefined : image || imageBackdrop);
  const [light] = useState(() => new Animated.Value(0));
  const { ready } = video;
  useEffect(() => {
    const useNativeDriver = Platform.OS !== 'web';
    Animated.timing(light, { toValue: ready ? 1 : 0, duration: ready ? FADE_MS : 0, useNativeDriver }).start();
  }, [light, ready]);

  // Load the video only after the first screen has appeared, so that it doesn't delay the start of the app.
  const hasStarted = useHasStarted();
  const clip =
    active && hasStarted && playsBehind(!!kvTrailerUrl) ? (
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: light }]}>
        <Video source={kvTrailerUrl || Movies.Five} style={StyleSheet.absoluteFill} {...video.ground} />
      </Animated.View>
    ) : null;

  if (!kvTrailerUrl) {
    return (
      <>
        {clip}
        <View style={[StyleSheet.absoluteFill, { backgroundColor: tint ?? noTint() }]} />
        <Gradient colors={[PITCH_BLACK_0, PITCH_BLACK_50]} locations={[0.3, 1]} style={StyleSheet.absoluteFill} />
      </>
    );
  }
  return (
    <>
      <ZephrinImage source={{ uri: imageBackdrop || image }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      {clip}
      {Device.isAndroid() ? (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: BLACK_90 }]} />
      ) : (
        <Blur blurType="dark" blurAmount={80} style={StyleSheet.absoluteFill} />
      )}
    </>
  );
}

const noTint = () => (Device.isAndroid() ? WHITE_65 : 'transparent');
