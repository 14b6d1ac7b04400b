import { Image, StyleSheet, Text, View } from 'react-native';
import { nameOf } from '@/core/nameOf';
import { usePressGuard } from '@/core/pressGuard';
import type { ShownItem } from '@/core/ShownItem';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { LargeItemView, type LargeItemProps } from './LargeItemView';

interface Props extends LargeItemProps {
  isAdded?: boolean;
  addText?: string;
  addedText?: string;
  /** Called on every tap. The caller stores the selection. Omit it if the item can't be added or removed. */
  updateAddStatus?: (item: ShownItem) => void;
}

/** An item row with a toggle that adds it to the caller's selection. */
export function AddLargeItemView(props: Props) {
  const { isAdded = false, addText = 'Add', addedText = 'Added', updateAddStatus, ...row } = props;
  const { item, origin = 'UNKNOWN' } = row;
  const { Colors, TextStyles } = useTheme().Theme;
  const color = isAdded ? Colors.BLACK_50 : Colors.PRIMARY_BLUE;
  const text = isAdded ? addedText : addText;
  const toggle = usePressGuard(() => updateAddStatus?.(item));
  return (
    <LargeItemView {...row} origin={origin}>
      <TouchableButton
        aria-label={`${text}: ${nameOf(item)}`}
        aria-pressed={isAdded}
        disabled={!updateAddStatus}
        style={styles.toggle}
        onPress={() => toggle()}
      >
        <View style={styles.icon}>
          <Image
            source={isAdded ? ZephrinImages.CheckIcon : ZephrinImages.AddNewIcon}
            alt=""
            resizeMode="contain"
            tintColor={color}
            style={styles.glyph}
          />
        </View>
        <Text style={[TextStyles.h5_5, styles.text, { color }]}>{text}</Text>
      </TouchableButton>
    </LargeItemView>
  );
}

const styles = StyleSheet.create({
  // Compensates for the padding around the icon, so that it is aligned with the text above.
  toggle: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', marginTop: 8, marginLeft: -12 },
  icon: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  glyph: { width: 24, height: 24 },
  text: { flexShrink: 1 },
});
