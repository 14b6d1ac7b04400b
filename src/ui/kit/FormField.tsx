import { useState, type ReactNode, type Ref } from 'react';
import { Platform, StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { CheckCircle } from '@/ui/icons/CheckCircle';
import { useTheme } from '@/ui/theme/useTheme';

interface Props extends TextInputProps {
  ref?: Ref<TextInput>;
  label: string;
  onChangeText: (text: string) => void;
  /** Draws a check mark beside the text, coloured while this is true. */
  valid?: boolean;
  /** Stands beside the text instead. */
  end?: ReactNode;
  /** Stands under the field when nothing is wrong. */
  hint?: string;
  /** Stands under the field in red. */
  error?: string | null;
  /** Moves on to the next field: from the return key, and from the Tab key of a phone's hardware keyboard. */
  onNext?: () => void;
  /** Of the last field: what the form's main button does. Enter presses it in a browser; a phone's key ends the typing. */
  onDone?: () => void;
}

/** A labelled line to type in. */
export function FormField(props: Props) {
  const { label, valid, end, hint, error, onNext, onDone, onChangeText, onFocus, onBlur, style, ...input } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [focused, setFocused] = useState(false);
  const line = error ? Colors.RED : focused ? Colors.PRIMARY_BLUE : Colors.ITEM_SEPARATOR;

  return (
    <View style={styles.field}>
      <Text aria-hidden style={[TextStyles.unlucky, TextStyles.weightMedium, { color: Colors.BLACK_65 }]}>
        {label}
      </Text>
      <View style={[styles.row, { borderBottomColor: line }]}>
        <TextInput
          aria-label={label}
          aria-invalid={!!error}
          autoCorrect={false}
          placeholderTextColor={Colors.BLACK_40}
          selectionColor={Colors.PRIMARY_BLUE}
          returnKeyType={onNext ? 'next' : 'done'}
          {...input}
          style={[TextStyles.h5_5, styles.input, style]}
          onChangeText={(text) => (onNext && text.indexOf('\t') > 0 ? onNext() : onChangeText(text))}
          onSubmitEditing={onNext ?? (Platform.OS === 'web' ? onDone : undefined) ?? input.onSubmitEditing}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
        />
        {valid === undefined ? null : (
          <CheckCircle size={20} fill={valid ? Colors.PRIMARY_BLUE : Colors.VALID_INACTIVE} />
        )}
        {end}
      </View>
      {error ? (
        <Text role="alert" style={[TextStyles.small, styles.error, { color: Colors.RED }]}>
          {error}
        </Text>
      ) : hint ? (
        <Text style={[TextStyles.small, styles.error, { color: Colors.BLACK_65 }]}>{hint}</Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, borderBottomWidth: 1 },
  // The coloured line shows the focus; the browser's own frame would double it.
  input: { flex: 1, minWidth: 0, height: 44, lineHeight: undefined, outlineStyle: 'none' as 'solid' },
  error: { marginTop: 6 },
});
