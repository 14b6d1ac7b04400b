import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { ownership } from '@/session/ownership';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { MessagePanel } from './MessagePanel';

const pictureOf = (category: string) =>
  category === 'Books'
    ? ZephrinImages.MyStuffBooks
    : category === 'Podcasts'
      ? ZephrinImages.MyStuffPodcasts
      : ZephrinImages.MyStuffScreenplay;

export const SavesUnlockMessage = observer(function SavesUnlockMessage({ category }: { category: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (ownership.getUnlockedCategories().includes(category)) return null;
  return (
    <MessagePanel
      picture={pictureOf(category)}
      title={`Find your next favorite ${Constants.SINGULAR_CATEGORY[category]}`}
      text={`Tell us some ${category} you like and get personalized recommendations every day.`}
    >
      <TouchableButton
        style={[styles.button, { backgroundColor: Colors.CATEGORY_COLORS.Screenplay }]}
        onPress={() => push('GenreSelection', { showSimilarUsers: true, category, origin: 'My Stuff' })}
      >
        <Text style={[TextStyles.h5, TextStyles.semiBold, { color: DefaultColors.WHITE }]}>Personalize now</Text>
      </TouchableButton>
    </MessagePanel>
  );
});

const styles = StyleSheet.create({
  button: { height: 48, borderRadius: 24, paddingHorizontal: 28, justifyContent: 'center' },
});
