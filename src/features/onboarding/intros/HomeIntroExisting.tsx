import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Games, type GameId } from '@/features/arcade/Games';
import { GameTitle } from '@/features/arcade/GameTitle';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { stageFlags } from '@/session/stages/stageFlags';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { useTopGround } from '@/ui/theme/barStyle';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { Intro, TOP, type Slide } from './Intro';

const ABOUT: Record<GameId, string> = {
  cinequip: 'Can you name the movie in 6 seconds or less?',
  framequip: 'Can you recognize the movie poster in under\n20 seconds?',
  streamquip: 'Test your knowledge of Netflix hits',
  pagequip: 'Can you recognize the book cover in under 20 seconds?',
};

const ExistingIntro: Slide = ({ onNext }) => {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  useTopGround(); // unlike other slides, this one covers the whole page in the theme's color
  const ink = { color: Colors.BLACK };
  const look = () => {
    onNext();
    navigate('ArcadeHome', { origin: 'Onboarding' });
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Text role="heading" style={[TextStyles.weightMedium, styles.title, { color: Colors.PERSIMMON }]}>
          Introducing Arcade
        </Text>
        <Image source={ZephrinImages.ArcadeIntro} alt="" style={styles.picture} />
        <Text style={[TextStyles.h4, TextStyles.semiBold, ink]}>
          Your hub for daily TV, Movie, and Book games that celebrate your entertainment savviness.
        </Text>
        {Games.map(({ id }) => (
          <View key={id} style={styles.game}>
            <Text style={[TextStyles.h5, ink]}>•</Text>
            <View style={styles.words}>
              <GameTitle
                isPart
                game={id}
                style={[
                  TextStyles.h5,
                  TextStyles.semiBold,
                  { color: id === 'streamquip' ? Colors.BLACK : Colors.ARCADE.TEXT[id] },
                ]}
              />
              <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>{ABOUT[id]}</Text>
            </View>
          </View>
        ))}
        <View style={[styles.why, { borderColor: Colors.ARCADE.TEXT.pagequip }]}>
          <Text style={[TextStyles.h5, TextStyles.weightMedium, ink]}>Why games on Korvanta?</Text>
          <Text style={[TextStyles.regular, ink]}>
            The Korvanta Arcade is all about injecting fun into entertainment discovery while letting people test their
            knowledge along the way.
          </Text>
        </View>
      </ScrollView>
      <View style={[styles.buttons, { paddingBottom: 12 + bottom }]}>
        <ModalButton dark text="Check it out" onPress={look} />
        <ModalLink text="Maybe later" textStyle={[TextStyles.weightMedium, ink]} onPress={onNext} />
      </View>
    </View>
  );
};

export const HomeIntroExisting = (screen: ScreenProps<'HomeIntroExisting'>) => (
  <Intro
    {...screen}
    label="Introducing Arcade"
    stages={[ExistingIntro]}
    onComplete={stageFlags.setHomeIntroExistingComplete}
    disabled
  />
);
HomeIntroExisting.navigationOptions = { headerShown: false, gestureEnabled: false };

export default HomeIntroExisting;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { ...Columns.form, padding: 24, paddingTop: TOP, gap: 16 },
  title: { fontSize: 24, lineHeight: 30 },
  picture: { width: '100%', height: 'auto', aspectRatio: 332 / 188, borderRadius: 8 },
  game: { flexDirection: 'row', gap: 12 },
  words: { flex: 1, gap: 2 },
  why: { borderWidth: 1, borderRadius: 8, padding: 16, gap: 8 },
  buttons: { ...Columns.form, paddingHorizontal: 24, paddingTop: 12, gap: 4 },
});
