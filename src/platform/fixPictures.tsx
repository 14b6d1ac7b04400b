import type { ImageProps } from 'react-native';

/** From here on screen readers pass by a picture whose `alt` is empty; React Native would have them stop at it. */
export function fixPictures() {
  const components = require('react-native') as { Image: React.ComponentType<ImageProps> };
  const { Image } = components;
  const FixedImage = ({ alt, ...props }: ImageProps) => <Image {...props} {...(alt && { alt })} />;
  Object.defineProperty(components, 'Image', {
    configurable: true,
    enumerable: true,
    value: Object.assign(FixedImage, Image), // with `getSize` and its like
  });
}
