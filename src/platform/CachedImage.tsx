import { Image, type ImageContentFit } from 'expo-image';
import { useContext } from 'react';
import { Platform, Image as PlainImage, type ImageStyle, type StyleProp } from 'react-native';
import { CapturedContext } from './CapturedView';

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

export function CachedImage(props: CachedImageProps) {
  // On Android, expo-image keeps pictures in graphics memory. Capturing a view that contains such a picture fails.
  const isPlain = useContext(CapturedContext) && Platform.OS === 'android';
  if (isPlain) return <PlainImage {...props} fadeDuration={0} />;
  const { resizeMode = 'cover', onLoad, source, ...rest } = props;
  return (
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
}
