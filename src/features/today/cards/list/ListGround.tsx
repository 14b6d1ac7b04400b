import { StyleSheet, View } from 'react-native';
import { Device } from '@/core/Device';
import { Blur } from '@/platform/Blur';
import { Gradient } from '@/platform/Gradient';
import { Video } from '@/platform/Video';
import { Movies } from '@/ui/art/Movies';
import { DefaultColors } from '@/ui/theme/palettes';
import type { CardVideo } from '../useCardVideo';

interface Props {
  active: boolean;
  video: CardVideo;
  tint?: string;
}

const { PITCH_BLACK_0, PITCH_BLACK_50, BLACK_50, BLACK_80 } = DefaultColors;

export const ListGround = ({ active, video, tint }: Props) => (
  <>
    {active ? (
      <>
        <Video source={Movies.ListBg} style={StyleSheet.absoluteFill} {...video.ground} />
        {Device.isAndroid() ? (
          <View style={[StyleSheet.absoluteFill, { backgroundColor: BLACK_80 }]} />
        ) : (
          <Blur blurType="dark" blurAmount={80} style={StyleSheet.absoluteFill} />
        )}
      </>
    ) : null}
    <View style={[StyleSheet.absoluteFill, styles.tint, { backgroundColor: tint ?? BLACK_50 }]} />
    <Gradient colors={[PITCH_BLACK_0, PITCH_BLACK_50]} locations={[0.3, 1]} style={StyleSheet.absoluteFill} />
  </>
);

const styles = StyleSheet.create({ tint: { opacity: 0.7 } });
