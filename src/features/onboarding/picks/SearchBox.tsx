import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

/** Searches when the return key is pressed. An empty text ends the search. */
export function SearchBox({ placeholder, onSearch }: { placeholder: string; onSearch: (text: string) => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  const change = (typed: string) => {
    setText(typed);
    if (!typed) onSearch('');
  };
  return (
    <View style={[styles.box, { backgroundColor: Colors.CTA_BACKGROUND }]}>
      <SearchIcon size={18} fill={Colors.BLACK_65} />
      <TextInput
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={Colors.BLACK_65}
        returnKeyType="search"
        autoCorrect={false}
        value={text}
        style={[TextStyles.h5, styles.input]}
        onChangeText={change}
        onSubmitEditing={() => onSearch(text)}
      />
      {text ? (
        <TouchableButton aria-label="Clear" style={styles.clear} onPress={() => change('')}>
          <CloseXIcon size={14} fill={Colors.BLACK_65} />
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', height: 44, borderRadius: 12, paddingLeft: 14 },
  input: { flex: 1, height: 44, paddingHorizontal: 10 },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
