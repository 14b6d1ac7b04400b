import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { CategoryHelper } from '@/core/CategoryHelper';
import { ItemStates } from '@/core/ItemStates';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { itemGroups } from '@/records/items/groups';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { addTitle, countTitles, type ItemState } from './categories';
import { ListCover } from './ListCover';
import { countNew } from './newItems';

interface Props {
  itemState: ItemState;
  category: string;
  /** Position of the state in `STATES`. */
  index: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * Shows how many items the user has in one state, such as "Want to Watch". If there are none, a link opens the item
 * picker.
 */
export const MasterListCard = observer(function MasterListCard({ itemState, category, index, style }: Props) {
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const items = itemGroups.getItemsForCategoryAndAction(category, itemState);
  const added = countNew(items, itemState, itemStore);

  const title = ItemStates.ItemStateOptions[category]?.[index] ?? '';
  const filed = CategoryHelper.format(category) ?? category;
  const isEmpty = !items.length;
  const count = countTitles(items.length, category);
  const news = added ? `${added} new` : '';
  const fill = () =>
    push('ItemSelection', { category, itemState, origin: 'My Stuff', title: addTitle(category), isMyStuff: true });
  const things = filed === 'Screenplay' ? 'TV & movies' : filed.toLowerCase();

  return (
    <View style={[styles.row, style]}>
      <TouchableButton
        aria-label={[title.replace(/^✓ /, ''), count, news].filter(Boolean).join(', ')}
        disabled={isEmpty}
        style={styles.card}
        onPress={() => push('SavesItems', { title, category: filed, itemState })}
      >
        <ListCover
          item={items.find(({ image }) => image)}
          category={category}
          empty={isEmpty ? null : undefined}
          isNew={added > 0}
        />
        <View style={[styles.texts, isEmpty && styles.emptyTexts]}>
          <Text style={[TextStyles.h5_5, TextStyles.semiBold, isEmpty && styles.faint]}>{title}</Text>
          <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }, isEmpty && styles.faint]}>
            {count}
            {news ? <Text style={{ color: Colors.PERSIMMON }}>{`  ${news}`}</Text> : null}
          </Text>
        </View>
      </TouchableButton>
      {isEmpty ? (
        <TouchableButton role="link" style={styles.link} onPress={fill}>
          <Text style={[TextStyles.regular, TextStyles.semiBold, styles.underlined]}>
            {index === 0 ? `Discover ${things}` : `+ ${addTitle(category)}`}
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingVertical: 16 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 6 },
  // Leaves room for the link, which is positioned below the text.
  emptyTexts: { paddingBottom: 32 },
  faint: { opacity: 0.6 },
  link: { position: 'absolute', left: 120, bottom: 20, height: 44, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
});
