import { Image, StyleSheet, useWindowDimensions, type ImageSourcePropType } from 'react-native';
import { Device } from '@/core/Device';
import type { User } from '@/core/types';
import { AutoScaleImage } from '@/features/items/components/images/AutoScaleImage';
import { Avatar } from '@/ui/kit/Avatar';

interface Props {
  user?: User;
  /** A bundled picture or a URL. */
  picture?: ImageSourcePropType | string;
  /** Called when the avatar is pressed. Other pictures can't be pressed. */
  onPress?: () => void;
}

const MAX_HEIGHT = 205;
const MARGINS = 64;
const MAX_WIDTH = 400;

export function ProductPicture({ user, picture, onPress }: Props) {
  const maxWidth = Math.min(useWindowDimensions().width - MARGINS, MAX_WIDTH);
  if (user) return <Avatar user={user} size={Device.isShorterDevice() ? 55 : 75} onPress={onPress} />;
  if (typeof picture === 'string') {
    return <AutoScaleImage source={{ uri: picture }} maxHeight={MAX_HEIGHT} style={[styles.remote, { maxWidth }]} />;
  }
  if (!picture) return null;
  const { width, height } = picture as { width: number; height: number };
  const scale = Math.min(1, maxWidth / width, MAX_HEIGHT / height);
  return <Image source={picture} alt="" style={{ width: width * scale, height: height * scale }} />;
}

const styles = StyleSheet.create({ remote: { borderRadius: 8 } });
