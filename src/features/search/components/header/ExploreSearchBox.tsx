import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { SearchField } from '@/ui/kit/SearchField';
import { SearchBand } from './SearchBand';
import { useTypeahead } from './typeahead';

export interface SearchBoxProps {
  /** Runs the search, also for the empty text after the box was emptied. */
  onSearch(text: string): void;
  /** Hears of each change, before any search for it. */
  onSearchValueChange?(text: string): void;
  onSearchFocus?(): void;
  searchPlaceholder?: string;
  /** Read once. */
  defaultSearchValue?: string;
  /** Leaves what was found in place when the text is taken away. */
  disableSearchOnClearValue?: boolean;
  /** Draws an arrow before the field that leads back. */
  onBack?(): void;
  /** Takes the focus when the page has arrived, as it does unless it begins with a text. */
  isFirst?: boolean;
  autoCorrect?: boolean;
  /** The screen's name among those that suggest titles: give its `typeaheadEvents` to an `AutocompleteDropdown`. */
  typeahead?: string;
}

/** A search field on a grey band. It tells the suggestions below it what is typed, and searches for the chosen one. */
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
