import { useState } from 'react';
import {
  Image,
  StyleSheet,
  View,
  type ImageProps,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { hasValidRemoteUri, isValidSource } from '@/core/imageSource';
import { CachedImage, type CachedImageProps } from '@/platform/CachedImage';
import { useTheme } from '@/ui/theme/useTheme';
import { useFailedPicture } from './useFailedPicture';

type Props = Omit<ImageProps, 'source' | 'style' | 'onLoadEnd' | 'onError'> &
  Pick<CachedImageProps, 'onLoadEnd' | 'onError'> & {
    /** A picture bundled with the app, or an object with a `uri`. Renders nothing if there is neither. */
    source: unknown;
    /** Displayed until the picture has loaded, and if it fails to load. */
    defaultSource?: ImageSourcePropType;
    style?: StyleProp<ImageStyle>;
  };

const MODES = ['contain', 'cover', 'stretch', 'center'];

/** Displays a picture. Remote pictures are cached. */
export function ZephrinImage(props: Props) {
  const { source } = props;
  if (!isValidSource(source)) return null;
  if (hasValidRemoteUri(source)) return <RemoteImage {...props} source={source} />;
  const named = props.alt ? { role: 'img' as const, 'aria-label': props.alt } : null; // react-native-web ignores `alt`
  return <Image {...(props as ImageProps)} {...named} source={source as ImageSourcePropType} />;
}

function RemoteImage({ defaultSource, style, onLoadEnd, onError, ...rest }: Props & { source: { uri: string } }) {
  const { Colors } = useTheme().Theme;
  const [loaded, setLoaded] = useState(false);
  const { failed, reloads, setFailed } = useFailedPicture();
  const { uri } = rest.source;

  const { resizeMode, tintColor, ...box } = StyleSheet.flatten(style) ?? {};
  const fromStyle = {
    ...(resizeMode && { resizeMode: MODES.includes(resizeMode) ? resizeMode : 'contain' }),
    ...(tintColor && { tintColor }),
  };
  const isWaiting = !loaded || failed === uri;
  const draw = (own: StyleProp<ImageStyle>) => (
    <CachedImage
      key={reloads}
      {...(rest as CachedImageProps)}
      {...(fromStyle as object)}
      style={own}
      onLoadEnd={(event) => {
        setLoaded(true);
        onLoadEnd?.(event);
      }}
      onError={(event) => {
        setFailed(uri);
        onError?.(event);
      }}
    />
  );
  if (!defaultSource) {
    const isGray = isWaiting && !tintColor && !box.backgroundColor;
    return draw([box, isGray && { backgroundColor: Colors.GLASS_BLACK_08 }]);
  }

  const corners = Object.fromEntries(Object.entries(box).filter(([key]) => key.endsWith('Radius')));
  const fill = [styles.fill, corners];
  return (
    <View style={box as ViewStyle}>
      {isWaiting ? <Image source={defaultSource} alt="" style={[fill, { resizeMode, tintColor }]} /> : null}
      {draw(fill)}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
