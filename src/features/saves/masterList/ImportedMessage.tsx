import { untracked } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { countTitles, type ItemState } from '../cards/categories';
import { countNew } from '../cards/newItems';

/** Returns how many items in the list are new. They are no longer new once the user has left the list. */
export function useNewInList(items: readonly Item[], itemState: ItemState) {
  const { itemStore } = useStores();
  const [{ count, fromToday }] = useState(() => ({
    count: countNew(items, itemState, itemStore),
    fromToday: untracked(() => items.filter(itemStore.isNewFromToday)),
  }));
  useEffect(() => {
    if (!count) return undefined;
    itemStore.clearImportPipForMasterList(itemState);
    // Mark only these items as seen, not the whole state, because lists in other categories may also have new items
    // that were added on the Today tab.
    return () => fromToday.forEach(itemStore.clearTodayPipFromItem);
  }, [count, fromToday, itemStore, itemState]);
  return count;
}

export const ImportedMessage = observer(function ImportedMessage({
  count,
  category,
}: {
  count: number;
  category: string;
}) {
  const { savesFilterStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [isClosed, setClosed] = useState(false);
  if (!count || isClosed || savesFilterStore.hasAppliedFilters) return null;
  return (
    <View role="status" style={[styles.message, { backgroundColor: Colors.GOOD_READS }]}>
      <Text style={[TextStyles.regular, styles.text]}>
        <Text style={TextStyles.semiBold}>
          {category === 'Screenplay'
            ? `${count} ${count === 1 ? 'movie or show' : 'movies or shows'}`
            : countTitles(count, category).toLowerCase()}
        </Text>{' '}
        added to this list
      </Text>
      <TouchableButton
        aria-label="Close"
        hitSlop={12}
        onPress={() => {
          ignoreSecondTap();
          setClosed(true);
        }}
      >
        <CloseXIcon size={20} fill={Colors.BLACK} />
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  message: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingVertical: 14,
  },
  text: { flex: 1 },
});
