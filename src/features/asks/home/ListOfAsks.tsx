import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View, type FlatList } from 'react-native';
import { setPageOrigin, setSublocation } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Page } from '@/core/PagedFeed';
import type { Ask } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { AskBandCard } from '@/features/discover/components/bands/AskBandCard';
import { AskBandFilters } from '@/features/discover/components/bands/AskBandFilters';
import { hearUnmuted } from '@/features/discover/components/useHidden';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { upsertAsk } from '@/records/upsertNested';
import { storable, storedPage } from '@/session/cache/storedPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AskCategoryTabs, tabNamed } from './AskCategoryTabs';
import { ComposeBox } from './ComposeBox';
import { MyAsks } from './MyAsks';

type Params = NonNullable<ScreenProps<'ListOfAsks'>['route']['params']>;

interface Props extends Omit<Params, 'key'> {
  /** Key of the carousel from which the user opened the list. */
  band?: string;
  onGenreChange?(genre?: string): void;
}

const { NAV, EVENTS, DISCOVER_BANDS, HEARTBEAT_EVENTS } = Constants;
const CARD_HEIGHT = 350;
const TWO_COLUMN_WIDTH = Constants.READING_WIDTH;
/** Delay that lets the list render its new rows before it scrolls. */
const SCROLL_DELAY_MS = 300;
/**
 * Up to this many of the user's own asks, and as many by others, are stored in case the app starts without a
 * connection.
 */
const MAX_STORED = 10;
const keyOf = ({ _id }: Ask) => _id;

export const AskList = observer(function AskList({ origin: from = 'List Of Asks', band, ...params }: Props) {
  const { categoryTab, hideHeader, onGenreChange } = params;
  const { askStore } = useStores();
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  // Links may contain the category in lowercase, such as "books".
  const [{ title: category, categories }] = useState(
    () => categoryTab ?? tabNamed(params.category ?? AppSessionManager.getPreferredCategory()) ?? AskCategoryTabs[0]!,
  );
  const [genre, setGenre] = useState(params.genre);
  const chooseGenre = (next?: string) => {
    ignoreSecondTap();
    setGenre(next);
    onGenreChange?.(next);
  };
  const origin = setPageOrigin(from, 'List of Asks');
  const title = `Latest ${category} Asks`;
  const isKorvanta = band === DISCOVER_BANDS.RECENT_KORVANTA_ASKS;

  const asks = isKorvanta
    ? askStore.getKorvantaAsksForCategory(category)
    : genre
      ? askStore.getAsksForCategoryAndGenre(category, genre)
      : askStore.getAsksForCategory(category);
  const [recent] = useState(() =>
    storedPage(`${Constants.OPEN_ASKS}_${category}`, (stored: Ask[]): Page<Ask, string> => {
      // Don't replace asks that were loaded since the app started.
      askStore.updateAsks(stored, (ask) => askStore.getStoredAskById(ask._id) ?? upsertAsk(ask));
      return { rows: stored };
    }),
  );
  const feed = usePagedFeed<Ask>(
    {
      keyOf,
      recent: genre || isKorvanta ? undefined : recent,
      load(_cursor, done) {
        EventEmitterManager.emit(null, EVENTS.HIDE_ASKS_TAB_PIP);
        const answer = isKorvanta
          ? askStore.fetchKorvantaAsksForCategory(category)
          : genre
            ? askStore.fetchAsksForCategoryAndGenre(category, genre)
            : askStore.fetchAsksForCategory(category);
        const own = hideHeader ? undefined : askStore.fetchMyAsksForCategory(category);
        void answer.then((error) => done(error, { rows: [] }));
        if (hideHeader || genre || isKorvanta) return;
        void Promise.all([answer, own]).then((errors) => {
          const [mine, latest] = [askStore.getMyAsksForCategory(category), askStore.getAsksForCategory(category)];
          if (!errors.some(Boolean))
            recent.store(storable([mine, latest].flatMap((found) => found.slice(0, MAX_STORED))));
        });
      },
    },
    genre,
  );

  const [refreshCount, setRefreshCount] = useState(0);
  const refresh = useStable(() => {
    setRefreshCount((count) => count + 1);
    feed.refresh();
  });
  useEffect(() => hearUnmuted(refresh), [refresh]);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, HEARTBEAT_EVENTS.SESSION_ACTIVE, refresh);
    return () => subscription.remove();
  }, [refresh]);

  const columns = width < TWO_COLUMN_WIDTH ? 1 : 2;
  const row = useStable((ask: Ask) => (
    <AskBandCard
      data={ask}
      origin={setSublocation(origin, title)}
      showGenres
      suggestionsStyle={styles.posters}
      style={[styles.card, columns > 1 && styles.narrow]}
    />
  ));
  const list = useRef<FlatList>(null);
  const ownHeight = useRef(0);
  useEffect(() => {
    // If a genre is selected, scroll to the chips above the asks. Otherwise, scroll to the top.
    const place = () => list.current?.scrollToOffset({ offset: genre ? ownHeight.current : 0, animated: true });
    const timer = setTimeout(place, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [genre]);
  useEffect(() => {
    if (hideHeader) return undefined;
    const toTop = ([tab]: [string]) => tab === 'Asks' && list.current?.scrollToOffset({ offset: 0, animated: true });
    const subscription = EventEmitterManager.addListener(null, NAV.TAB_ON_PRESS, toTop);
    return () => subscription.remove();
  }, [hideHeader]);

  const head = (
    <View style={[styles.head, { backgroundColor: Colors.WHITE }]}>
      <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold, styles.title]}>
        {title}
      </Text>
      <AskBandFilters
        bandKey="filters"
        categories={categories}
        origin={setSublocation(origin, category)}
        showAll
        refreshCount={refreshCount}
        activeGenre={genre}
        onGenrePress={chooseGenre}
        onClearGenre={() => chooseGenre()}
      />
    </View>
  );
  const nothing = genre
    ? `Nobody is asking for ${genre} at the moment.`
    : 'Nobody is asking for anything at the moment. Be the first!';
  return (
    <PagedList
      ref={list}
      feed={{ ...feed, refresh, rows: asks }}
      row={row}
      label={title}
      empty={
        <>
          {hideHeader ? null : head}
          <Notice text={nothing} />
        </>
      }
      placeholder={CARD_HEIGHT}
      columns={columns}
      gap={20}
      header={
        hideHeader ? null : (
          <View style={styles.own} onLayout={({ nativeEvent }) => (ownHeight.current = nativeEvent.layout.height)}>
            <ComposeBox category={category} />
            <MyAsks {...{ category, origin }} />
          </View>
        )
      }
      sections={hideHeader ? undefined : { of: () => title, heading: () => head, sticky: true }}
      style={Layout.background}
      contentContainerStyle={styles.page}
    />
  );
});

export function ListOfAsks({ navigation, route }: ScreenProps<'ListOfAsks'>) {
  // React doesn't pass on a prop called `key`.
  const { key: band, ...params } = route.params ?? {};
  // Updates the header and, in browsers, the URL.
  const follow = (genre?: string) => navigation.setParams({ genre, title: genre });
  return <AskList {...params} band={band} onGenreChange={follow} />;
}
ListOfAsks.navigationOptions = ({ route }: Pick<ScreenProps<'ListOfAsks'>, 'route'>) =>
  NavigationHeaders.defaultHeader(route.params?.title ?? route.params?.genre ?? 'Asks');

export default ListOfAsks;

const styles = StyleSheet.create({
  page: { ...Columns.grid, paddingBottom: Constants.ACTION_TAB_BAR_HEIGHT + 170 },
  own: { paddingBottom: 12 },
  head: { paddingTop: 16, paddingBottom: 12 },
  title: { marginHorizontal: Constants.PAGE_SIDE },
  card: { width: 'auto', height: 'auto', aspectRatio: 1, marginHorizontal: Constants.PAGE_SIDE },
  // Leaves room for three lines of text and the genres above the posters.
  narrow: { aspectRatio: 0.85 },
  posters: { height: 90 },
});
