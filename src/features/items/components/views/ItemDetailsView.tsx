import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { display } from '@/core/items/display';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, List } from '@/core/types';
import { ItemReviewSection } from '@/features/comments/components/ItemReviewSection';
import { itemRecords } from '@/records/items/records';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { useTheme } from '@/ui/theme/useTheme';
import { StarRating } from '../ratings/StarRating';
import { ItemHashTagsView } from './ItemHashTagsView';
import { ItemListIndicatorView } from './ItemListIndicatorView';
import { ItemRecommendedByView } from './ItemRecommendedByView';
import { openItem } from './openItem';

interface Props {
  item: ShownItem;
  list?: List;
  ask?: Ask;
  origin?: string;
  showHashtags?: boolean;
  activeHashtag?: string;
  /** Hides the line that says who likes the item. */
  disableRecBy?: boolean;
  disableReview?: boolean;
  /** Hides the item's state and the user's rating and review. */
  feedStyleCard?: boolean;
  isVesk?: boolean;
}

export const ItemDetailsView = observer(function ItemDetailsView(props: Props) {
  const { item, list, ask, origin, feedStyleCard = false, isVesk } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const own: ShownItem = itemRecords.getItem(item) ?? item;
  const author = display.getDisplayAuthor(own);
  const line = [TextStyles.unlucky, styles.line];
  const faint = { color: Colors.BLACK_40 };
  const title = (
    <Text numberOfLines={feedStyleCard ? 1 : 2} style={[TextStyles.h5, TextStyles.semiBold, styles.title]}>
      {own.title}
    </Text>
  );

  return (
    <View style={styles.column}>
      {feedStyleCard || list ? (
        // These rows open the item when pressed anywhere.
        <View style={feedStyleCard ? styles.oneLine : styles.twoLines}>{title}</View>
      ) : (
        // Keyboard focus and screen readers skip the title, because the poster next to it opens the same item.
        <Pressable accessible={false} tabIndex={-1} style={styles.twoLines} onPress={() => openItem(own, { origin })}>
          {title}
        </Pressable>
      )}
      {item.sponsored ? <SponsoredBadge type="naked" /> : null}
      {author ? <Text style={[line, styles.italic, faint]}>by {author}</Text> : null}
      {own.categories?.[0] === 'Books' ? null : (
        <Line style={[line, feedStyleCard && faint]}>{display.getDisplaySubcategories(own)}</Line>
      )}
      <Line style={line}>{display.getScreenplayDetails(own)}</Line>
      {props.showHashtags && own.hashtags?.length ? (
        <ItemHashTagsView item={item} activeHashtag={props.activeHashtag} />
      ) : null}
      <Line style={line}>{display.getDisplayAddress(own)}</Line>
      {props.disableRecBy ? null : <ItemRecommendedByView item={item} />}
      {feedStyleCard ? null : (
        <>
          <ItemListIndicatorView item={own} ask={ask} isVesk={isVesk} origin={origin} style={styles.pill} />
          {list?.live ? (
            <View style={styles.live}>
              <Text style={[TextStyles.small, styles.caption]}>Rate this title</Text>
              <StarRating item={item} list={list} origin={origin} starSize={30} dark />
            </View>
          ) : (
            <View style={styles.stars}>
              <StarRating item={item} list={list} origin={origin} starSize={26} dark />
            </View>
          )}
          {props.disableReview ? null : <ItemReviewSection item={own} origin={origin} />}
        </>
      )}
    </View>
  );
});

const Line = ({ children, style }: { children: string; style: object }) =>
  children ? <Text style={style}>{children}</Text> : null;

const styles = StyleSheet.create({
  column: { flex: 1, minHeight: 70, gap: 2 },
  oneLine: { height: 20 },
  twoLines: { height: 40, justifyContent: 'flex-end' },
  title: { lineHeight: 20 },
  line: { lineHeight: 18 },
  italic: { fontStyle: 'italic' },
  pill: { marginTop: 8 },
  stars: { height: 30, marginTop: 8, justifyContent: 'center' },
  live: { alignItems: 'center', marginTop: 8, gap: 4 },
  caption: { opacity: 0.6 },
});
