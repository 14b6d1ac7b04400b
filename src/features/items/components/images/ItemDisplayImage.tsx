import { useState } from 'react';
import { StyleSheet, Text, View, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import type { Item } from '@/core/types';
import { Loader } from '@/ui/kit/Loader';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { CategoryPlaceholderImage } from './CategoryPlaceholderImage';
import { ImpressionPixel } from './ImpressionPixel';
import { ItemDogear, type ActiveStreaming } from './ItemDogear';
import { OwnRating } from './OwnRating';

interface Props {
  item: Item;
  style?: StyleProp<ImageStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  /** Leaves out the label of the streaming service. */
  hideEars?: boolean;
  /** Puts that label along the lower edge. */
  showBottomEars?: boolean;
  earSize?: number;
  activeStreaming?: ActiveStreaming;
  showTitleOnPlaceholder?: boolean;
  showUserRating?: boolean;
  blurRadius?: number;
  onLoad?: () => void;
}

/** Posters that have been drawn come without a wait, so they need no spinner. */
const drawn = new Set<string>();

/** An item's poster, filling its box. */
export function ItemDisplayImage(props: Props) {
  const { item, style, hideEars, showBottomEars, earSize, activeStreaming, showUserRating, blurRadius, onLoad } = props;
  const { image, categories } = item;
  const [failed, setFailed] = useState<string>();
  const [loaded, setLoaded] = useState(() => (image && drawn.has(image) ? image : undefined));

  const label = hideEars ? null : (
    <ItemDogear
      item={item}
      activeStreaming={activeStreaming}
      height={earSize}
      position={showBottomEars ? 'bottom' : 'top'}
    />
  );
  if (!image || failed === image) {
    const category = Array.isArray(categories) ? categories[0] : categories;
    return (
      <>
        <Placeholder {...props} category={category} />
        {label}
      </>
    );
  }
  return (
    <>
      <ZephrinImage
        source={{ uri: image }}
        blurRadius={blurRadius}
        style={[styles.poster, style]}
        onLoad={() => {
          drawn.add(image);
          setLoaded(image);
          onLoad?.();
        }}
        onError={() => setFailed(image)}
      />
      {label}
      {showUserRating ? <OwnRating item={item} /> : null}
      <ImpressionPixel item={item} />
      {loaded === image ? null : (
        <View style={[StyleSheet.absoluteFill, styles.spinner]}>
          <Loader size="small" />
        </View>
      )}
    </>
  );
}

function Placeholder({ item, category, placeholderStyle, showTitleOnPlaceholder }: Props & { category?: string }) {
  const { TextStyles } = useTheme().Theme;
  if (!showTitleOnPlaceholder) return <CategoryPlaceholderImage category={category} style={placeholderStyle} />;
  return (
    <>
      <CategoryPlaceholderImage category={category} style={[styles.faint, placeholderStyle]} />
      <View style={[StyleSheet.absoluteFill, styles.title]}>
        <Text numberOfLines={4} style={[TextStyles.small, TextStyles.semiBold, TextStyles.center]}>
          {item.title}
        </Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  poster: { width: '100%', height: '100%', resizeMode: 'contain' },
  spinner: { pointerEvents: 'none' },
  faint: { opacity: 0.3 },
  title: { alignItems: 'center', justifyContent: 'center', padding: 8 },
});
