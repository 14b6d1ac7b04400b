import { observer } from 'mobx-react-lite';
import { useDeferredValue, useEffect, useMemo, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { CategoryHelper } from '@/core/CategoryHelper';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { ItemStates } from '@/core/ItemStates';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { type FirstStates, LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AddItemCard } from '../cards/AddItemCard';
import { STATES } from '../cards/categories';
import { ownFeed } from '../cards/ownFeed';
import { SavesLoading } from '../detail/SavesLoading';
import { SavesActiveFilterRow } from '../sheets/SavesActiveFilterRow';
import { SavesFiltersHeader } from '../sheets/SavesFiltersHeader';
import { ImportedMessage, useNewInList } from './ImportedMessage';
import { shareItems } from './shareItems';
import { useMasterList } from './useMasterList';

type Props = ScreenProps<'SavesItems'>;

/** Returns the route's parameters, with defaults for those that a link omits. */
function readParams({ params = {} }: Props['route']) {
  const category = CategoryHelper.format(params.category) ?? 'Screenplay';
  const itemState = STATES.find((state) => state === params.itemState) ?? 'bookmarked';
  const title = params.title ?? ItemStates.ItemStateOptions[category]?.[STATES.indexOf(itemState)] ?? 'My Stuff';
  return { category, itemState, title, origin: title.replace(/^✓ /, '') };
}

/** The user's items in one state, such as "Want to Watch". */
export const SavesItems = observer(function SavesItems({ route }: Props) {
  const list = readParams(route);
  return itemRecords.allItemsLoaded ? (
    <MasterList key={`${list.category} ${list.itemState}`} {...list} />
  ) : (
    <SavesLoading />
  );
});

export default Object.assign(SavesItems, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) => NavigationHeaders.defaultHeader(readParams(route).title),
});

const MasterList = observer(function MasterList({ category, itemState, title, origin }: ReturnType<typeof readParams>) {
  const { savesFilterStore: store } = useStores();
  const { Layout } = useTheme().Theme;
  useEffect(() => track('Visited Master List', { Location: origin }), [origin]);
  const shown = useMasterList(category, itemState);
  const { rows } = shown;
  // Deferred, so that the filter bar responds immediately.
  const drawn = useDeferredValue(shown, null);
  const added = useNewInList(rows, itemState);

  const addLabel = category === 'Screenplay' ? 'Add TV & movies' : `Add ${category.toLowerCase()}`;
  const [isSharing, setSharing] = useState(false);
  const showMenu = useStable(() => {
    const options = [addLabel, 'Share list', 'Cancel'];
    overlays.showActionSheet({ options, cancelButtonIndex: 2 }, (index) => {
      if (index === 0) {
        push('ItemSelection', { category, origin: 'My Stuff', itemState, title: addLabel, isMyStuff: true });
      }
      if (index !== 1) return;
      // Removed items stay visible, so that the user can undo the removal, but they aren't shared.
      const listed = new Set(itemGroups.getItemsForCategoryAndAction(category, itemState));
      setSharing(true);
      const items = rows.filter((item) => listed.has(item));
      void shareItems({ items, title, category, origin }).then(() => setSharing(false));
    });
  });
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(title),
        ...(isSharing ? NavigationHeaders.rightLoader() : { headerRight: () => <MenuButton onPress={showMenu} /> }),
      }),
      [title, isSharing, showMenu],
    ),
  );

  const { hasAppliedFilters, activeStreamingProviders } = store;
  const [firstStates] = useState<FirstStates>(() => new Map());
  const row = useMemo(
    () => (item: Item) => (
      <LargeItemViewStars
        item={item}
        origin={origin}
        enableUndo
        firstStates={firstStates}
        fromMasterList
        enableIndicator={added > 0}
        activeStreaming={activeStreamingProviders}
        style={styles.row}
      />
    ),
    [origin, added, activeStreamingProviders, firstStates],
  );
  const about = { category, itemState, origin };
  const bar = <SavesFiltersHeader {...about} />;
  const isBarFixed = hasAppliedFilters || Device.isAndroid();
  return (
    <View style={Layout.background}>
      {isBarFixed ? bar : null}
      {drawn ? (
        <PagedList
          key={drawn.turn}
          feed={ownFeed(drawn.rows)}
          row={row}
          label={title}
          empty={hasAppliedFilters ? <NoMatches onEdit={() => push('SavesFilters', about)} /> : ''}
          placeholder={220}
          fixed
          header={
            <>
              {isBarFixed ? null : bar}
              {hasAppliedFilters ? <SavesActiveFilterRow /> : null}
              <ImportedMessage count={added} category={category} />
            </>
          }
          footer={hasAppliedFilters ? null : <AddItemCard {...about} style={styles.add} />}
          contentContainerStyle={styles.list}
        />
      ) : null}
    </View>
  );
});

function MenuButton({ onPress }: { onPress(): void }) {
  const { Colors } = useTheme().Theme;
  return (
    <TouchableButton aria-label="More" style={styles.menu} onPress={onPress}>
      <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.dots} />
    </TouchableButton>
  );
}

function NoMatches({ onEdit }: { onEdit(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="status" style={styles.nothing}>
      <Text style={[TextStyles.h4, TextStyles.semiBold]}>No matches available.</Text>
      <Text style={[TextStyles.h6, styles.text]}>
        Please{' '}
        <Text role="link" style={{ color: Colors.PRIMARY_BLUE }} onPress={onEdit}>
          edit your filters
        </Text>{' '}
        for results.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { ...Columns.grid, paddingBottom: 64 },
  // Leaves room for each item's menu button, which overlaps the top right of its row.
  row: { paddingLeft: Constants.PAGE_SIDE, paddingRight: 36, paddingTop: 24, paddingBottom: 16 },
  add: { paddingHorizontal: Constants.PAGE_SIDE },
  menu: { ...touchSquare, marginRight: 8 },
  dots: { width: 32, height: 32 },
  nothing: { alignItems: 'center', gap: 12, padding: 48 },
  text: { lineHeight: 22 },
});
