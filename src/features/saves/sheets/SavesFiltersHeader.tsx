import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { searchEvents } from '@/analytics/events/search';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { TriangleDownIcon, TriangleUpIcon } from '@/ui/icons/Triangles';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import type { ItemState } from '../cards/categories';
import { sortLabel } from './sortLabel';

interface Props {
  category: string;
  itemState: ItemState;
  origin: string;
}

export const SavesFiltersHeader = observer(function SavesFiltersHeader({ category, itemState, origin }: Props) {
  const { savesFilterStore: store } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const count = store.numActiveFilters;
  const accent = Colors.CATEGORY_COLORS.Screenplay;
  const Triangle = store.sortDirection === 'asc' ? TriangleUpIcon : TriangleDownIcon;
  const sort = sortLabel(store.activeSort, category, itemState);

  return (
    <View style={[styles.bar, { backgroundColor: Colors.WHITE }]}>
      <TouchableButton
        aria-label={count ? `Filter, ${count} on` : 'Filter'}
        hitSlop={4}
        style={[styles.pill, count ? { borderWidth: 2, borderColor: accent } : { borderColor: Colors.C7C7CC }]}
        onPress={() => push('SavesFilters', { category, itemState, origin })}
      >
        <Text style={[TextStyles.regular, TextStyles.semiBold]}>
          Filter{count ? <Text style={{ color: accent }}> {count}</Text> : null}
        </Text>
      </TouchableButton>
      {count ? (
        <TouchableButton
          style={styles.text}
          onPress={() => {
            searchEvents.clearedSearchFilters({ categoryData: category, origin });
            store.clearAllFilters();
          }}
        >
          <Text style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>Clear All</Text>
        </TouchableButton>
      ) : null}
      <View style={styles.room} />
      <TouchableButton
        aria-label={`Sort by: ${sort}, ${store.sortDirection === 'asc' ? 'ascending' : 'descending'}`}
        style={[styles.text, styles.shrinking]}
        onPress={() => push('SavesSorting', { category, itemState })}
      >
        <Text numberOfLines={1} style={[TextStyles.regular, TextStyles.semiBold, styles.shrinking]}>
          {sort}
        </Text>
        <Triangle size={6} stroke={Colors.BLACK} />
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    ...Columns.grid,
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  pill: { height: 36, borderRadius: 18, borderWidth: 1, paddingHorizontal: 16, justifyContent: 'center' },
  text: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 8 },
  /** On small phones, the sort label is shortened, so that the triangle after it stays visible. */
  shrinking: { flexShrink: 1 },
  room: { flex: 1 },
});
