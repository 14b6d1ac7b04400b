import { useEffect, useState } from 'react';
import { LayoutAnimation, StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { pictures } from '@/platform/pictures';
import { useFailedPicture } from '@/ui/kit/useFailedPicture';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { scaledSize, type Limits, type Size } from './scaledSize';

interface Props extends Limits {
  source: { uri: string };
  style?: StyleProp<ImageStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  animateTransition?: boolean;
  alt?: string;
}

/** The sizes of pictures by URL, so that a row keeps its height when the user scrolls back to it. */
const sizes = new Map<string, Size>();

export function AutoScaleImage(props: Props) {
  const { source, width, height, maxWidth, maxHeight, style, placeholderStyle, animateTransition, ...rest } = props;
  const { uri } = source;
  const [measured, setMeasured] = useState<Size & { of: string }>();
  const natural = measured?.of === uri ? measured : sizes.get(uri);
  const { reloads, setFailed } = useFailedPicture();
  const isGiven = !!width && !!height;

  useEffect(() => {
    if (isGiven || sizes.has(uri)) return;
    let isOpen = true;
    pictures.size(uri).then(
      (size) => {
        sizes.set(uri, size);
        if (!isOpen) return;
        if (animateTransition) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
        setMeasured({ ...size, of: uri });
      },
      () => isOpen && setFailed(uri),
    );
    return () => void (isOpen = false);
  }, [uri, isGiven, animateTransition, reloads, setFailed]);

  const size = scaledSize({ width, height, maxWidth, maxHeight }, natural);
  if (!size) return <View style={[{ width, height }, style as StyleProp<ViewStyle>, placeholderStyle]} />;

  const { isCut, ...box } = size;
  const resizeMode = StyleSheet.flatten(style)?.resizeMode ?? (isCut ? 'cover' : undefined);
  return <ZephrinImage {...rest} source={source} style={[box, style, resizeMode && { resizeMode }]} />;
}
