import { action, observable, reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { replaceParentOrigin } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { identity } from '@/core/items/identity';
import { ItemStates } from '@/core/ItemStates';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { AddLargeItemView } from '@/features/items/components/views/AddLargeItemView';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { linkFinder } from '@/platform/linkFinder';
import { itemGroups } from '@/records/items/groups';
import { itemStates } from '@/records/items/states';
import { drafts } from '@/session/drafts';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { isTitle } from '../core/finds';
import { useCatalogSearch } from '../core/useCatalogSearch';
import { ItemSelectionConfig } from '../ExploreTabsConfig';
import { SearchPage } from '../results/SearchPage';

type Props = ScreenProps<'ItemSelection'>;

const MAX_EVENT_ATTACHMENTS = 10;

const keyOf = identity.getRowKey;

const WEB_LINKS = 'Type or paste the address of a web page to add it.';

const tabFor = (category = 'Screenplay') => {
  const wanted = isScreenplayCategory(category) || category === 'TV Shows' ? 'Screenplay' : category;
  const plain = { title: wanted, categories: [wanted], showFilters: false, subcategories: [], urlPath: '' };
  return ItemSelectionConfig.find(({ categories }) => categories.includes(wanted)) ?? plain;
};

/**
 * Lets the user select items for a list, a post, an event or My Stuff. Leaving the page in any way completes the
 * selection.
 */
export function ItemSelection(props: Props) {
  // Deferred, so that the page opens before its content renders.
  return useDeferredValue(true, false) ? <Picker {...props} /> : null;
}

const Picker = observer(function Picker({ navigation, route }: Props) {
  const {
    title = 'Add item',
    category,
    selectedItems = [],
    isMyStuff,
    itemState,
    club,
    ...params
  } = route.params ?? {};
  const { forClub, forChat, forEvent, forPrivateClub, useNewItemView } = params;
  const origin = replaceParentOrigin(params.origin ?? 'UKNOWN', 'Item Selection') as string;
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;

  const [first] = useState(() => tabFor(category));
  const search = useCatalogSearch<Item>({
    tab: first,
    rules: {
      browse: isMyStuff ? 'trending-new' : 'userRecs',
      // For an empty search, the server returns all of the user's own items, so these can be filtered on the device. If
      // it returns trending items instead, filtering needs a new request, because they are only a small part of the
      // catalog.
      narrowsBrowsing: (searched) => !isMyStuff && itemGroups.getMyStuffItemsForCategory(searched).length > 0,
    },
    keyOf,
    rowsOf(finds, { category: searched, text, filters }) {
      const items = finds.items.filter(isTitle);
      if (!isMyStuff || text || Object.values(filters).some(({ length }) => length)) return items;
      const own = new Set(itemGroups.getMyStuffItemsForCategory(searched).map(keyOf));
      return items.filter((item) => !own.has(keyOf(item)));
    },
    origin,
    club,
  });
  const { tab, feed, isEmpty } = search;

  // Items aren't added to My Stuff until the page closes, so keep a draft in case the app is terminated before then.
  const draftKey = `selection ${category} ${itemState}`;
  const [chosen] = useState(() =>
    observable.map<string, Item>(
      ((isMyStuff && drafts.get(draftKey)?.items) || selectedItems).map((item) => [keyOf(item), item]),
      { deep: false },
    ),
  );
  /** Whether the selection is complete. If so, taps are ignored while the page closes. */
  const over = useRef(false);
  const maxItems = forClub || forChat ? 1 : forEvent ? MAX_EVENT_ATTACHMENTS : Infinity;
  const leave = useStable(() => closeSelf({ navigation, route }));
  const isFull = chosen.size >= maxItems;
  useEffect(() => {
    if (isFull) leave();
  }, [isFull, leave]);

  const states = ItemStates.ItemStateOptions[category ?? 'Screenplay'] ?? [];
  const state = itemState ? ['bookmarked', 'inProgress', 'doneIt'].indexOf(itemState) : -1;
  const listName = states[state];
  const finish = useStable(() => {
    over.current = true;
    const items = Array.from(chosen.values());
    params.onItemSelectionFinished?.(items);
    if (!isMyStuff) return;
    for (const item of items) {
      if (state === 1) itemStore.markInProgress(item);
      else if (state === 2) {
        itemStore.markDone(item);
        itemEvents.completedItem({ item, origin: 'My Stuff', addTipContext: false, quiz: null, extraProps: {} });
      } else itemStore.bookmark(item);
      RatingTracking.itemAddToList({ item, listName, origin });
    }
    drafts.discard(draftKey);
  });
  useEffect(() => navigation.addListener('beforeRemove', finish), [navigation, finish]);
  // If the user changes a selected item's state on the item's own page, deselect the item, so that it keeps the new
  // state.
  useEffect(() => {
    if (!isMyStuff) return undefined;
    const stateOf = (item: Item) => itemStates.hasActedOnItem(item) && itemStates.getItemState(item);
    const readStates = () => new Map(Array.from(chosen.values(), (item) => [item, stateOf(item)]));
    const dropChanged = (now: ReturnType<typeof readStates>, before: ReturnType<typeof readStates>) => {
      if (over.current) return;
      for (const [item, found] of now) if (before.has(item) && before.get(item) !== found) chosen.delete(keyOf(item));
    };
    return reaction(readStates, dropChanged);
  }, [isMyStuff, chosen]);

  const canFinish = chosen.size > 0 && !forPrivateClub;
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(title),
        ...NavigationHeaders.backHandler(leave),
        ...(canFinish && NavigationHeaders.mainAction('Done', leave)),
      }),
      [title, canFinish, leave],
    ),
  );

  const choose = useStable(
    action((item: Item) => {
      if (over.current) return;
      const key = keyOf(item);
      const take = action(() => void chosen.set(key, item));
      const drop = action(() => void chosen.delete(key));
      const wasChosen = chosen.has(key);
      if (wasChosen) drop();
      else take();
      if (isMyStuff) drafts.save(draftKey, { text: '', items: Array.from(chosen.values()) });
      if (wasChosen) params.onDeselectItem?.(item, take);
      else params.onSelectItem?.(item, drop);
    }),
  );
  const addText = forPrivateClub ? 'Add' : maxItems < Infinity ? 'Attach' : `Add to ${listName ?? 'list'}`;
  const { services } = search.filters;
  // Memoized, so that a tap re-renders only its own row.
  const row = useMemo(() => {
    const names = services.map(({ title: name }) => name);
    const activeStreaming = tab.streamingServices?.filter((service) => names.includes(service.title ?? ''));
    const look = { origin, activeStreaming, style: styles.row };
    const stateOf = (item: Item) =>
      listName && itemStates.hasActedOnItem(item) ? itemStates.getItemState(item) : null;
    const isInState = (item: Item) => !!listName && stateOf(item) === listName;
    // Tell users in which list a title already is, because adding it to another one removes it there.
    const textFor = (item: Item) => {
      const before = stateOf(item);
      return before ? `Move from ${before} to ${listName}` : addText;
    };
    return (item: Item) =>
      useNewItemView ? (
        <LargeItemViewStars item={item} {...look} disableRecBy disableReview />
      ) : (
        <AddLargeItemView
          item={item}
          {...look}
          isAdded={chosen.has(keyOf(item)) || isInState(item)}
          addText={textFor(item)}
          updateAddStatus={isInState(item) ? undefined : choose}
        />
      );
  }, [services, tab, origin, useNewItemView, chosen, listName, addText, choose]);

  // Users without items of their own see trending items instead.
  const isOwn = !isMyStuff && !!feed.rows[0] && itemStates.hasActedOnItem(feed.rows[0]);
  const own = isScreenplayCategory(tab.categories) ? 'TV shows and movies' : tab.title.toLowerCase();
  return (
    <SearchPage
      search={search}
      typeahead="ITEM_SELECTION"
      box={
        category === 'Misc'
          ? {
              autoCorrect: false,
              // Apps often copy a link together with its title.
              onSearch: (text) => search.submit(linkFinder.find(text).find(({ type }) => type === 'url')?.text ?? text),
            }
          : undefined
      }
      tabs={forChat || forEvent ? ItemSelectionConfig : undefined}
      useTopCategoryBar
      isBelowHeader
      row={row}
      label="Titles"
      placeholder={200}
      empty={
        category === 'Misc' ? (
          <Text role="status" style={[TextStyles.regular, styles.hint]}>
            {search.text ? `No web page was found at “${search.text}”. ` : ''}
            {WEB_LINKS}
          </Text>
        ) : undefined
      }
      caption={
        isEmpty && feed.rows.length ? (
          <Text style={[TextStyles.regular, styles.caption, { color: Colors.BLACK_50 }]}>
            {isOwn ? `Your ${own}` : 'Trending items'}
          </Text>
        ) : null
      }
      onSeen={(item, isInView) => isInView && itemEvents.viewedItemCard({ item, origin, viewType: 'List' })}
    />
  );
});

export default Object.assign(ItemSelection, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(route.params?.title ?? 'Add item'),
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: Constants.PAGE_SIDE },
  caption: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 16 },
  hint: { padding: Constants.PAGE_SIDE, textAlign: 'center' },
});
