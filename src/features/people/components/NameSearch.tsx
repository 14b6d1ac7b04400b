import { useRef, useState } from 'react';
import { StyleSheet, TextInput, type StyleProp, type ViewStyle } from 'react-native';
import type { User } from '@/core/types';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { findPeople } from '../contactSections';

/** The people of a list whose name holds what is typed, and what to hand to the box. */
export function useNameSearch<Person extends User>(users: readonly Person[]) {
  const [value, onChangeText] = useState('');
  const found = value.trim() ? findPeople(users, value) : users;
  return { found, search: { value, onChangeText } };
}

interface Props {
  value: string;
  onChangeText(value: string): void;
  /** "Search followers" */
  placeholder: string;
  style?: StyleProp<ViewStyle>;
}

/** The box above a list of people in which a name is typed. */
export function NameSearch({ placeholder, style, ...input }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const field = useRef<TextInput>(null);
  return (
    // The whole box can be touched; for the keyboard and screen readers there is only the field.
    <TouchableButton
      accessible={false}
      role="none"
      tabIndex={-1}
      activeOpacity={1}
      style={[styles.box, { backgroundColor: Colors.EEEEEE }, style]}
      onPress={() => field.current?.focus()}
    >
      <SearchIcon size={22} fill={Colors.BLACK_80} />
      <TextInput
        ref={field}
        {...input}
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={Colors.BLACK_50}
        selectionColor={Colors.PRIMARY_BLUE}
        autoCorrect={false}
        selectTextOnFocus
        returnKeyType="search"
        clearButtonMode="while-editing"
        inputMode="search"
        style={[TextStyles.regular, styles.input]}
      />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  box: { height: 44, margin: 15, paddingHorizontal: 8, borderRadius: 5, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, height: '100%', paddingHorizontal: 8, outlineStyle: 'none' as 'solid' },
});
