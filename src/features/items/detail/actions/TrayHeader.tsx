import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CategoryHelper } from '@/core/CategoryHelper';
import type { FullItem } from '@/core/FullItem';
import type { ShownItem } from '@/core/ShownItem';
import type { Item } from '@/core/types';
import { itemSharing } from '@/features/sharing/itemSharing';
import { useStores } from '@/features/stores/StoreContext';
import { navigate } from '@/nav/navigationRef';
import { focus } from '@/session/focus';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { StarRatingDisplay } from '../../components/ratings/StarRatingDisplay';
import { NewTodayRichWhy } from '../../components/views/NewTodayRichWhy';
import { TouchableItemView } from '../../components/views/TouchableItemView';
import { kindOf } from '../sections/kinds';

interface Props {
  item: FullItem;
  /** The record of the card that opened the tray. It contains the reason for the recommendation. */
  card: ShownItem;
  own: Item;
  category: string;
  origin?: string;
  closeTray(): void;
}

export function TrayHeader({ item, card, own, category, origin, closeTray }: Props) {
  const { Colors } = useTheme().Theme;
  const { Header } = kindOf(category);
  const share = () => {
    closeTray();
    itemSharing.showItemSharePreviewTray({ item: own, origin });
  };
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <TouchableItemView item={item} origin={origin} feedStyleCard hideBuyNow />
        <View style={styles.column}>
          <View style={styles.beside}>
            <Header data={item} tintColor={Colors.BLACK} isBeside />
          </View>
          <StarRatingDisplay item={item} dark textColor={Colors.BLACK_70} />
          <GenrePills item={item} category={category} origin={origin} onChosen={closeTray} />
        </View>
      </View>
      <NewTodayRichWhy item={card} />
      <TouchableButton aria-label="Share" hitSlop={12} style={styles.share} onPress={share}>
        <Image source={ZephrinImages.TodayIconShareButton} alt="" tintColor={Colors.BLACK} style={styles.shareIcon} />
      </TouchableButton>
    </View>
  );
}

interface PillsProps extends Pick<Props, 'item' | 'category' | 'origin'> {
  onChosen(): void;
}

/** Each pill opens or closes the tab for its genre on the Today page. */
const GenrePills = observer(function GenrePills({ item, category, origin, onChosen }: PillsProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { todayStore } = useStores();
  const genres = (item.categories?.[0] === 'Books' ? item.tags : item.subcategories) ?? [];
  const group = CategoryHelper.format(category) ?? category;
  if (!genres.length) return null;
  return (
    <View role="group" aria-label="Genres" style={styles.pills}>
      {genres.map((genre) => {
        const isOpen = todayStore.isGenreActive(group, genre);
        const press = () => {
          if (isOpen) todayStore.removeGenreTab(group, genre, { item, origin });
          else void todayStore.addGenreTab(group, genre, { item, origin });
          onChosen();
          // Show the new tab. The tray may have been opened on another page, such as the results of a game.
          if (!isOpen && (focus.tab !== 'Today' || focus.index > 1)) navigate('Today');
        };
        return (
          <TouchableButton
            key={genre}
            aria-pressed={isOpen}
            hitSlop={{ top: 6, bottom: 6 }}
            style={[
              styles.pill,
              isOpen
                ? { backgroundColor: Colors.BLACK_20, borderColor: Colors.BLACK }
                : { borderColor: Colors.BLACK_50 },
            ]}
            onPress={press}
          >
            <Text style={[TextStyles.small, { color: isOpen ? Colors.BLACK_90 : Colors.BLACK_70 }]}>{genre}</Text>
          </TouchableButton>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  header: { padding: 16, paddingTop: 8, gap: 16 },
  row: { flexDirection: 'row', gap: 16 },
  column: { flex: 1, gap: 8 },
  beside: { paddingRight: 44 },
  share: { position: 'absolute', top: 4, right: 16 },
  shareIcon: { width: 34, height: 34 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, rowGap: 12, paddingVertical: 4 },
  pill: { minHeight: 26, paddingHorizontal: 10, borderRadius: 13, borderWidth: 1, justifyContent: 'center' },
});
