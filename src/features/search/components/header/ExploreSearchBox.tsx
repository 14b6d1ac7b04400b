import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { SearchField } from '@/ui/kit/SearchField';
import { SearchBand } from './SearchBand';
import { useTypeahead } from './typeahead';

export interface SearchBoxProps {
  /** Also called with an empty string when the user clears the text, unless `disableSearchOnClearValue` is set. */
  onSearch(text: string): void;
  /** Called whenever the text changes. When the user selects a suggestion, this is called before `onSearch`. */
  onSearchValueChange?(text: string): void;
  onSearchFocus?(): void;
  searchPlaceholder?: string;
  /** Initial text. Later changes are ignored. */
  defaultSearchValue?: string;
  disableSearchOnClearValue?: boolean;
  /** Adds a back button before the field. */
  onBack?(): void;
  /** Focuses the field when the page opens. Defaults to true if there is no initial text. */
  isFirst?: boolean;
  autoCorrect?: boolean;
  /** Identifies the type-ahead. Pass the events from `typeaheadEvents(typeahead)` to its `AutocompleteDropdown`. */
  typeahead?: string;
}

/** A search field on a gray band, connected to a type-ahead. Selecting a suggestion searches for it. */
export function ExploreSearchBox(props: SearchBoxProps) {
  const { onSearch, onSearchValueChange, onSearchFocus, searchPlaceholder = 'Search', typeahead = 'EXPLORE' } = props;
  const { defaultSearchValue = '', disableSearchOnClearValue, onBack, autoCorrect } = props;
  const { isFirst = !defaultSearchValue } = props;
  const [text, setText] = useState(defaultSearchValue);
  const change = (searchValue: string) => {
    setText(searchValue);
    onSearchValueChange?.(searchValue);
  };
  const search = (wanted: string) => {
    Keyboard.dismiss();
    hide();
    onSearch(wanted);
  };
  const { offer, hide } = useTypeahead(typeahead, (title) => {
    change(title);
    search(title);
  });

  return (
    <SearchBand onBack={onBack}>
      <SearchField
        isOnBand
        value={text}
        placeholder={searchPlaceholder}
        isFirst={isFirst}
        autoCorrect={autoCorrect}
        onChangeText={(typed) => {
          change(typed);
          offer(typed);
        }}
        onSearch={search}
        onClear={() => disableSearchOnClearValue || onSearch('')}
        onFocus={onSearchFocus}
        onBlur={hide}
        style={styles.field}
      />
    </SearchBand>
  );
}

const styles = StyleSheet.create({ field: { flex: 1 } });
