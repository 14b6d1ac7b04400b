import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { ActiveFindService } from '@/api/ActiveFindService';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { identity } from '@/core/items/identity';
import type { Ask, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { ItemView } from '@/features/items/components/views/ItemView';
import { AutocompleteDropdown } from '@/features/search/components/AutocompleteDropdown';
import { typeaheadEvents, useTypeahead } from '@/features/search/components/header/typeahead';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { hasVoted } from '@/records/knownPeople';
import { suggestionsOf } from '@/records/suggestions';
import { asks } from '@/records/tables';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { SearchField } from '@/ui/kit/SearchField';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

type Props = ScreenProps<'Suggest'>;

export function Suggest(props: Props) {
  const { navigation, route } = props;
  const { ask, actionForBack } = route.params ?? {};
  const close = useStable(() => closeSelf({ navigation, route }));
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.shadowHeader('Suggest an Item'),
        ...NavigationHeaders.backHandler(() => (actionForBack ? actionForBack(close) : close())),
      }),
      [actionForBack, close],
    ),
  );
  // Close the page if it was opened without an ask, for example by an incomplete link.
  useEffect(() => {
    if (!ask?._id) close();
  }, [ask, close]);
  return ask?._id ? <SuggestPage {...props} ask={ask} /> : null;
}
Suggest.navigationOptions = NavigationHeaders.shadowHeader('Suggest an Item');

export default Suggest;

const SuggestPage = observer(function SuggestPage({ route, ask }: Props & { ask: Ask }) {
  const { onSuggest, origin = 'Ask' } = route.params ?? {};
  const { Layout, TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  /** The submitted search. If empty, the user's own items are listed. */
  const [query, setQuery] = useState('');
  const category = ask.categories?.[0] ?? '';
  const isFilmed = isScreenplayCategory(category);
  const thing = isFilmed ? 'TV show or movie' : (Constants.SINGULAR_CATEGORY[category]?.toLowerCase() ?? 'title');

  const feed = usePagedFeed<Item>(
    {
      keyOf: identity.getItemKey,
      load(_cursor, done) {
        if (!query) {
          const date = ({ lastUpdateDate }: Item) => lastUpdateDate ?? '';
          return itemRecords.whenAllLoaded(() => {
            const own = itemRecords.items.filter((item) => ask.categories?.includes(item.categories?.[0] ?? ''));
            done(null, { rows: own.sort((one, other) => date(other).localeCompare(date(one))) });
          });
        }
        const options = { filter: 'korvanta-v2', searchText: query };
        ActiveFindService.find(isFilmed ? 'Screenplay' : category, options, (error, items) =>
          error ? done(error) : done(null, { rows: items ?? [] }),
        );
      },
    },
    // The user's own items may still be loading, so reload the list when they are complete.
    query ? `search: ${query}` : `own: ${itemRecords.allItemsLoaded}`,
  );

  const search = (title: string) => {
    hide();
    setText(title);
    setQuery(title.trim());
  };
  const { offer, hide } = useTypeahead('SUGGEST', (title) => {
    Keyboard.dismiss();
    search(title);
  });

  const row = useStable((item: Item) => {
    const key = identity.getItemKey(item);
    const known = suggestionsOf(asks.of(ask)).find(({ itemInfo }) => itemInfo && identity.getItemKey(itemInfo) === key);
    return (
      <ItemView
        item={item}
        ask={ask}
        matchingSuggestion={known}
        suggestion={hasVoted(known) ? known : null}
        origin={origin}
        onPress={(pressed) => push('ItemDetail', { item: { ...pressed }, origin })}
        onSuggest={onSuggest}
        style={styles.row}
      />
    );
  });

  return (
    <View style={[Layout.background, styles.page]}>
      <SearchField
        value={text}
        placeholder="Search"
        isFirst
        autoCorrect={false}
        onChangeText={(typed) => {
          setText(typed);
          if (typed) offer(typed);
          else search('');
        }}
        onSearch={search}
        onFocus={() => offer(text)}
        onBlur={hide}
        style={styles.search}
      />
      <PagedList
        key={query} // resets the scroll position
        feed={feed}
        row={row}
        label={query ? 'Found' : 'Your own'}
        failure="The catalog could not be searched."
        empty={query ? `Nothing was found for “${query}”.` : `Search for the ${thing} that you have in mind.`}
        placeholder={190}
        fixed
        keyboardDismissMode="on-drag"
        header={
          feed.rows.length ? (
            <Text role="heading" aria-level={2} style={[TextStyles.regular, TextStyles.semiBold, styles.caption]}>
              {query ? `Suggest a ${thing}` : `Your ${isFilmed ? 'TV shows and movies' : `${thing}s`}`}
            </Text>
          ) : null
        }
        contentContainerStyle={styles.list}
      />
      <AutocompleteDropdown category={category} {...typeaheadEvents('SUGGEST')} style={styles.titles} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: Columns.reading,
  search: { marginHorizontal: Constants.PAGE_SIDE },
  caption: { marginHorizontal: Constants.PAGE_SIDE, marginTop: 20, marginBottom: 16 },
  list: { paddingBottom: 48 },
  row: { paddingTop: 44 },
  titles: { top: 54, left: Constants.PAGE_SIDE, right: Constants.PAGE_SIDE, width: 'auto', marginHorizontal: 0 },
});
