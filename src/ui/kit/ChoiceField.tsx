import { useImperativeHandle, useState, type Ref } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';
import { ZephrinPicker } from './ZephrinPicker';

interface Props<V> {
  label: string;
  placeholder: string;
  choices: readonly { label: string; value: V }[];
  value: V | null | undefined;
  onChange: (value: V | null) => void;
  ref?: Ref<{ open(): void }>;
}

export function ChoiceField<V>({ label, placeholder, choices, value, onChange, ref }: Props<V>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isOpen, setOpen] = useState(false);
  const index = choices.findIndex((choice) => choice.value === value);
  const chosen = choices[index]?.label;

  const open = () => {
    Keyboard.dismiss();
    setOpen(true);
  };
  useImperativeHandle(ref, () => ({ open }));

  return (
    <View style={styles.field}>
      <Text aria-hidden style={[TextStyles.unlucky, TextStyles.weightMedium, { color: Colors.BLACK_65 }]}>
        {label}
      </Text>
      <TouchableButton
        aria-label={`${label}: ${chosen ?? placeholder}`}
        aria-expanded={isOpen}
        style={[styles.line, { borderBottomColor: isOpen ? Colors.PRIMARY_BLUE : Colors.ITEM_SEPARATOR }]}
        onPress={open}
      >
        <Text numberOfLines={1} style={[TextStyles.h5_5, !chosen && { color: Colors.BLACK_40 }]}>
          {chosen ?? placeholder}
        </Text>
      </TouchableButton>
      <ZephrinPicker
        isVisible={isOpen}
        label={label}
        data={choices}
        index={index}
        onHide={() => setOpen(false)}
        onValueChange={(choice) => onChange(choice ? choice.value : null)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  line: { minHeight: 44, justifyContent: 'center', borderBottomWidth: 1 },
});
