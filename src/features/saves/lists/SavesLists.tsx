import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { jumpToTab } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AddListCard } from '../cards/AddListCard';
import { SavesListCard } from '../cards/SavesListCard';

type Props = ScreenProps<'SavesLists'>;

const ORIGIN = 'My Stuff | Lists';
const TABS = ['All', 'Custom', 'Saved'] as const;

export const SavesLists = observer(function SavesLists(screen: Props) {
  const { category = 'TV & Movies' } = screen.route.params ?? {};
  const { listStore } = useStores();
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const [tab, setTab] = useState<(typeof TABS)[number]>('All');
  useEffect(() => listStore.initializeListsForCategoryIfNeeded(category), [listStore, category]);

  const rows = {
    All: listStore.getListsForCategory,
    Custom: listStore.getCreatedListsForCategory,
    Saved: listStore.getSavedListsForCategory,
  }[tab](category);
  const add = <AddListCard category={category} origin={ORIGIN} style={styles.row} />;
  const explore = () => {
    closeSelf(screen);
    jumpToTab('Community', { defaultCategory: category });
  };
  return (
    <View style={Layout.background}>
      <View role="tablist" style={styles.tabs}>
        {TABS.map((name) => (
          <TouchableButton
            key={name}
            role="tab"
            aria-selected={name === tab}
            style={[styles.tab, name === tab && { borderBottomColor: Colors.PERSIMMON }]}
            onPress={() => setTab(name)}
          >
            <Text style={[TextStyles.h5, name === tab ? TextStyles.semiBold : { color: Colors.BLACK_50 }]}>{name}</Text>
          </TouchableButton>
        ))}
      </View>
      <PagedList
        // The key resets the scroll position when the tab changes.
        key={tab}
        feed={{ ...listStore.feedOf(category), rows }}
        row={renderRow}
        label={`${tab} lists`}
        failure="Your lists could not be loaded."
        empty={
          tab === 'Saved' ? (
            <View style={styles.empty}>
              <Text style={[TextStyles.h4, TextStyles.semiBold]}>No saved lists.</Text>
              <TouchableButton role="link" style={styles.link} onPress={explore}>
                <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>Explore community lists</Text>
              </TouchableButton>
            </View>
          ) : (
            ''
          )
        }
        placeholder={137}
        footer={tab === 'Saved' ? null : add}
        contentContainerStyle={styles.list}
      />
    </View>
  );
});

const nameOf = (category = 'TV & Movies') =>
  isScreenplayCategory(category) ? 'TV & Movie' : (Constants.SINGULAR_CATEGORY[category] ?? category);

export default Object.assign(SavesLists, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(`${nameOf(route.params?.category)} Lists`),
});

const renderRow = (list: List) => (
  <View style={styles.row}>
    <SavesListCard list={list} origin={ORIGIN} />
    <Separator />
  </View>
);

const styles = StyleSheet.create({
  tabs: { ...Columns.grid, flexDirection: 'row' },
  tab: {
    flex: 1,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  list: { ...Columns.grid, paddingBottom: 64 },
  row: { paddingHorizontal: Constants.PAGE_SIDE },
  empty: { alignItems: 'center', gap: 8, padding: 48 },
  link: { minHeight: 44, justifyContent: 'center' },
});
