import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import {
  AccessibilityInfo,
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

interface Props {
  images: ImageSourcePropType[];
  fps?: number;
  loop?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Returns whether animations should play: the screen is in front, and the user doesn't prefer reduced motion. */
function useIsWatched() {
  const navigation = useContext(NavigationContext);
  const [isCovered, setCovered] = useState(false);
  const [isStill, setStill] = useState(false);
  useEffect(() => void AccessibilityInfo.isReduceMotionEnabled().then(setStill, () => {}), []);
  useEffect(() => {
    const subscriptions = [
      navigation?.addListener('blur', () => setCovered(true)),
      navigation?.addListener('focus', () => setCovered(false)),
    ];
    return () => subscriptions.forEach((stop) => stop?.());
  }, [navigation]);
  return !isCovered && !isStill;
}

/**
 * Plays a sequence of images while they are visible. All of them are mounted from the start, so that each one has loaded
 * when its turn comes.
 */
export function FrameSequence({ images, fps = 24, loop = true, style }: Props) {
  const [shown, setShown] = useState(0);
  const count = images.length;
  const isWatched = useIsWatched();

  useEffect(() => {
    if (!isWatched) return undefined;
    const start = performance.now();
    let frame = 0;
    const draw = () => {
      const passed = Math.floor(((performance.now() - start) / 1000) * fps);
      const isOver = !loop && passed >= count - 1;
      setShown(isOver ? count - 1 : passed % count);
      if (!isOver) frame = requestAnimationFrame(draw);
    };
    if (count > 1) frame = requestAnimationFrame(draw);
    return () => cancelAnimationFrame(frame);
  }, [isWatched, count, fps, loop]);

  return (
    <View style={style} aria-hidden>
      {images.map((image, n) => (
        <Image key={n} source={image} resizeMode="contain" style={[styles.picture, { opacity: n === shown ? 1 : 0 }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' } });
