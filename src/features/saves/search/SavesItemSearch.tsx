import { observer } from 'mobx-react-lite';
import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { searchEvents } from '@/analytics/events/search';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { PagedList } from '@/ui/kit/PagedList';
import { Separator } from '@/ui/kit/Separator';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { ownFeed } from '../cards/ownFeed';
import { SavesLoading } from '../detail/SavesLoading';

const ORIGIN = 'My Stuff';

export const SavesItemSearch = observer(function SavesItemSearch(screen: ScreenProps<'SavesItemSearch'>) {
  const { savesFilterStore: store } = useStores();
  const { Layout } = useTheme().Theme;
  const [hasSearched, setHasSearched] = useState(false);
  /** Increases with each search, so that the list returns to the top. */
  const [turn, setTurn] = useState(0);
  // Deferred, because there may be thousands of results.
  const results = useDeferredValue(store.searchResults);
  const isAnswered = useDeferredValue(hasSearched);
  const shownTurn = useDeferredValue(turn);
  const isLoaded = itemRecords.allItemsLoaded;
  useEffect(() => {
    if (isLoaded) store.setupSearchIfNeeded();
  }, [isLoaded, store]);

  const { navigation, route } = screen;
  const [first] = useState(route.params?.term);
  const find = useStable(async (query: string) => {
    if (query) searchEvents.executedSearch({ query, origin: ORIGIN });
    navigation.setParams({ term: query || undefined }); // so that a reload repeats the search
    await store.search(query);
    setHasSearched(!!query);
    setTurn((count) => count + 1);
  });
  const isReady = store.dezuInitialized;
  useEffect(() => {
    if (isReady && first) void find(first);
  }, [isReady, first, find]);

  const search = {
    searchPlaceholder: 'Search My Stuff',
    defaultSearchValue: first,
    onBack: () => closeSelf(screen),
    onSearchValueChange: () => setHasSearched(false),
    onSearch: find,
    typeahead: 'MY_STUFF',
  };
  return (
    <View style={Layout.background}>
      {isReady ? (
        <>
          <ExploreSearchHeader search={search} />
          <PagedList
            key={shownTurn}
            feed={ownFeed(results)}
            row={renderRow}
            label="Found in My Stuff"
            empty={isAnswered ? <Empty {...NO_RESULTS_TEXTS} /> : <Empty {...START_TEXTS} />}
            placeholder={220}
            fixed
            keyboardDismissMode="on-drag"
            contentContainerStyle={styles.list}
          />
        </>
      ) : (
        <SavesLoading />
      )}
    </View>
  );
});

export default Object.assign(SavesItemSearch, { navigationOptions: { headerShown: false } });

const START_TEXTS = {
  title: 'Find your favorites.',
  text: 'Easily search all your saved books, TV shows, movies and podcasts.',
};
const NO_RESULTS_TEXTS = { title: 'No results found.', text: 'Try searching for something else.' };

function Empty({ title, text }: typeof START_TEXTS) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="status" style={styles.empty}>
      <Text style={[TextStyles.h4, TextStyles.semiBold, TextStyles.center]}>{title}</Text>
      <Text style={[TextStyles.h6, TextStyles.center, styles.text, { color: Colors.BLACK_65 }]}>{text}</Text>
    </View>
  );
}

const renderRow = (item: Item) => (
  <View style={styles.row}>
    <LargeItemViewStars item={item} origin={ORIGIN} style={styles.item} />
    <Separator />
  </View>
);

const styles = StyleSheet.create({
  list: { ...Columns.grid, paddingBottom: 64 },
  row: { paddingHorizontal: Constants.PAGE_SIDE },
  item: { paddingTop: 20, paddingBottom: 20 },
  empty: { alignItems: 'center', gap: 8, paddingHorizontal: 40, paddingVertical: 64 },
  text: { lineHeight: 22 },
});
