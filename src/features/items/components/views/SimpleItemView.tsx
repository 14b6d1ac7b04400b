import { Keyboard, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { display } from '@/core/items/display';
import { nameOf } from '@/core/nameOf';
import type { Item, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../images/ItemDisplayImage';
import type { ActiveStreaming } from '../images/ItemDogear';

interface Props {
  item: Item;
  list?: List;
  origin?: string;
  activeStreaming?: ActiveStreaming;
  noImage?: boolean;
  style?: StyleProp<ViewStyle>;
}

const WIDTH = 46;

export function SimpleItemView({ item, list, origin, activeStreaming, noImage = false, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const genres = display.getDisplaySubcategories(item);
  const height = WIDTH * (Constants.ITEM_IMAGE_SCALING[item.categories?.[0] ?? ''] ?? 1);
  const open = () => {
    Keyboard.dismiss();
    push('ItemDetail', { item, list, origin });
  };

  return (
    <View style={[styles.row, style]}>
      <TouchableButton activeOpacity={0.7} style={styles.words} onPress={open}>
        <Text numberOfLines={2} style={[TextStyles.h3, TextStyles.weightMedium, styles.title]}>
          {item.title}
        </Text>
        {genres ? <Text style={TextStyles.unlucky}>{genres}</Text> : null}
      </TouchableButton>
      {noImage ? null : (
        <View style={styles.side}>
          <TouchableButton
            aria-label={`${nameOf(item)}, open details`}
            activeOpacity={0.7}
            style={[styles.shadow, { boxShadow: `4px 12px 15px ${Colors.ITEM_SHADOW}` }]}
            onPress={open}
          >
            <View style={[styles.poster, { height, backgroundColor: Colors.BLACK_08 }]}>
              <ItemDisplayImage item={item} activeStreaming={activeStreaming} earSize={28 * (WIDTH / 120)} />
            </View>
          </TouchableButton>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%', padding: 16 },
  words: { flex: 2 },
  title: { lineHeight: 24 },
  side: { flex: 1, alignItems: 'flex-end' },
  shadow: { borderRadius: 8 },
  poster: { width: WIDTH, borderRadius: 8, overflow: 'hidden' },
});
