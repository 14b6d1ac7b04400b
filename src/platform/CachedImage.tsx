import { Image, type ImageContentFit } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';

export interface CachedImageProps {
  source: { uri: string; headers?: Record<string, string> };
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  tintColor?: string;
  blurRadius?: number;
  style?: StyleProp<ImageStyle>;
  alt?: string;
  accessibilityLabel?: string;
  onLoad?: (event: { nativeEvent: { source: { uri: string; width: number; height: number } } }) => void;
  onLoadEnd?: (event?: unknown) => void;
  onError?: (event: unknown) => void;
}

const FIT: Record<string, ImageContentFit> = { stretch: 'fill', center: 'none' };

export const CachedImage = ({ resizeMode = 'cover', onLoad, source, ...rest }: CachedImageProps) => (
  <Image
    {...rest}
    source={source}
    contentFit={FIT[resizeMode] ?? (resizeMode as ImageContentFit)}
    transition={150}
    onLoad={({ source: { width, height } }) =>
      onLoad?.({ nativeEvent: { source: { uri: source.uri, width, height } } })
    }
  />
);
