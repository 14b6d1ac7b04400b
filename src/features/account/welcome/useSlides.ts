import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { track } from '@/core/analytics';
import type { CarouselControls } from './SlideCarousel';
import { SLIDES } from './slides';

const FIRST_MS = 2400;
const NEXT_MS = 3000;

/** The slide in view. The slides move on by themselves until `stop`. */
export function useSlides() {
  const carousel = useRef<CarouselControls>(null);
  const [x] = useState(() => new Animated.Value(0));
  const [page, setPage] = useState(0);
  const [moving, setMoving] = useState<'waiting' | 'on' | 'stopped'>('waiting');
  const [held, setHeld] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setMoving((now) => (now === 'waiting' ? 'on' : now)), FIRST_MS);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (moving !== 'on' || held) return undefined;
    const timer = setTimeout(() => carousel.current?.goTo((page + 1) % SLIDES.length), NEXT_MS);
    return () => clearTimeout(timer);
  }, [moving, held, page]);

  useEffect(() => track(`Viewed Welcome ${page + 1}`), [page]);

  return { carousel, x, page, onPage: setPage, onHold: setHeld, stop: () => setMoving('stopped') };
}
