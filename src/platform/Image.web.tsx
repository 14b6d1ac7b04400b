import { useContext, type Context, type ReactElement, type SyntheticEvent } from 'react';
import { StyleSheet, type Image as PhoneImage, type ImageProps, type ImageStyle } from 'react-native';

/**
 * React Native Web's own component. It needs three elements and a resize observer for each image, and a filter if the
 * image is tinted.
 */
const LibraryImage = require('react-native-web/dist/exports/Image/index').default as typeof PhoneImage;
const createElement = require('react-native-web/dist/exports/createElement').default as (
  type: 'img',
  props: object,
) => ReactElement;
const InText = require('react-native-web/dist/exports/Text/TextAncestorContext').default as Context<boolean>;

const FIT: Record<string, string> = { cover: 'cover', contain: 'contain', stretch: 'fill' };
/**
 * Styles that React Native Web's component renders differently than a plain `img` element. Images with one of these
 * styles use that component.
 */
const UNSUPPORTED = /^(padding|shadow|boxShadow|filter|overlayColor)/;

const RELOAD_DELAY_MS = 5000;

/** URLs of tinted icons by color and original URL. Undefined while an icon is being created. */
const tinted = new Map<string, string | undefined>();

async function tint(uri: string, color: string) {
  const picture = Object.assign(document.createElement('img'), { src: uri });
  await picture.decode();
  const { naturalWidth: width, naturalHeight: height } = picture;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  context.drawImage(picture, 0, 0);
  context.globalCompositeOperation = 'source-in';
  context.fillStyle = color;
  context.fillRect(0, 0, width, height);
  return new Promise<string>((resolve) => canvas.toBlob((blob) => blob && resolve(URL.createObjectURL(blob))));
}

/** Returns the URL of a tinted icon. If there is none yet, returns undefined and creates it when the page is idle. */
function tintedUrl(uri: string, color: string) {
  const key = `${color} ${uri}`;
  if (!tinted.has(key)) {
    tinted.set(key, undefined);
    const make = () =>
      tint(uri, color).then(
        (url) => tinted.set(key, url),
        () => tinted.delete(key),
      );
    // Set a timeout, because the page is never idle while the user scrolls.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(make, { timeout: 1000 });
    else setTimeout(make, 500);
  }
  return tinted.get(key);
}

/** Returns the URL of a packaged image if a single `img` element can render it. */
function packagedUrl({ source, tintColor, resizeMode = 'cover', ...others }: ImageProps, style: ImageStyle) {
  const { uri } = (source ?? {}) as { uri?: unknown };
  if (typeof uri !== 'string' || !uri.startsWith('/assets/') || !FIT[resizeMode]) return undefined;
  if (Object.keys(others).some((name) => name !== 'alt' && name !== 'style')) return undefined;
  if (Object.keys(style).some((name) => UNSUPPORTED.test(name))) return undefined;
  return tintColor ? tintedUrl(uri, tintColor as string) : uri;
}

/** Reloads a packaged image that failed to load, for example because the device was offline. */
function reloadLater({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) {
  setTimeout(() => {
    if (picture.isConnected) picture.src += '';
  }, RELOAD_DELAY_MS);
}

/**
 * Replaces React Native's `Image` in browsers (`metro.config.js`). Cards have many icons, so packaged images render as
 * a single element. All other images use React Native Web's component.
 */
export default function Image(props: ImageProps) {
  const isInText = useContext(InText);
  const { resizeMode, tintColor, ...style } = (StyleSheet.flatten(props.style) ?? {}) as ImageStyle;
  const look = { resizeMode: props.resizeMode ?? resizeMode, tintColor: props.tintColor ?? tintColor };
  const src = packagedUrl({ ...props, ...look }, style);
  if (!src) return <LibraryImage {...props} />;
  const { width, height } = props.source as { width?: number; height?: number };
  const fit = { objectFit: FIT[look.resizeMode ?? 'cover'] };
  return createElement('img', {
    src,
    alt: '',
    draggable: false,
    onError: reloadLater,
    style: [styles.picture, isInText && styles.inText, { width, height }, style, fit],
  });
}

const { getSize, prefetch, queryCache, resolveAssetSource } = LibraryImage;
Object.assign(Image, { getSize, prefetch, queryCache, resolveAssetSource });

const styles = StyleSheet.create({
  picture: {
    boxSizing: 'border-box',
    borderWidth: 0,
    borderStyle: 'solid',
    display: 'flex',
    flexBasis: 'auto',
    flexShrink: 0,
    margin: 0,
    minWidth: 0,
    minHeight: 0,
    overflow: 'hidden',
    position: 'relative',
    zIndex: 0,
  },
  inText: { display: 'inline-flex' as 'flex' },
});
