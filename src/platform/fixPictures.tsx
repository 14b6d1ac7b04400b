import type { ImageProps } from 'react-native';

/** Makes screen readers skip images with an empty `alt`. React Native doesn't. */
export function fixPictures() {
  const components = require('react-native') as { Image: React.ComponentType<ImageProps> };
  const { Image } = components;
  const FixedImage = ({ alt, ...props }: ImageProps) => <Image {...props} {...(alt && { alt })} />;
  Object.defineProperty(components, 'Image', {
    configurable: true,
    enumerable: true,
    value: Object.assign(FixedImage, Image), // Keeps static functions such as `getSize`.
  });
}
