import { observer } from 'mobx-react-lite';
import { useDeferredValue, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import { focus } from '@/session/focus';
import { PagedList } from '@/ui/kit/PagedList';
import { Separator } from '@/ui/kit/Separator';
import { TabPage } from '@/ui/kit/TabPage';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AddItemCard } from '../cards/AddItemCard';
import { SavesConfig, STATES } from '../cards/categories';
import { ownFeed } from '../cards/ownFeed';
import { SavesItemSection } from '../cards/SavesItemSection';
import { SavesListSection } from '../cards/SavesListSection';
import { SavesMasterListSection } from '../cards/SavesMasterListSection';
import { SavesLoading } from './SavesLoading';
import { SavesMessage, useMessages } from './SavesMessage';
import { useCategoryTabs } from './useCategoryTabs';

const ORIGIN = 'My Stuff';

/**
 * The My Stuff tab: the user's items by state, such as "Want to Watch", the lists they have created or saved, and all
 * of their items in a category.
 */
export const SavesDetail = observer(function SavesDetail({ route }: ScreenProps<'My Stuff' | 'SavesDetail'>) {
  const { savesFilterStore } = useStores();
  const [active, onCategoryChange] = useCategoryTabs({ categoryTabs: SavesConfig, route, origin: ORIGIN });
  useEffect(() => EventEmitterManager.emit(null, Constants.EVENTS.HIDE_SAVES_TAB_PIP), []);
  const messages = useMessages();
  const isLoaded = itemRecords.allItemsLoaded;
  useEffect(() => {
    if (isLoaded) savesFilterStore.setupSearchIfNeeded();
  }, [isLoaded, savesFilterStore]);

  // Deferred, so that the header responds immediately.
  const renderedCategory = useDeferredValue(active.title, null);

  const tabs = { categories: SavesConfig, activeCategory: active, onCategoryChange, isFullWidth: true };
  return (
    <TabPage header={<ExploreSearchHeader origin={ORIGIN} tabs={tabs} />}>
      {isLoaded ? null : <SavesLoading />}
      {isLoaded && renderedCategory ? (
        <Sections key={renderedCategory} category={renderedCategory} messages={messages} />
      ) : null}
    </TabPage>
  );
});

export default SavesDetail;

/**
 * Taller than a real row, so that the list renders few rows at first: the sections above them already fill the window.
 */
const INITIAL_ROW_HEIGHT = 800;

interface SectionsProps {
  category: string;
  messages: ReturnType<typeof useMessages>;
}

/** Renders the sections as the header of a single list, so that only the items near the visible area are rendered. */
const Sections = observer(function Sections({ category, messages }: SectionsProps) {
  const { itemStore, listStore } = useStores();
  const [isRefreshing, setRefreshing] = useState(false);
  const list = useRef<FlatList>(null);
  const items = itemGroups.getItemsForCategory(category);

  useEffect(() => {
    const toTop = ([tab]: [string]) => {
      if (tab === ORIGIN && focus.tab === ORIGIN) list.current?.scrollToOffset({ offset: 0, animated: true });
    };
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.TAB_ON_PRESS, toTop);
    return () => subscription.remove();
  }, []);

  const refresh = async () => {
    if (isRefreshing) return;
    setRefreshing(true);
    await Promise.all([itemStore.resetAndFetchUserItems(), listStore.refetchListsForCategory(category)]);
    setRefreshing(false);
  };
  return (
    <PagedList
      ref={list}
      feed={{ ...ownFeed(items), busy: isRefreshing ? 'refresh' : null, refresh }}
      row={renderRow}
      label={`All ${category}`}
      empty=""
      placeholder={INITIAL_ROW_HEIGHT}
      header={
        <>
          <SavesMessage category={category} {...messages} />
          <View style={styles.section}>
            <SavesMasterListSection category={category} />
          </View>
          <SectionSeparator />
          <View style={styles.section}>
            <SavesListSection category={category} />
          </View>
          <SectionSeparator />
          <View style={styles.section}>
            <SavesItemSection category={category} />
          </View>
        </>
      }
      footer={<AddItemCard category={category} origin={ORIGIN} style={styles.add} />}
      contentContainerStyle={styles.list}
    />
  );
});

const ItemRow = observer(function ItemRow({ item }: { item: Item }) {
  const { itemStore } = useStores();
  const state = STATES.findLast((one) => item[one]);
  // Imported items are marked as new until the user opens the list that contains them, such as "Want to Watch".
  const isSeen = !!item.migratedFrom && !!state && !itemStore.canShowImportPipForMasterLists(state);
  return (
    <View style={styles.section}>
      <LargeItemViewStars item={item} origin={ORIGIN} enableIndicator={!isSeen} style={styles.row} />
      <Separator />
    </View>
  );
});
const renderRow = (item: Item) => <ItemRow item={item} />;

function SectionSeparator() {
  const { Colors } = useTheme().Theme;
  return <View style={[styles.bar, { backgroundColor: Colors.EEEEEE }]} />;
}

const styles = StyleSheet.create({
  list: { ...Columns.grid, paddingBottom: 40 },
  section: { paddingHorizontal: Constants.PAGE_SIDE },
  row: { paddingTop: 20, paddingBottom: 20 },
  add: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 20 },
  bar: { height: 8 },
});
