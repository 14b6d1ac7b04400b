import { StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import type { HeaderColors } from '@/ui/theme/headerColors';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  picture?: string;
  /** Set this for covers that contain text, which would interfere with the title. */
  isBlurred: boolean;
  colors: HeaderColors;
}

const { PITCH_BLACK_20, PITCH_BLACK_50 } = DefaultColors;

export const ListCover = ({ picture, isBlurred, colors }: Props) => (
  <>
    {picture ? (
      <ZephrinImage
        source={{ uri: picture }}
        resizeMode="cover"
        blurRadius={isBlurred ? 5 : 0}
        style={StyleSheet.absoluteFill}
      />
    ) : null}
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlayColor }]} />
    {/* The overlay alone isn't dark enough for a title on a light cover. */}
    <Gradient colors={[PITCH_BLACK_20, PITCH_BLACK_50]} style={StyleSheet.absoluteFill} />
  </>
);
