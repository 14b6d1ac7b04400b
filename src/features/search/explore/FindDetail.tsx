import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import { searchEvents } from '@/analytics/events/search';
import { sessionEvents } from '@/analytics/events/sessions';
import type { Curated } from '@/api/routes/find';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { FollowTag } from '@/features/comments/components/FollowTag';
import { retryBands } from '@/features/discover/components/bands/useBand';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { ChevronDownOutlineIcon } from '@/ui/icons/Chevrons';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { typeaheadEvents } from '../components/header/typeahead';
import { useCatalogSearch } from '../core/useCatalogSearch';
import { ExploreFeedConfig } from '../ExploreFeedConfig';
import { ExploreTabsConfig, type SearchTab } from '../ExploreTabsConfig';
import { NoMatch } from '../results/NoMatch';
import { SearchPage } from '../results/SearchPage';
import { EmptyHashtagResults } from './EmptyHashtagResults';
import { FoundRow } from './FoundRow';
import { findTags, suggestPeople } from './landings';
import { rowsOf, withoutGone, type Row } from './rowsOf';

type Props = ScreenProps<'Find' | 'SearchModal'>;

const ORIGIN = 'Explore';
const TYPEAHEAD = 'EXPLORE';
const DIRECTOR = 'imdb_director:';
const RULES = { browse: 'trending-new', withAliases: true } as const;
const keyOf = ({ key }: Row) => key;

/** Returns the tab with this title, category or URL path, or else the first tab. */
function tabFor(name = '') {
  const wanted = name.toLowerCase();
  const found = ExploreTabsConfig.find((tab) =>
    [tab.urlPath, tab.title, ...tab.categories].some((one) => one.toLowerCase() === wanted),
  );
  return found ?? ExploreTabsConfig[0]!;
}

/** If the page is about a single tag or director, returns its title and the text to search for. */
function subjectOf({ defaultCategory, searchValue = '' }: NonNullable<Props['route']['params']>) {
  if (searchValue.startsWith(DIRECTOR)) {
    const name = searchValue.split(':')[2];
    return { title: name ? `TV & Movies Directed By ${name}` : 'TV & Movies', text: searchValue };
  }
  const isTag = searchValue && tabFor(defaultCategory).categories[0] === 'Hashtags';
  // A genre's tag, such as "world_war 2", may still contain spaces.
  return isTag ? { title: `#${searchValue.replace(/^#/, '').replaceAll(' ', '_')}`, text: searchValue } : null;
}

export function FindDetail(props: Props) {
  const params = props.route.params ?? {};
  const subject = subjectOf(params);
  const key = `${params.defaultCategory} ${params.searchValue}`;
  const tab = tabFor(params.defaultCategory || AppSessionManager.getPreferredCategory());
  return subject ? <SubjectPage key={key} tab={tab} {...subject} /> : <Explore key={key} {...props} tab={tab} />;
}
FindDetail.navigationOptions = ({ route }: Pick<Props, 'route'>) => {
  const subject = subjectOf(route.params ?? {});
  return subject ? NavigationHeaders.defaultHeader(subject.title) : { headerShown: false };
};

export default FindDetail;

const Explore = observer(function Explore({ navigation, route, tab: first }: Props & { tab: SearchTab }) {
  const { searchValue, enableCategoryBar = true } = route.params ?? {};
  const found = useCatalogSearch<Row>({
    tab: first,
    text: searchValue,
    rules: RULES,
    origin: ORIGIN,
    keyOf,
    rowsOf: (finds, query) => rowsOf(finds, query, tabFor(query.category).title),
    searchElsewhere({ category, text }, done) {
      if (category === 'Hashtags') findTags(text, done);
      else if (category === 'People' && !text) void suggestPeople(done);
      else return false;
      return true;
    },
  });
  const { tab, text, isEmpty } = found;
  const feed = { ...found.feed, rows: withoutGone(found.feed.rows) };
  const [category] = tab.categories;
  const isPeople = category === 'People';
  const hasNoCategory = !route.params?.defaultCategory;
  useEffect(() => {
    if (hasNoCategory) searchEvents.loadedExploreTab({ categoryData: first.title });
    tellOfOpening(first);
  }, [hasNoCategory, first]);

  // Keep the search in the URL, so that it survives a reload. Leave out text on the Tags tab, because a URL with a tag
  // opens that tag's own page.
  const keptText = category === 'Hashtags' ? '' : text;
  useEffect(() => {
    navigation.setParams({ currentTab: tab.urlPath, currentText: keptText });
  }, [navigation, tab.urlPath, keptText]);

  const turnTo = (next: SearchTab) => {
    searchEvents.interactedWithCategoryFilter({ categoryData: next.categories, origin: ORIGIN });
    if (next.showFilters) AppSessionManager.setPreferredCategory(next.title);
    found.turnTo(next);
  };

  // Bands (rows of cards) load their own content, so they are shown before the trending titles arrive.
  const bands = useMemo(
    () =>
      ExploreFeedConfig.getDefaultFeedLayoutForCategoryTab(tab).map((band): Row => ({
        kind: 'band',
        key: String(band.key),
        band,
      })),
    [tab],
  );
  const all =
    isEmpty && bands.length
      ? // If the trending items fail to load, the error appears below the bands, in place of the items.
        {
          ...feed,
          rows: [...bands, ...feed.rows],
          failed: feed.failed === 'first' ? ('more' as const) : feed.failed,
          retry() {
            retryBands();
            feed.retry();
          },
        }
      : feed;

  const isTags = category === 'Hashtags';
  const { services } = found.filters;
  const activeHashtag = activeHashtagOf(text, feed.rows);
  const row = useMemo(() => {
    const names = services.map(({ title }) => title);
    const activeStreaming = tab.streamingServices?.filter((service) => names.includes(service.title ?? ''));
    const look = { tab, text, activeStreaming, activeHashtag, onTag: isTags ? undefined : searchForTag };
    return (record: Row) => <FoundRow row={record} {...look} />;
  }, [tab, text, services, activeHashtag, isTags]);

  const [forTags, forPeople, forTitles] =
    route.name === 'SearchModal'
      ? ['Search all posts by #tag', 'Search by name', 'Search by title']
      : ['Search Tags', 'Search People', 'Search'];
  return (
    <SearchPage
      search={{ ...found, turnTo }}
      feed={all}
      typeahead={TYPEAHEAD}
      tabs={enableCategoryBar ? ExploreTabsConfig : undefined}
      box={{
        onBack: () => closeSelf({ navigation, route }),
        searchPlaceholder: isPeople ? forPeople : isTags ? forTags : forTitles,
        defaultSearchValue: searchValue,
        onSearchValueChange: isTags ? found.seek : found.type,
        autoCorrect: !isPeople,
      }}
      row={row}
      label="Results"
      placeholder={isTags || isPeople ? 77 : 200}
      empty={
        isPeople && !text ? (
          <PeoplePrompt />
        ) : isTags && text ? (
          <EmptyHashtagResults searchValue={text} origin={ORIGIN} />
        ) : undefined
      }
      footer={isPeople && all.rows.length ? <MorePeople /> : null}
      onSeen={onSeen}
    />
  );
});

const tellOfOpening = ({ title: category }: SearchTab) =>
  sessionEvents.initiatedSession({ sessionName: 'Discover', category });

const activeHashtagOf = (text: string, [first]: readonly Row[]) =>
  text && first?.kind === 'tag' ? first.tag.name : undefined;

/** Searches for a tag as if the user had selected it in the type-ahead. */
function searchForTag(name: string) {
  ignoreSecondTap();
  EventEmitterManager.emit(null, typeaheadEvents(TYPEAHEAD).onResultSelectedEvent, { result: `#${name}` });
}

function onSeen(row: Row, isViewable: boolean) {
  const origin = ORIGIN;
  if (row.kind === 'band') return EventEmitterManager.emit(null, `VIEWED_BAND_${row.band.key}`, { isViewable });
  if (!isViewable) return;
  if (row.kind === 'lists') listEvents.viewedListCard({ list: row.lists[0]!, origin });
  else if (row.kind === 'asks') askEvents.viewedAskCard({ ask: row.asks[0]!, origin });
  else if (row.kind === 'people') listEvents.viewedCuratedUserList({ title: row.title, origin });
  else if (row.kind === 'curated') tellCurated(row.curated);
}

function tellCurated(curated: Curated) {
  const origin = ORIGIN;
  if (curated.rowType === 'list') listEvents.viewedListCard({ list: curated.wrappedList.list, origin });
  else if (curated.rowType === 'item')
    curated.wrappedItems.forEach(({ item }) => itemEvents.viewedItemCard({ item, origin, viewType: 'List' }));
  else {
    const { meta, category } = curated.wrappedStackedLists;
    listEvents.viewedStackedListCard({ title: meta?.title, categoryData: category, origin });
  }
}

interface SubjectProps {
  tab: SearchTab;
  text: string;
  title: string;
}

const SubjectPage = observer(function SubjectPage({ tab, text, title }: SubjectProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  useEffect(() => tellOfOpening(tab), [tab]);
  const { feed } = useCatalogSearch<Row>({
    tab,
    text,
    rules: RULES,
    origin: ORIGIN,
    keyOf,
    rowsOf: (finds, query) => rowsOf(finds, { ...query, text: title }, tab.title),
  });
  const activeHashtag = activeHashtagOf(text, feed.rows);
  const tag = feed.rows.find((row) => row.kind === 'tag')?.tag;
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(title),
        ...(tag && {
          headerRight: () => (
            <View style={styles.follow}>
              <FollowTag tag={tag} origin="Find" isPlain />
            </View>
          ),
        }),
      }),
      [title, tag],
    ),
  );
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <PagedList
        feed={{ ...feed, rows: withoutGone(feed.rows) }}
        row={(row) =>
          row.kind === 'tag' ? (
            <Text style={[TextStyles.regular, styles.including, { color: Colors.BLACK_65 }]}>
              Results including #{row.tag.name} tag
            </Text>
          ) : (
            <FoundRow row={row} {...{ tab, text, activeHashtag }} />
          )
        }
        onSeen={onSeen}
        label="Results"
        empty={
          title.startsWith('#') ? (
            <EmptyHashtagResults searchValue={title} origin={ORIGIN} />
          ) : (
            <NoMatch text={title} place={tab.title} />
          )
        }
        placeholder={200}
        fixed
        contentContainerStyle={styles.list}
      />
    </View>
  );
});

function PeoplePrompt() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.notice}>
      <View style={[styles.circle, { borderColor: Colors.BLACK_50 }]}>
        <View style={styles.up}>
          <ChevronDownOutlineIcon size={24} color={Colors.BLACK} />
        </View>
      </View>
      <Text style={[TextStyles.h5, TextStyles.center]}>Search for someone to follow!</Text>
    </View>
  );
}

function MorePeople() {
  const { TextStyles } = useTheme().Theme;
  return (
    <Text style={[TextStyles.h6, TextStyles.bold, TextStyles.center, styles.notice]}>
      Recommend more items to find more Korvantars like you!
    </Text>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { ...Columns.grid, paddingBottom: 40 },
  follow: { marginRight: 16 },
  including: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 16 },
  notice: { alignItems: 'center', gap: 16, paddingHorizontal: 40, paddingVertical: 32 },
  up: { transform: [{ rotate: '180deg' }] },
  circle: { width: 50, height: 50, borderRadius: 25, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
});
