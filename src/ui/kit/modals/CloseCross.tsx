import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { Glyph } from '@/ui/icons/Glyph';
import { touchSquare } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { TouchableButton } from '../TouchableButton';

export const CloseCross = ({ onPress }: { onPress: () => void }) => (
  <TouchableButton aria-label="Close" style={styles.place} onPress={onPress}>
    <Glyph name="close" size={32} color={DefaultColors.WHITE} />
  </TouchableButton>
);

const styles = StyleSheet.create({
  place: { ...touchSquare, position: 'absolute', top: Constants.STATUS_BAR_HEIGHT, right: 14 },
});
