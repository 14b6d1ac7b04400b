import { useState } from 'react';
import { Image, Keyboard, StyleSheet, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { SearchField } from '@/ui/kit/SearchField';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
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
  const { Colors } = useTheme().Theme;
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
    <View style={[styles.band, { backgroundColor: Colors.EEEEEE }]}>
      <View style={styles.row}>
        {onBack ? (
          <TouchableButton aria-label="Back" style={styles.back} onPress={onBack}>
            <Image
              source={ZephrinImages.NavigationBackIcon}
              alt=""
              resizeMode="contain"
              tintColor={Colors.BLACK}
              style={styles.arrow}
            />
          </TouchableButton>
        ) : null}
        <SearchField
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
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { paddingVertical: 12 },
  row: { width: '100%', maxWidth: 720, alignSelf: 'center', flexDirection: 'row', paddingHorizontal: 20 },
  back: { width: 44, height: 48, marginLeft: -12, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 20, height: 20 },
  field: { flex: 1 },
});
