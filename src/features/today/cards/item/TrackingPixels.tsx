import { Image } from 'react-native';

export const TrackingPixels = ({ addresses }: { addresses?: string }) =>
  addresses?.split(',').map((uri, index) => {
    const outside = -Number(`1${index}`);
    return (
      <Image
        key={index}
        source={{ uri }}
        alt=""
        style={{ position: 'absolute', width: 1, height: 1, top: outside, left: outside }}
      />
    );
  });
