import type { CSSProperties } from 'react';
import { Image, StyleSheet, View, type ImageProps, type ViewStyle } from 'react-native';
import type { CachedImageProps } from './CachedImage';

const FIT = { stretch: 'fill', center: 'none', cover: 'cover', contain: 'contain' } as const;

/** Addresses that have been drawn. The browser has them at hand, so they need no fading in. */
const seen = new Set<string>();

/**
 * Lets a picture that came late appear softly. One that nobody sees yet is simply there: each fading makes the browser put
 * the whole page together anew, twice, which holds up the scrolling of a feed.
 */
function fadeIn(picture: HTMLImageElement) {
  const { top, bottom, left, right } = picture.getBoundingClientRect();
  const isInView = bottom > 0 && top < innerHeight && right > 0 && left < innerWidth;
  if (isInView) picture.animate({ opacity: [0, 1] }, 150);
}

/** A picture from the web. The browser keeps it, fetches it when it comes near and decodes it beside the drawing. */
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

  // A plain picture element can't be tinted.
  if (tintColor) return <Image {...(props as ImageProps)} />;

  const box = StyleSheet.flatten(props.style) ?? {};
  const corners = Object.fromEntries(Object.entries(box).filter(([key]) => key.endsWith('Radius')));
  const style: CSSProperties = {
    ...FILL,
    ...corners,
    objectFit: FIT[resizeMode],
    // A little larger, since its edges run out; whoever blurs it cuts it.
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
        if (!seen.has(uri)) fadeIn(picture);
        seen.add(uri);
        onLoad?.({ nativeEvent: { source: { uri, width, height } } });
        onLoadEnd?.(event);
      }}
      onError={(event) => {
        // Without the browser's own sign for a broken picture.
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
