import { TextInput, View } from 'react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AutocompleteDropdown } from '@/features/search/components/AutocompleteDropdown';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

const TYPED = `${EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_BUILDERS` as const;

function Box() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={{ height: 330 }}>
      <TextInput
        aria-label="Title"
        placeholder="Type three letters of a book"
        placeholderTextColor={Colors.BLACK_40}
        style={[TextStyles.h5, { height: 44 }]}
        onChangeText={(searchValue) => EventEmitterManager.emit(null, TYPED, { searchValue })}
      />
      <AutocompleteDropdown
        category="Books"
        onValueChangeEvent={TYPED}
        hideEvent={`${EVENTS.HIDE_AUTOCOMPLETE_MODAL}_BUILDERS`}
        onResultSelectedEvent={`${EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_BUILDERS`}
        width={300}
        style={{ top: 46, marginHorizontal: 0 }}
      />
    </View>
  );
}

export const search: Samples = { AutocompleteDropdown: Box };
