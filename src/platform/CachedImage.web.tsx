import { useState, type CSSProperties } from 'react';
import { Image, StyleSheet, type ImageProps } from 'react-native';
import type { CachedImageProps } from './CachedImage';

const FIT = { stretch: 'fill', center: 'none', cover: 'cover', contain: 'contain' } as const;

/** Addresses that have been drawn. The browser has them at hand, so they need no fading in. */
const seen = new Set<string>();

/** A picture from the web. The browser keeps it, fetches it when it comes near and decodes it beside the drawing. */
export function CachedImage(props: CachedImageProps) {
  const {
    source,
    corners,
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
  const [shown, setShown] = useState(() => seen.has(uri));

  // A plain picture element can't be tinted.
  if (tintColor) return <Image {...(props as ImageProps)} style={StyleSheet.absoluteFill} />;

  const style: CSSProperties = {
    ...FILL,
    ...corners,
    objectFit: FIT[resizeMode],
    opacity: shown ? 1 : 0,
    // A little larger, since its edges run out; whoever blurs it cuts it.
    ...(blurRadius && { filter: `blur(${blurRadius}px)`, transform: 'scale(1.1)' }),
  };
  return (
    <img
      src={uri}
      alt={alt ?? accessibilityLabel ?? ''}
      loading="lazy"
      decoding="async"
      draggable={false}
      style={style}
      onLoad={(event) => {
        const { naturalWidth: width, naturalHeight: height } = event.currentTarget;
        seen.add(uri);
        setShown(true);
        onLoad?.({ nativeEvent: { source: { uri, width, height } } });
        onLoadEnd?.(event);
      }}
      onError={(event) => {
        onError?.(event);
        onLoadEnd?.(event);
      }}
    />
  );
}

const FILL: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  transition: 'opacity 150ms',
};
