import { Image, Keyboard, Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import type { FullItem } from '@/core/FullItem';
import { display } from '@/core/items/display';
import type { Item, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ItemPoster } from '@/ui/kit/poster/ItemPoster';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

type Attached = Item & Pick<FullItem, 'artistName'>;

interface Props {
  item: Attached;
  /** Width and height of the poster. */
  imageSize?: number;
  list?: List;
  origin?: string;
  /** Aligns the text with the top of the poster. */
  inlineStyle?: boolean;
  onDismiss?: () => void;
  /** Press handler for the text. The poster always opens the item. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

const yearOf = (date?: string) => date?.split('-', 1)[0] ?? '';

/** Returns "2015 - 2019", "2015 - " for a running show, or a single year. */
function yearsOf({ categories, releaseDate, firstAirDate, lastAirDate }: Item) {
  const first = yearOf(firstAirDate) || yearOf(releaseDate);
  const last = yearOf(lastAirDate);
  if (categories?.[0] !== 'Shows' || !last) return yearOf(releaseDate);
  if (last === String(new Date().getUTCFullYear())) return `${first} - `;
  return last === first ? first : `${first} - ${last}`;
}

/** Returns an item's type, such as "Book", and its years and author. */
export function factsOf(item: Attached) {
  const [category = ''] = item.categories ?? [];
  const kind = Constants.SINGULAR_SHARE[category] ?? category;
  const author = display.getDisplayAuthor(item);
  return {
    kind,
    facts: [yearsOf(item), category === 'Podcasts' ? item.artistName : author && `by ${author}`]
      .filter(Boolean)
      .join(' '),
  };
}

export function ItemViewAttached({
  item,
  imageSize = 44,
  list,
  origin,
  inlineStyle,
  onDismiss,
  onPress,
  style,
}: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { kind, facts } = factsOf(item);
  const open = () => {
    Keyboard.dismiss();
    push('ItemDetail', { item, list, origin });
  };
  const grey = { color: Colors['8E8E93'] };
  const text = (
    <>
      <Text numberOfLines={2} style={[TextStyles.small, TextStyles.weightMedium, styles.line]}>
        {item.title}
      </Text>
      {kind ? (
        <Text numberOfLines={1} style={[TextStyles.small, styles.line, grey]}>
          <Text style={[TextStyles.weightMedium, grey]}>{kind}</Text> {facts}
        </Text>
      ) : null}
    </>
  );
  return (
    <View style={[styles.row, { borderColor: Colors.E5E5EA }, inlineStyle && styles.top, style]}>
      <TouchableButton
        aria-label={`${item.title ?? 'Title'}, open details`}
        activeOpacity={0.6}
        style={[styles.poster, { width: imageSize, height: imageSize, backgroundColor: Colors.BLACK_08 }]}
        onPress={open}
      >
        <ItemPoster item={item} />
      </TouchableButton>
      {onPress ? (
        // Keyboard focus and screen readers skip the text, because the poster next to it opens the same item.
        <Pressable accessible={false} tabIndex={-1} style={styles.words} onPress={onPress}>
          {text}
        </Pressable>
      ) : (
        <View style={styles.words}>{text}</View>
      )}
      {onDismiss ? (
        <TouchableButton aria-label={`Remove ${item.title ?? 'the title'}`} hitSlop={8} onPress={onDismiss}>
          <Image source={ZephrinImages.InAppDismiss} alt="" style={styles.dismiss} />
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', padding: 8, borderRadius: 4, gap: 16 },
  top: { alignItems: 'flex-start' },
  poster: { borderRadius: 4, overflow: 'hidden' },
  words: { flex: 1 },
  line: { lineHeight: 16 },
  dismiss: { width: 28, height: 28 },
});
