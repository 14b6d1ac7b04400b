import { useState, type ReactNode, type Ref } from 'react';
import { Platform, StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { CheckCircle } from '@/ui/icons/CheckCircle';
import { useTheme } from '@/ui/theme/useTheme';

interface Props extends TextInputProps {
  ref?: Ref<TextInput>;
  label: string;
  onChangeText: (text: string) => void;
  /** Displays a check mark: blue if true, gray if false. Omit it for no check mark. */
  valid?: boolean;
  /** A button or icon at the end of the line. */
  end?: ReactNode;
  /** Help text below the field. An error replaces it. */
  hint?: string;
  error?: string | null;
  /** Moves to the next field. Called when the user presses Return or, on phones, Tab on a hardware keyboard. */
  onNext?: () => void;
  /**
   * Set this on the last field to submit the form with Enter in browsers. On phones, the return key only closes the
   * keyboard.
   */
  onDone?: () => void;
}

export function FormField(props: Props) {
  const { label, valid, end, hint, error, onNext, onDone, onChangeText, onFocus, onBlur, style, ...input } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [focused, setFocused] = useState(false);
  // Phone keyboards add a space after a suggested email address. Browsers remove it on their own.
  const change = (text: string) => onChangeText(input.keyboardType === 'email-address' ? text.trim() : text);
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
          onChangeText={(text) => (onNext && text.indexOf('\t') > 0 ? onNext() : change(text))}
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
  // The colored line indicates focus, so the browser's outline isn't needed.
  input: { flex: 1, minWidth: 0, height: 44, lineHeight: undefined, outlineStyle: 'none' as 'solid' },
  error: { marginTop: 6 },
});
