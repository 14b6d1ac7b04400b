import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Wheel } from '@/platform/Wheel';
import { windowEdges } from '@/platform/WindowEdges';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { ModalLayer } from './ModalLayer';
import { Outside } from './modals/Outside';
import { TouchableButton } from './TouchableButton';

interface Choice<V> {
  label: string;
  value: V;
}

interface Props<V> {
  isVisible: boolean;
  /** Called when the user is done. The parent must then hide the sheet. */
  onHide: () => void;
  data: readonly Choice<V>[];
  /** For a controlled picker: index of the selected choice in `data`, or -1 for none. */
  index?: number;
  /** Called whenever the selection changes, without arguments if the user selects the first row (`promptText`). */
  onValueChange: (choice?: Choice<V>, index?: number) => void;
  label?: string;
  /** Label of the first row, which selects nothing. */
  promptText?: string;
  textSize?: number;
}

/** A bottom sheet for selecting one of many options. Keeps the selection while it is hidden. */
export function ZephrinPicker<V>({
  isVisible,
  onHide,
  data,
  index,
  onValueChange,
  label,
  promptText,
  textSize = 18,
}: Props<V>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [selected, setSelected] = useState(0);
  if (!isVisible) return null;

  const prompt = promptText ?? 'Choose one';
  const select = (row: number) => {
    setSelected(row);
    if (row === 0) onValueChange();
    else onValueChange(data[row - 1], row - 1);
  };
  return (
    <ModalLayer animationType="slide" aria-label={label ?? prompt} onClose={onHide}>
      <Outside style={styles.outside} onPress={onHide} />
      <View style={{ backgroundColor: Colors.WHITE }}>
        <View style={[styles.bar, { backgroundColor: Colors.FAFAF8, borderColor: Colors.E1E0E0 }]}>
          <TouchableButton style={styles.done} onPress={onHide}>
            <Text
              allowFontScaling={false}
              style={[TextStyles.defaultWithSize(15), TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}
            >
              Done
            </Text>
          </TouchableButton>
        </View>
        <View style={styles.wheel}>
          <Wheel
            label={label ?? prompt}
            rows={[prompt, ...data.map(({ label }) => label)]}
            index={index === undefined ? selected : index + 1}
            onChange={select}
            style={{ color: Colors.BLACK, fontSize: textSize }}
          />
        </View>
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  outside: { flex: 1 },
  bar: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  done: { minHeight: 44, minWidth: 60, paddingHorizontal: 14, alignItems: 'flex-end', justifyContent: 'center' },
  wheel: { ...Columns.form, padding: Constants.PAGE_SIDE, paddingBottom: 16 + Math.max(24, windowEdges.bottom) },
});
