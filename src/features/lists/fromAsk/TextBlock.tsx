import type { Ref } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { growingField } from '@/ui/kit/growingField';
import { useTheme } from '@/ui/theme/useTheme';

interface Props extends TextInputProps {
  ref?: Ref<TextInput>;
  label: string;
  remark?: string;
}

/** A labeled multiline text field. The return key submits instead of starting a new line. */
export function TextBlock({ label, remark, style, ...input }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.block}>
      <Text aria-hidden style={[TextStyles.unlucky, TextStyles.semiBold]}>
        {label}
        {remark ? <Text style={{ color: Colors.BLACK_50 }}>{remark}</Text> : null}
      </Text>
      <TextInput
        aria-label={label}
        multiline
        scrollEnabled={false} // lets iPhones scroll the page to the caret
        blurOnSubmit
        autoCorrect
        returnKeyType="done"
        placeholderTextColor={Colors.BLACK_40}
        selectionColor={Colors.PRIMARY_BLUE}
        {...input}
        style={[TextStyles.h4, styles.input, style]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingTop: 16 },
  input: {
    minHeight: 56,
    ...growingField,
    textAlignVertical: 'top',
    paddingVertical: 8,
    lineHeight: 24,
    outlineStyle: 'none' as 'solid',
  },
});
