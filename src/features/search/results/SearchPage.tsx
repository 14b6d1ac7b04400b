import { useDeferredValue, useEffect, useRef, useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View, type FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import { isBooksCategory } from '@/core/isScreenplayCategory';
import type { Feed } from '@/core/PagedFeed';
import { useBack } from '@/nav/useBack';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PagedList, type PagedListProps } from '@/ui/kit/PagedList';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AutocompleteDropdown } from '../components/AutocompleteDropdown';
import type { SearchBoxProps } from '../components/header/ExploreSearchBox';
import { ExploreSearchHeader } from '../components/header/ExploreSearchHeader';
import { typeaheadEvents } from '../components/header/typeahead';
import type { Searching } from '../core/useCatalogSearch';
import type { SearchTab } from '../ExploreTabsConfig';
import { ExploreSearchExpandableFilters } from './ExploreSearchExpandableFilters';
import { NoMatch } from './NoMatch';

interface Props<Row> extends Pick<PagedListProps<Row>, 'row' | 'label' | 'onSeen' | 'placeholder'> {
  search: Searching<Row>;
  /** Replaces the feed of `search`, for a page that adds or removes rows. */
  feed?: Feed<Row>;
  /** Identifies the type-ahead, as in `ExploreSearchBox`. */
  typeahead: string;
  box?: Partial<SearchBoxProps>;
  tabs?: readonly SearchTab[];
  useTopCategoryBar?: boolean;
  isBelowHeader?: boolean;
  caption?: ReactNode;
  /** Displayed when there are no results. By default, this is a `NoMatch`. */
  empty?: ReactNode;
  footer?: ReactNode;
}

export function SearchPage<Row>({ search, feed = search.feed, typeahead, tabs, box, ...props }: Props<Row>) {
  const { tab, filters, filterCount } = search;
  const { Colors, themeName } = useTheme().Theme;
  const [isOpen, setOpen] = useState(false);
  const scroller = useRef<FlatList>(null);
  const offset = useRef(0);
  const toTop = (animated: boolean) => scroller.current?.scrollToOffset({ offset: 0, animated });
  const openFilters = () => {
    Keyboard.dismiss(); // also closes the type-ahead, which would cover the filters
    setOpen(true);
    toTop(true);
  };
  const updateFilters = () => {
    ignoreSecondTap();
    openFilters();
  };
  /** Whether the filters, if open, are scrolled out of view. */
  const areAway = () => offset.current > Constants.SMART_FILTERS_TOGGLE_CUTOFF;
  const toggleFilters = () => {
    if (!isOpen) openFilters();
    else if (areAway()) toTop(true);
    else setOpen(false);
  };
  useBack(() => (areAway() ? false : setOpen(false)), isOpen);
  // Closes the filters, because each tab has its own.
  const turnTo = (next: SearchTab) => {
    setOpen(false);
    search.turnTo(next);
  };
  // Deferred, so that the header responds to a tap immediately.
  const { key, ...list } = useDeferredValue({
    // Resets the scroll position for each new tab or text.
    key: `${tab.title} ${search.text}`,
    feed,
    row: props.row,
    empty: props.empty ?? (
      <NoMatch text={search.text} place={tab.title} onFilters={tab.showFilters ? updateFilters : undefined} />
    ),
  });
  // A new list starts at the top without reporting it.
  useEffect(() => void (offset.current = 0), [key]);
  const source = themeName === 'dark' ? 'PoweredByGoogleNonWhite' : 'PoweredByGoogleWhite';

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <ExploreSearchHeader
        isBelowHeader={props.isBelowHeader}
        useTopCategoryBar={props.useTopCategoryBar}
        tabs={tabs && { categories: tabs, activeCategory: tab, onCategoryChange: turnTo }}
        search={{
          typeahead,
          onSearch: search.submit,
          onSearchValueChange: search.type,
          // The type-ahead would cover the filters.
          onSearchFocus: () => setOpen(false),
          ...box,
        }}
        filters={
          tab.showFilters
            ? {
                activeCategory: tab,
                activeFilterCount: filterCount,
                showSmartFilters: isOpen,
                onSmartFilterToggle: toggleFilters,
                onClearFiltersPress: () => {
                  toTop(false);
                  search.clearFilters();
                },
              }
            : undefined
        }
      />
      <View style={styles.page}>
        <PagedList
          key={key}
          {...list}
          ref={scroller}
          label={props.label}
          failure="The search did not work."
          placeholder={props.placeholder}
          fixed
          keyboardDismissMode="on-drag"
          onScroll={({ nativeEvent }) => void (offset.current = nativeEvent.contentOffset.y)}
          scrollEventThrottle={100}
          contentContainerStyle={styles.list}
          header={
            <>
              {isOpen && tab.showFilters ? (
                <ExploreSearchExpandableFilters
                  activeCategory={tab}
                  filters={filters}
                  finding={!!feed.busy}
                  onToggle={search.toggle}
                />
              ) : null}
              {props.caption}
            </>
          }
          footer={
            <>
              {props.footer}
              {isBooksCategory(tab.categories) && feed.rows.length ? (
                <ZephrinImage source={ZephrinImages[source]} alt="Powered by Google" style={styles.source} />
              ) : null}
            </>
          }
          onSeen={props.onSeen}
        />
        {tab.categories[0] === 'Hashtags' ? null : (
          <AutocompleteDropdown category={tab.categories[0]!} {...typeaheadEvents(typeahead)} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { ...Columns.grid, paddingBottom: 40 },
  source: { width: 144, height: 18, alignSelf: 'center', marginTop: 32 },
});
