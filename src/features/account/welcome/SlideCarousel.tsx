import { useEffect, useImperativeHandle, useMemo, useRef, type Ref } from 'react';
import { Animated, Image, Platform, StyleSheet, type ScrollView } from 'react-native';
import { usePageFollower } from '@/platform/pageFollower';
import { SnapRow } from '@/platform/SnapRow';
import { startImages } from '@/ui/art/startImages';
import { SLIDES } from './slides';

export interface CarouselControls {
  goTo(page: number): void;
}

interface Props {
  width: number;
  /** The carousel writes its scroll position into this value. */
  x: Animated.Value;
  onPage: (page: number) => void;
  /** Called with true when a touch starts, and with false when it ends. */
  onHold: (held: boolean) => void;
  ref?: Ref<CarouselControls>;
}

/** Width of a slide relative to the window. Larger than 1, so that the backgrounds move faster than the messages. */
export const SLIDE_WIDTH = 1.3;

export function SlideCarousel({ width, x, onPage, onHold, ref }: Props) {
  const scroll = useRef<ScrollView>(null);
  const slideWidth = Math.round(width * SLIDE_WIDTH);
  const follower = usePageFollower({ onIndex: () => {}, onRest: onPage });

  useImperativeHandle(ref, () => ({
    goTo: (page) => scroll.current?.scrollTo({ x: page * slideWidth, animated: true }),
  }));

  // Keep the current slide in place when the window is resized.
  useEffect(
    () => scroll.current?.scrollTo({ x: follower.index * slideWidth, animated: false }),
    [follower, slideWidth],
  );

  const onScroll = useMemo(
    () =>
      Animated.event<{ contentOffset: { x: number } }>([{ nativeEvent: { contentOffset: { x } } }], {
        useNativeDriver: Platform.OS !== 'web',
        listener: ({ nativeEvent }) => follower.moved(nativeEvent.contentOffset.x / slideWidth),
      }),
    [x, slideWidth, follower],
  );

  return (
    <SnapRow
      ref={scroll}
      role="group"
      aria-label="What Korvanta is for"
      step={slideWidth}
      disableIntervalMomentum
      bounces={false}
      scrollEventThrottle={16}
      style={StyleSheet.absoluteFill}
      onScroll={onScroll}
      onTouchStart={() => onHold(true)}
      onTouchEnd={() => onHold(false)}
      onTouchCancel={() => onHold(false)}
    >
      {SLIDES.map(({ key, ground }) => (
        <Image
          key={key}
          source={startImages[ground]}
          alt=""
          resizeMode="cover"
          style={[styles.slide, { width: slideWidth }]}
        />
      ))}
    </SnapRow>
  );
}

const styles = StyleSheet.create({ slide: { height: '100%' } });
