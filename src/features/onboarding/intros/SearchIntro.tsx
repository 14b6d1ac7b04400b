import { Image, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/nav/params';
import { stageFlags } from '@/session/stages/stageFlags';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Intro, type Slide } from './Intro';
import { TipSlide } from './TipSlide';

/** A copy of the search field that the intro covers. */
function Field() {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.field}>
      <SearchIcon size={24} fill={DefaultColors.BLACK_65} />
      <Text numberOfLines={1} style={[TextStyles.regular, styles.mood]}>
        What are you in the mood for?
      </Text>
    </View>
  );
}

const Search: Slide = ({ onNext }) => (
  <TipSlide
    above={<Field />}
    icon={<Image source={ZephrinImages.SearchIntroSearchIcon} alt="" style={styles.icon} />}
    caption="CONTEXTUAL SEARCH"
    paragraphs={[
      'Search by actor, author or streaming service effortlessly. Powered by Vesk, your personal entertainment companion.',
    ]}
    onNext={onNext}
  />
);

export const SearchIntro = (screen: ScreenProps<'SearchIntro'>) => (
  <Intro {...screen} label="A tip for the search" stages={[Search]} onComplete={stageFlags.setSearchIntroComplete} />
);
SearchIntro.navigationOptions = { headerShown: false, gestureEnabled: false };

export default SearchIntro;

const styles = StyleSheet.create({
  field: {
    height: 48,
    marginHorizontal: 16,
    marginBottom: 12,
    paddingHorizontal: 12,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: DefaultColors.WHITE,
  },
  mood: { flexShrink: 1, color: DefaultColors.BLACK_65 },
  icon: { width: 17, height: 18 },
});
