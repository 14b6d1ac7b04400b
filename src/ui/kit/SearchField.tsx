import { useEffect, useRef, useState } from 'react';
import {
  Platform,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { focusField } from '@/platform/focusField';
import { KeepFocus } from '@/platform/KeepFocus';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';

interface Props extends Pick<TextInputProps, 'autoCorrect' | 'onFocus' | 'onBlur'> {
  value: string;
  /** Also the accessible name, such as "Search My Stuff". */
  placeholder: string;
  onChangeText(text: string): void;
  /** Called when the user presses the return key or the magnifying glass. */
  onSearch(text: string): void;
  onClear?(): void;
  /** Focuses the field after the page's transition. */
  isFirst?: boolean;
  /** Makes the field white instead of gray, for use on a gray background such as `SearchBand`. */
  isOnBand?: boolean;
  style?: StyleProp<ViewStyle>;
}

const FOCUS_DELAY_MS = 400;

export function SearchField(props: Props) {
  const { value, placeholder, onChangeText, onSearch, onClear, isFirst, isOnBand, style, ...input } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const field = useRef<TextInput>(null);
  /** Whether the field has already been focused. */
  const wasUsed = useRef(false);
  const [isFocused, setFocused] = useState(false);
  useEffect(() => {
    if (!isFirst) return undefined;
    const timer = setTimeout(() => !wasUsed.current && field.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isFirst]);
  return (
    <View style={[styles.box, { backgroundColor: isOnBand ? Colors.WHITE : Colors.EEEEEE }, style]}>
      <TouchableButton
        aria-label="Search"
        style={styles.button}
        onPress={() => {
          if (!value.trim()) return focusField(field.current);
          field.current?.blur();
          onSearch(value);
        }}
      >
        <SearchIcon size={24} fill={Colors.BLACK_80} />
      </TouchableButton>
      <TextInput
        {...input}
        ref={field}
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={isFocused ? Colors.BLACK : Colors.BLACK_50}
        selectionColor={Colors.PRIMARY_BLUE}
        allowFontScaling={false}
        returnKeyType="search"
        // Browsers select the text after a delay, so in an empty field they would select the first letter typed.
        selectTextOnFocus={!!value}
        value={value}
        style={[TextStyles.h5, styles.input, !!value && styles.besideClear]}
        onChangeText={onChangeText}
        onSubmitEditing={() => onSearch(value)}
        onFocus={(event) => {
          wasUsed.current = true;
          setFocused(true);
          input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          input.onBlur?.(event);
        }}
      />
      {value ? (
        <KeepFocus>
          <TouchableButton
            aria-label="Clear"
            style={styles.button}
            onPress={() => {
              onChangeText('');
              onClear?.();
              // The button disappears, so a keyboard user would lose focus. On phones, focusing the field would open
              // the keyboard.
              if (Platform.OS === 'web') field.current?.focus();
            }}
          >
            <CloseXIcon size={14} fill={Colors.BLACK_65} />
          </TouchableButton>
        </KeepFocus>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 48, borderRadius: 8, flexDirection: 'row', alignItems: 'center' },
  button: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  input: { flex: 1, height: '100%', minWidth: 0, outlineStyle: 'none' as 'solid' },
  besideClear: { paddingRight: 8 },
});
