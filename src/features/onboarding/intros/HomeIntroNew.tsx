import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import type { ScreenProps } from '@/nav/params';
import { checks } from '@/session/checks';
import { stageFlags } from '@/session/stages/stageFlags';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Intro, type Slide } from './Intro';
import { TipSlide } from './TipSlide';

const Strip = ({ source }: { source: ImageSourcePropType }) => <Image source={source} alt="" style={styles.strip} />;

const Sign = ({ source }: { source: ImageSourcePropType }) => (
  <View style={styles.sign}>
    <Image source={source} alt="" resizeMode="contain" tintColor={DefaultColors.WHITE} style={styles.picture} />
  </View>
);

const rail = (source: ImageSourcePropType) => ({ source, width: 76, height: 222, top: 100 });

const Second: Slide = ({ onNext }) => (
  <TipSlide
    above={<Strip source={ZephrinImages.NewHomeIntroSecondImage} />}
    icon={<Glyph name="sun" size={16} color={DefaultColors.BLACK_65} />}
    caption="YOUR RECOMMENDATIONS"
    paragraphs={[
      'Your daily picks are found in **For You.**',
      'Keep swiping or tab over to discover what’s arriving to or leaving your streaming services, what’s **New This ' +
        'Week**, what’s **Trending**, and more.',
    ]}
    button="Next"
    onNext={onNext}
  />
);

const Third: Slide = ({ onNext }) => (
  <TipSlide
    above={<Strip source={ZephrinImages.NewHomeIntroThirdImage} />}
    caption="BROWSE BY CATEGORY"
    paragraphs={[
      'Easily **filter** between **TV & Movies, Books, and Podcasts**.',
      'Next time you open the app, your Home tab will remember your filters.',
    ]}
    button="Next"
    onNext={onNext}
  />
);

const Fourth: Slide = ({ onNext }) => (
  <TipSlide
    beside={rail(ZephrinImages.NewHomeIntroFourthImage)}
    icon={<Sign source={ZephrinImages.NewHomeIntroFourthSaveImage} />}
    caption="SAVE TO MY STUFF"
    paragraphs={['**Tap once** to add to your ‘want to’ list.', '**Press and hold** to open all your lists.']}
    button="Next"
    onNext={onNext}
  />
);

const Fifth: Slide = ({ onNext }) => (
  <TipSlide
    beside={rail(ZephrinImages.NewHomeIntroFifthActions)}
    icon={<Sign source={ZephrinImages.NewHomeIntroFifthStar} />}
    caption="RATE"
    paragraphs={['**Rate and review** titles you’ve completed to get even better recommendations.']}
    button="Got It"
    onNext={onNext}
  />
);

const Sixth: Slide = ({ onNext }) => (
  <TipSlide
    beside={{ source: ZephrinImages.ArcadeIconDarkFocused, width: 26, height: 26, top: 0 }}
    paragraphs={['**Arcade** Play TV, Movie, and Book\ngames every day']}
    ground="rgba(243, 225, 255, 1)"
    button="Got It"
    onNext={onNext}
  />
);

/** Doesn't detect swipes, because the touch that starts a swipe already ends the intro. */
const SwipeUpSlide: Slide = ({ onNext }) => {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.swipe}>
      <TouchableButton style={styles.hint} onPress={onNext}>
        <Text style={[TextStyles.weightBold, styles.more]}>Swipe up for more</Text>
        <ZephrinLottieView autoPlay loop source={ZephrinLottieConfig.SwipeForMore} style={styles.hand} />
      </TouchableButton>
    </View>
  );
};
SwipeUpSlide.ground = DefaultColors.BLACK_60;

const ALL = [Second, Third, Fourth, Fifth, Sixth, SwipeUpSlide];

/**
 * Introduces the Home tab to new users. Users who installed the app from an ad for its games see only the tip about
 * those games.
 */
export const HomeIntroNew = (screen: ScreenProps<'HomeIntroNew'>) => (
  <Intro
    {...screen}
    label="Tips for Home"
    stages={checks.isFromArcadeCampaign() ? [Sixth] : ALL}
    onComplete={stageFlags.setHomeIntroNewComplete}
  />
);
HomeIntroNew.navigationOptions = { headerShown: false, gestureEnabled: false };

export default HomeIntroNew;

const styles = StyleSheet.create({
  strip: { width: '100%', aspectRatio: 375 / 93 },
  sign: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.PERSIMMON,
  },
  picture: { width: 16, height: 16 },
  swipe: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  hint: { alignItems: 'center', gap: 10 },
  more: { fontSize: 24, color: DefaultColors.WHITE, textAlign: 'center' },
  hand: { width: 90, height: 142 },
});
