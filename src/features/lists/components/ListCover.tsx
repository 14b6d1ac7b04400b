import { StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import type { HeaderColours } from '@/ui/theme/headerColours';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  picture?: string;
  /** A cover with a title of its own would get in the way of the list's. */
  isBlurred: boolean;
  colours: HeaderColours;
}

const { PITCH_BLACK_20, PITCH_BLACK_50 } = DefaultColors;

/** A list's picture as the ground for its title. */
export const ListCover = ({ picture, isBlurred, colours }: Props) => (
  <>
    {picture ? (
      <ZephrinImage
        source={{ uri: picture }}
        resizeMode="cover"
        blurRadius={isBlurred ? 5 : 0}
        style={StyleSheet.absoluteFill}
      />
    ) : null}
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colours.overlayColor }]} />
    {/* Under a light cover the overlay alone leaves the title hard to read. */}
    <Gradient colors={[PITCH_BLACK_20, PITCH_BLACK_50]} style={StyleSheet.absoluteFill} />
  </>
);
