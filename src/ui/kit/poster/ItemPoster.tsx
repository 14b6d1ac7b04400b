import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import type { Item } from '@/core/types';
import { useTheme } from '@/ui/theme/useTheme';
import { Loader } from '../Loader';
import { useFailedPicture } from '../useFailedPicture';
import { ZephrinImage } from '../ZephrinImage';
import { CategoryPlaceholderImage } from './CategoryPlaceholderImage';
import { ImpressionPixel } from './ImpressionPixel';

export interface PosterProps {
  item: Item;
  style?: StyleProp<ImageStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  showTitleOnPlaceholder?: boolean;
  blurRadius?: number;
  onLoad?: () => void;
  /** Displayed on top of the picture, but not on a placeholder. */
  children?: ReactNode;
}

const SPINNER_DELAY_MS = 400;

/** URLs of the posters that have loaded before. They appear immediately, so they need no spinner. */
const loadedPosters = new Set<string>();

/** An item's picture, or a placeholder for its category. Fills its parent. */
export function ItemPoster(props: PosterProps) {
  const { item, style, blurRadius, onLoad, children } = props;
  const { image } = item;
  const { failed, setFailed } = useFailedPicture();
  const [loaded, setLoaded] = useState(() => (image && loadedPosters.has(image) ? image : undefined));
  if (!image || failed === image) return <Placeholder {...props} />;
  return (
    <>
      <ZephrinImage
        source={{ uri: image }}
        blurRadius={blurRadius}
        style={[styles.poster, style]}
        onLoad={() => {
          loadedPosters.add(image);
          setLoaded(image);
          onLoad?.();
        }}
        onError={() => setFailed(image)}
      />
      {children}
      <ImpressionPixel item={item} />
      {loaded === image ? null : <Spinner key={image} />}
    </>
  );
}

/** A delayed spinner: most pictures appear immediately, and a page full of spinners would slow them down. */
function Spinner() {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isDue) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.spinner]}>
      <Loader size="small" />
    </View>
  );
}

function Placeholder({ item, placeholderStyle, showTitleOnPlaceholder }: PosterProps) {
  const { TextStyles } = useTheme().Theme;
  const category = Array.isArray(item.categories) ? item.categories[0] : item.categories;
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
