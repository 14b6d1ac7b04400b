import type { CSSProperties } from 'react';
import { Image, StyleSheet, View, type ImageProps, type ViewStyle } from 'react-native';
import type { CachedImageProps } from './CachedImage';

const FIT = { stretch: 'fill', center: 'none', cover: 'cover', contain: 'contain' } as const;

/** URLs that have been rendered. The browser has cached them, so they don't need to fade in again. */
const renderedUrls = new Set<string>();

/**
 * Fades in an image. Skips images outside the window, because each animation makes the browser composite the whole page
 * again, which delays scrolling.
 */
function fadeIn(picture: HTMLImageElement) {
  const { top, bottom, left, right } = picture.getBoundingClientRect();
  const isInView = bottom > 0 && top < innerHeight && right > 0 && left < innerWidth;
  if (isInView) picture.animate({ opacity: [0, 1] }, 150);
}

export function CachedImage(props: CachedImageProps) {
  const {
    source,
    resizeMode = 'cover',
    tintColor,
    blurRadius,
    alt,
    accessibilityLabel,
    onLoad,
    onLoadEnd,
    onError,
  } = props;
  const { uri } = source;

  // An `img` element can't be tinted.
  if (tintColor) return <Image {...(props as ImageProps)} />;

  const box = StyleSheet.flatten(props.style) ?? {};
  const corners = Object.fromEntries(Object.entries(box).filter(([key]) => key.endsWith('Radius')));
  const style: CSSProperties = {
    ...FILL,
    ...corners,
    objectFit: FIT[resizeMode],
    // Enlarge the image, because the blur makes its edges transparent.
    ...(blurRadius && { filter: `blur(${blurRadius}px)`, transform: 'scale(1.1)' }),
  };
  const picture = (
    <img
      src={uri}
      alt={alt ?? accessibilityLabel ?? ''}
      loading="lazy"
      decoding="async"
      draggable={false}
      style={style}
      onLoad={(event) => {
        const picture = event.currentTarget;
        const { naturalWidth: width, naturalHeight: height } = picture;
        picture.style.opacity = '';
        if (!renderedUrls.has(uri)) fadeIn(picture);
        renderedUrls.add(uri);
        onLoad?.({ nativeEvent: { source: { uri, width, height } } });
        onLoadEnd?.(event);
      }}
      onError={(event) => {
        // Hide the browser's icon for broken images.
        event.currentTarget.style.opacity = '0';
        onError?.(event);
        onLoadEnd?.(event);
      }}
    />
  );
  return <View style={box as ViewStyle}>{picture}</View>;
}

const FILL: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
};
