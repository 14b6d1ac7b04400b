import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { useStores } from '@/features/stores/StoreContext';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

/**
 * At first, the room shows only some of its listeners. This button shows all that have loaded, and loads the next page.
 */
export const LoadMore = observer(function LoadMore() {
  const { people } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  if (!people.hasMore) return null;
  return (
    <TouchableButton style={styles.more} onPress={people.loadMoreParticipants}>
      <Text style={[TextStyles.regular, styles.text]}>Load More</Text>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  more: { padding: 40, alignItems: 'center' },
  text: { color: DefaultColors.WHITE_65 },
});
