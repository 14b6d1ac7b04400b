import { useEffect, useState } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

interface Props {
  images: readonly ImageSourcePropType[];
  fps?: number;
  loop?: boolean;
  style?: StyleProp<ImageStyle>;
}

/** Shows pictures one after another, like a film. */
export function FrameSequence({ images, fps = 24, loop = true, style }: Props) {
  const [frame, setFrame] = useState(0);
  const { length } = images;

  useEffect(() => {
    const timer = setInterval(
      () => setFrame((now) => (loop ? (now + 1) % length : Math.min(now + 1, length - 1))),
      1000 / fps,
    );
    return () => clearInterval(timer);
  }, [fps, length, loop]);

  const image = images[frame];
  return image ? <Image source={image} resizeMode="contain" fadeDuration={0} style={style} /> : null;
}
