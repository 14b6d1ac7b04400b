import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Image, PanResponder, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { dragArea } from '@/platform/dragArea';
import { FrameSequence } from '@/platform/FrameSequence';
import type { Picture } from '@/ui/art/imagesHandles';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTopGround } from '@/ui/theme/barStyle';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { FramedPictures } from './FramedPictures';
import { monthSlides, welcome, type MonthFigures, type MonthSlide } from './monthSlides';
import {
  Fitted,
  RecapBack,
  RecapButton,
  SlideReader,
  SlideWords,
  useFigures,
  useLessMotion,
  useSlideKeys,
} from './recap';
import { isSmallWindow } from './yearSlides';

const [TEAL, BLUE] = ['#0090AE', '#007AFF'];
const { WHITE, BLACK, PERSIMMON } = DefaultColors;
/** Background colors of the slides, starting with the second. */
const GROUNDS = [PERSIMMON, '#FFB45C', TEAL, PERSIMMON, '#FFB45C', TEAL];
const SLIDE_MS = 500;
const MIN_SWIPE_DISTANCE = 50;

/** Detects horizontal swipes. Calls `step` with the direction when the user lifts their finger. */
function useSwipes(step: (by: 1 | -1) => void) {
  const turn = useStable(step);
  return useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > Math.abs(dy),
      onPanResponderRelease: (_event, { dx }) => {
        dragArea.swallowClick();
        if (Math.abs(dx) > MIN_SWIPE_DISTANCE) turn(dx > 0 ? -1 : 1);
      },
    }),
  )[0].panHandlers;
}

export function KorvantaReplay({ navigation, route }: ScreenProps<'KorvantaReplay'>) {
  const { location = 'deeplink' } = route.params ?? {};
  useTopGround('light');
  const { width } = useWindowDimensions();
  const isStill = useLessMotion();
  const { figures, isFailed, ask } = useFigures<MonthFigures>((done) =>
    FeedService.getDataForKorvantaReplay(true, done),
  );
  const slides = useMemo(() => (figures ? monthSlides(figures) : [welcome()]), [figures]);
  const [index, setIndex] = useState(0);
  const [isAsked, setAsked] = useState(false);
  const isMoving = useRef(false);
  const [position] = useState(() => new Animated.Value(0));
  const last = slides.length - 1;

  useEffect(() => track('Korvanta Replay Started', { Location: location }), [location]);

  const close = () => closeSelf({ navigation, route });
  const goTo = (target: number) => {
    if (isMoving.current) return;
    isMoving.current = true;
    const duration = isStill ? 0 : SLIDE_MS;
    Animated.timing(position, { toValue: target, duration, useNativeDriver: false }).start(() => {
      isMoving.current = false;
      setIndex(target);
    });
  };
  const back = () => (index ? goTo(index - 1) : close());
  const forward = () => {
    if (!figures) {
      setAsked(true);
      return isFailed ? ask() : undefined;
    }
    if (index < last) goTo(index + 1);
  };
  const turn = (by: 1 | -1) => (by < 0 ? back() : forward());
  useBack(back);
  useSlideKeys(turn);
  const swipes = useSwipes(turn);

  const ground = position.interpolate({
    inputRange: GROUNDS.map((_color, at) => at + 1),
    outputRange: GROUNDS,
    extrapolate: 'clamp',
  });
  const strip = { transform: [{ translateX: Animated.multiply(position, -width) }] };
  const label = index === 0 ? 'Start!' : index === last ? 'Done' : 'Next';
  return (
    <Animated.View style={[styles.screen, { backgroundColor: ground }]}>
      <View {...swipes} style={[styles.screen, dragArea.style]}>
        <Animated.View style={[styles.strip, { width: width * slides.length }, strip]}>
          {slides.map((slide, at) => (
            <View key={slide.key} aria-hidden={at !== index} style={[{ width }, at === 0 && styles.first]}>
              <Slide slide={slide} isStill={isStill || at !== index} />
            </View>
          ))}
        </Animated.View>
      </View>
      <SlideReader at={index} of={slides.length} text={slides[index]!.text} />
      <RecapButton
        isBusy={isAsked && !figures && !isFailed}
        label={label}
        blue={BLUE!}
        onPress={label === 'Done' ? close : forward}
      />
      <RecapBack color={index ? WHITE : BLACK} onPress={back} />
    </Animated.View>
  );
}

// On iPhones, a swipe from the left edge would close the recap instead of returning to the previous slide.
export default Object.assign(KorvantaReplay, { navigationOptions: { headerShown: false, gestureEnabled: false } });

function Slide({ slide, isStill }: { slide: MonthSlide; isStill: boolean }) {
  const { TextStyles } = useTheme().Theme;
  const { title, round, wide, images } = slide;
  const isFirst = slide.key === 'welcome';
  const isPlain = isFirst || slide.key === 'korvantaSummary';
  const size = (isPlain ? 26 : 36) + (isSmallWindow() ? 0 : 6);
  const serif = (points: number) => [
    TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, points),
    TextStyles.center,
  ];
  const ink = { color: isFirst ? TEAL : WHITE };
  return (
    <View style={styles.slide}>
      <Fitted style={styles.column}>
        {title ? <Text style={[serif(24), styles.title]}>{title}</Text> : null}
        {images?.length ? <FramedPictures images={images} /> : null}
        {wide ? (
          <Image source={ZephrinImages[wide.image] as Picture} alt="" style={[styles.wide, { height: wide.height }]} />
        ) : null}
        {round ? <Round {...round} sparkles={isFirst && !Device.isAndroid() && !isStill} /> : null}
        <SlideWords slide={slide} look={[serif(size), { lineHeight: size + 2 }, ink]} style={styles.words} />
      </Fitted>
    </View>
  );
}

function Round({
  image,
  size = 150,
  color = WHITE,
  sparkles,
}: NonNullable<MonthSlide['round']> & { sparkles: boolean }) {
  const picture = ZephrinImages[image] as Picture;
  const circle = { width: size, height: size, borderRadius: size / 2 };
  // Tall pictures have a caption at the bottom that would be too small to read, so the circle cuts it off.
  const whole = { width: size, height: (size * picture.height) / picture.width };
  return (
    <View style={circle}>
      <View style={[styles.round, circle, { backgroundColor: color }]}>
        <Image source={picture} alt="" style={whole} />
      </View>
      {sparkles ? (
        <FrameSequence images={ZephrinImages.OnboardingSelectSparkles} fps={40} style={StyleSheet.absoluteFill} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  strip: { flex: 1, flexDirection: 'row' },
  slide: {
    flex: 1,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingHorizontal: 10,
    paddingTop: 84,
    paddingBottom: 84,
  },
  column: { alignItems: 'center', justifyContent: 'center', gap: 20 },
  first: { backgroundColor: WHITE },
  title: { lineHeight: 28, color: TEAL },
  wide: { width: '100%', resizeMode: 'cover' },
  round: { overflow: 'hidden' },
  words: { paddingHorizontal: 14 },
});
