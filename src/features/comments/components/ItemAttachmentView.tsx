import { Image, StyleSheet, Text, View, type ColorValue, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ItemPoster } from '@/ui/kit/poster/ItemPoster';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { RemoveCross } from './AttachmentView';

interface Props {
  item?: Item | null;
  itemDimensions?: Pick<ViewStyle, 'width' | 'height'>;
  backgroundColor?: ColorValue;
  category?: string;
  hideClose?: boolean;
  /** Called when the user removes the attachment. */
  callback?: () => void;
}

const icons = (): Record<string, number | object> => ({
  Screenplay: ZephrinImages.ClubsScreenplayIcon,
  Podcasts: ZephrinImages.ClubsPodcastsIcon,
  Books: ZephrinImages.ClubsBooksIcon,
});

/** The topic of a discussion: an item or a category. */
export function ItemAttachmentView({ item, category = '', backgroundColor, ...props }: Props) {
  const { TextStyles } = useTheme().Theme;
  const word = Constants.SHARE[category];
  const icon = icons()[category];
  return (
    <View style={styles.block}>
      <View style={[styles.panel, { backgroundColor }]}>
        {item ? (
          <View style={styles.gap} />
        ) : icon ? (
          <Image source={icon} alt="" tintColor={DefaultColors.WHITE} style={styles.icon} />
        ) : null}
        <View style={styles.words}>
          <Text style={[TextStyles.unlucky, styles.white]}>Discussing{item && word ? ` ${word}` : ''}</Text>
          <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.bold, styles.white]}>
            {item ? item.title : word}
          </Text>
        </View>
      </View>
      {props.hideClose ? null : <RemoveCross label="Remove the title" onPress={props.callback} />}
      {item ? (
        <View style={[styles.poster, props.itemDimensions]}>
          <ItemPoster item={item} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { padding: 20 },
  panel: { minHeight: 80, padding: 20, borderRadius: 4, flexDirection: 'row', alignItems: 'center' },
  gap: { width: 65 },
  icon: { width: 50, height: 38, marginRight: 15, resizeMode: 'contain' },
  words: { flex: 1, gap: 5, paddingRight: 24 },
  white: { color: DefaultColors.WHITE },
  poster: { position: 'absolute', top: 30, left: 30, borderRadius: 4, overflow: 'hidden' },
});
