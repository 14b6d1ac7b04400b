import { memo } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { nameOf } from '@/core/nameOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface SelectionItemProps {
  item: Item;
  isSelected?: boolean;
  onPress: (item: Item) => void;
  onLoad?: () => void;
  overlayType?: 'default' | 'save' | 'recommend';
  overlayColor?: string;
  borderRadius?: number;
  showTitle?: boolean;
  /** Must set the tile's size. */
  style?: StyleProp<ViewStyle>;
}

/** A selectable poster. `overlayType` determines how it looks when selected. */
export const SelectionItem = memo(function SelectionItem(props: SelectionItemProps) {
  const { item, isSelected, onPress, onLoad, borderRadius = 4, showTitle = false, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { width } = StyleSheet.flatten(style) ?? {};
  const toggle = usePressGuard(() => onPress(item));

  return (
    <TouchableButton aria-label={nameOf(item)} aria-pressed={!!isSelected} activeOpacity={0.7} onPress={() => toggle()}>
      <View style={[styles.tile, { borderRadius, backgroundColor: Colors.BLACK_05 }, style]}>
        <ItemDisplayImage
          item={item}
          hideEars
          showTitleOnPlaceholder={!showTitle}
          style={[styles.poster, { borderRadius }]}
          onLoad={onLoad}
        />
        <View style={[StyleSheet.absoluteFill, styles.outline, { borderRadius }]} />
        {isSelected ? <Overlay {...props} borderRadius={borderRadius} /> : null}
      </View>
      {showTitle ? (
        <Text numberOfLines={2} style={[TextStyles.small, TextStyles.semiBold, styles.title, { width }]}>
          {item.title}
        </Text>
      ) : null}
    </TouchableButton>
  );
});

function Overlay({ item, overlayType, overlayColor, borderRadius }: SelectionItemProps) {
  const { Colors } = useTheme().Theme;
  if (overlayType === 'recommend') {
    const frame =
      item.categories?.[0] === 'Podcasts'
        ? ZephrinImages.SelectionItemSquareOverlay
        : ZephrinImages.SelectionItemRectOverlay;
    return (
      <View style={[StyleSheet.absoluteFill, styles.frame, { borderRadius, borderColor: Colors.PAPAYA }]}>
        <Image source={frame} alt="" resizeMode="cover" style={styles.fill} />
      </View>
    );
  }
  const isSave = overlayType === 'save';
  const size = isSave ? '38%' : '32%';
  return (
    <View style={[StyleSheet.absoluteFill, styles.center]}>
      <View
        style={[
          StyleSheet.absoluteFill,
          styles.veil,
          { borderRadius, backgroundColor: overlayColor ?? Colors.GLASS_BLACK },
        ]}
      />
      <Image
        source={isSave ? ZephrinImages.BookmarkActiveIcon : ZephrinImages.OnboardingCheck}
        alt=""
        resizeMode="contain"
        tintColor={isSave ? DefaultColors.WHITE : undefined}
        style={{ width: size, height: size }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { overflow: 'hidden' },
  poster: { resizeMode: 'cover' },
  outline: { borderWidth: 1, borderColor: 'rgba(0, 0, 0, 0.08)', pointerEvents: 'none' },
  frame: { borderWidth: 1, overflow: 'hidden', pointerEvents: 'none' },
  fill: { width: '100%', height: '100%' },
  veil: { opacity: 0.7 },
  center: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  title: { marginTop: 6 },
});
