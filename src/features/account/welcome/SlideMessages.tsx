import { Animated, StyleSheet, View } from 'react-native';
import { startImages } from '@/ui/art/startImages';
import { SLIDE_WIDTH } from './SlideCarousel';
import { SLIDES } from './slides';

interface Props {
  /** Width of the window. */
  width: number;
  height: number;
  /** The carousel's scroll position. */
  x: Animated.Value;
  page: number;
}

/** The messages of the slides, on top of each other. Each moves through the window together with its slide. */
export function SlideMessages({ width, height, x, page }: Props) {
  const slideWidth = Math.round(width * SLIDE_WIDTH);
  const across = (index: number) =>
    x.interpolate({
      inputRange: [index - 1, index, index + 1].map((place) => place * slideWidth),
      outputRange: [width, 0, -width],
      extrapolate: 'clamp',
    });
  return (
    <View style={{ height }}>
      {SLIDES.map(({ key, message, words }, index) => (
        <Animated.Image
          key={key}
          source={startImages[message]}
          accessible
          aria-label={words}
          aria-hidden={index !== page}
          resizeMode="contain"
          style={[styles.message, { height, width: (height * 846) / 936, transform: [{ translateX: across(index) }] }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ message: { position: 'absolute', left: 0, top: 0 } });
