import { Image, type ImageContentFit } from 'expo-image';
import { StyleSheet } from 'react-native';

export interface CachedImageProps {
  source: { uri: string; headers?: Record<string, string> };
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  tintColor?: string;
  blurRadius?: number;
  /** Rounded corners; everything else is the parent's. */
  corners?: Record<string, number>;
  alt?: string;
  accessibilityLabel?: string;
  onLoad?: (event: { nativeEvent: { source: { uri: string; width: number; height: number } } }) => void;
  onLoadEnd?: (event?: unknown) => void;
  onError?: (event: unknown) => void;
}

const FIT: Record<string, ImageContentFit> = { stretch: 'fill', center: 'none' };

/** A picture from the web, kept on the device once it has been fetched. It fills its parent and fades in. */
export const CachedImage = ({ resizeMode = 'cover', onLoad, source, corners, ...rest }: CachedImageProps) => (
  <Image
    {...rest}
    source={source}
    style={[StyleSheet.absoluteFill, corners]}
    contentFit={FIT[resizeMode] ?? (resizeMode as ImageContentFit)}
    transition={150}
    onLoad={({ source: { width, height } }) =>
      onLoad?.({ nativeEvent: { source: { uri: source.uri, width, height } } })
    }
  />
);
