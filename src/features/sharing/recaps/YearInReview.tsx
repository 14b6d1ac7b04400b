import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Image, Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { track } from '@/core/analytics';
import { isVorlinBuild } from '@/core/build';
import { Constants } from '@/core/Constants';
import { LINKS } from '@/core/constants/links';
import { Device } from '@/core/Device';
import { usePressGuard } from '@/core/pressGuard';
import { closeSelf } from '@/nav/closeSelf';
import { showText } from '@/nav/copyText';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { Pager, type PagerControls } from '@/platform/Pager';
import type { Picture } from '@/ui/art/imagesHandles';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTopGround } from '@/ui/theme/barStyle';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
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
import { isSmallWindow, recapYear, welcome, yearSlides, type YearFigures, type YearSlide } from './yearSlides';

const BLUE = '#1F97FF';
const LAST = 'korvantaSummary';
const FADE_MS = 300;
const SIDE = 24;

export function YearInReview({ navigation, route }: ScreenProps<'YearInReview'>) {
  const { location = 'deeplink' } = route.params ?? {};
  useTopGround('light');
  const { figures } = useFigures<YearFigures>((done) => FeedService.getDataForYearInReview(true, done));
  const slides = useMemo(() => (figures ? yearSlides(figures) : [welcome()]), [figures]);
  const [index, setIndex] = useState(0);
  const pager = useRef<PagerControls>(null);
  const isStill = useLessMotion();
  const slide = slides[index]!;
  const isEnd = index === slides.length - 1;

  useEffect(() => track('Year in Review Started', { Location: location }), [location]);

  const close = () => closeSelf({ navigation, route });
  const next = () => (isEnd ? close() : pager.current?.next());
  const back = () => pager.current?.previous();
  useBack(() => {
    if (index) back();
    else if (!Device.isAndroid()) close(); // in browsers, nothing else closes the recap on the first slide
  });
  useSlideKeys((by) => (by < 0 ? back() : isEnd || next()));
  // On iPhones, a swipe from the left edge closes the recap if the first slide is displayed. On later slides, it
  // returns to the previous one.
  const isFirst = index === 0;
  useEffect(() => navigation.setOptions({ gestureEnabled: isFirst ? undefined : false }), [navigation, isFirst]);

  return (
    <View style={[styles.screen, { backgroundColor: slide.backgroundColor }]}>
      <Pager
        ref={pager}
        style={styles.screen}
        isStill={isStill}
        onIndex={setIndex}
        pages={slides.map((one, at) => (
          <Slide key={one.key} slide={one} isHidden={at !== index} isStill={isStill} location={location} />
        ))}
      />
      <SlideReader at={index} of={slides.length} text={slide.text ?? slide.alt} />
      <RecapButton label={index === 0 ? 'Start!' : isEnd ? 'Done' : 'Next'} blue={BLUE} onPress={next} />
      {index > 0 ? <RecapBack onPress={back} /> : null}
    </View>
  );
}

export default Object.assign(YearInReview, { navigationOptions: { headerShown: false } });

interface SlideProps {
  slide: YearSlide;
  isHidden: boolean;
  isStill: boolean;
  location: string;
}

function Slide({ slide, isHidden, isStill, location }: SlideProps) {
  const { TextStyles } = useTheme().Theme;
  const isFirst = slide.key === 'welcome';
  const isSmall = isSmallWindow();
  const size = isFirst ? (isSmall ? 28 : 34) : isSmall ? 18 : 24;
  const line = isFirst ? size - 2 : size + 2;
  const picture = ZephrinImages[slide.image] as Picture;
  const { width, height } = slide.imageSize ?? picture;
  const ratio = Math.min(1, (useWindowDimensions().width - 2 * SIDE) / width);
  const top = Constants.KORVANTA_HEADER_HEIGHT + Constants.STATUS_BAR_HEIGHT + (isSmall ? 68 : 88);
  const text = [TextStyles.defaultWithSize(size), TextStyles.weightMedium, { lineHeight: line }];
  return (
    <View aria-hidden={isHidden} style={[styles.slide, { paddingTop: top, backgroundColor: slide.backgroundColor }]}>
      <Fitted style={styles.column}>
        {slide.title ? (
          <Text style={[TextStyles.h1_5, TextStyles.weightMedium, styles.title]}>{slide.title}</Text>
        ) : null}
        <ZephrinImage
          source={picture}
          alt={slide.alt ?? ''}
          style={[styles.picture, { width: width * ratio, height: height * ratio }]}
        />
        <SlideWords slide={slide} look={[text, isFirst ? styles.first : styles.white]} style={styles.words} />
        {slide.key === LAST ? <Share isHidden={isHidden} isStill={isStill} location={location} /> : null}
      </Fitted>
    </View>
  );
}

/** A button that shares a link to the recap. Disabled until its slide is in view. */
function Share({ isHidden, isStill, location }: Omit<SlideProps, 'slide'>) {
  const { TextStyles } = useTheme().Theme;
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const duration = isStill ? 0 : FADE_MS;
    Animated.timing(opacity, { toValue: isHidden ? 0 : 1, duration, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [isHidden, isStill, opacity]);

  const share = usePressGuard(() => {
    track('Year in Review Share Touched', { Location: location });
    const url = `${isVorlinBuild() ? LINKS.VORLIN_SITE : LINKS.KORVANTA_SITE}/yearinreview`;
    const message = `See your Korvanta Year in Review for ${recapYear()}!`;
    overlays.showShareActionSheet(
      Device.isAndroid() ? { message: `${message} ${url}` } : { message, url },
      () => showText(`${message} ${url}`),
      () => track('Year in Review Share Success', { Location: location }),
    );
  });
  return (
    <Animated.View style={[styles.shareBox, { opacity }]}>
      <TouchableButton disabled={isHidden} style={styles.share} onPress={() => share()}>
        <Image source={ZephrinImages.ShareIcon} alt="" tintColor={INK} style={styles.shareIcon} />
        <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.bold, { color: INK }]}>
          Share
        </Text>
      </TouchableButton>
    </Animated.View>
  );
}

const INK = '#000000';

const styles = StyleSheet.create({
  screen: { flex: 1 },
  slide: { flex: 1, paddingHorizontal: SIDE, paddingBottom: 84 },
  column: { alignItems: 'center', gap: 20 },
  title: { color: BLUE },
  picture: { resizeMode: 'cover' },
  words: { maxWidth: 480, marginTop: 4 },
  first: { color: BLUE, textAlign: 'center' },
  white: { color: DefaultColors.WHITE },
  shareBox: { marginTop: 6 },
  share: {
    height: 40,
    minWidth: 100,
    paddingLeft: 12,
    paddingRight: 20,
    borderRadius: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFF384',
  },
  shareIcon: { width: 40, height: 40, resizeMode: 'contain' },
});
