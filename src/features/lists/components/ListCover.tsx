import { StyleSheet, View } from 'react-native';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import type { HeaderColours } from '@/ui/theme/headerColours';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  picture?: string;
  categories: string[];
  colours: HeaderColours;
}

const { PITCH_BLACK_20, PITCH_BLACK_50 } = DefaultColors;

/** A list's picture as the ground for its title. */
export const ListCover = ({ picture, categories, colours }: Props) => (
  <>
    {picture ? (
      <ZephrinImage
        source={{ uri: picture }}
        resizeMode="cover"
        // Posters of films are made to be looked at; a book's has its own title.
        blurRadius={isScreenplayCategory(categories) ? 0 : 5}
        style={StyleSheet.absoluteFill}
      />
    ) : null}
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colours.overlayColor }]} />
    {/* Under a light cover the overlay alone leaves the title hard to read. */}
    <Gradient colors={[PITCH_BLACK_20, PITCH_BLACK_50]} style={StyleSheet.absoluteFill} />
  </>
);
