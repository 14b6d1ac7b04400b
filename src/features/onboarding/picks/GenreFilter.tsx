import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';
import { genresOf } from './genresOf';

interface Props {
  category: string;
  active: string | null;
  onPress: (genre: string) => void;
}

/** The genres of the picked titles. Selecting one filters the grid of titles. */
export const GenreFilter = observer(function GenreFilter({ category, active, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const color = Colors.CATEGORY_COLORS[category as 'Books'];
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.row}
    >
      {genresOf(category, choices.getSelectedItemsForCategory(category)).map(({ genreName, percentage }) => {
        const isActive = genreName === active;
        return (
          <TouchableButton
            key={genreName}
            aria-pressed={isActive}
            style={[styles.pill, { borderColor: isActive ? color : Colors.ITEM_OUTLINE }]}
            onPress={() => onPress(genreName)}
          >
            <Text style={[TextStyles.h6, { color: isActive ? color : Colors.BLACK_65 }]}>
              {`${genreName} ${percentage}%`}
            </Text>
          </TouchableButton>
        );
      })}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  row: { gap: 8 },
  pill: { minHeight: 44, paddingHorizontal: 16, borderRadius: 22, borderWidth: 1, justifyContent: 'center' },
});
