import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { Chip } from '@/ui/kit/Chip';

export const SavesActiveFilterRow = observer(function SavesActiveFilterRow() {
  const { savesFilterStore: store } = useStores();
  const chips = Array.from(store.activeItemFilters).flatMap(([groupId, values]) => {
    const group = store.itemFilters.find(({ id }) => id === groupId);
    // A filter disappears from its group once no item matches it. Its id is then displayed instead of its title.
    return values.map((id) => ({ groupId, id, title: group?.filters.find((one) => one.id === id)?.title ?? id }));
  });
  const remove = usePressGuard((id: string, groupId: string) => {
    store.onFilterSelect(id, groupId);
    store.applyPendingFilters();
    if (!store.hasAppliedFilters) ignoreSecondTap(); // this row disappears, and the list moves up
  }, DOUBLE_TAP_MS);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {chips.map(({ groupId, id, title }) => (
        <Chip
          key={`${groupId} ${id}`}
          text={title}
          isOn
          icon={<CloseXIcon size={14} fill="white" />}
          onPress={() => remove(id, groupId)}
        />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({ row: { gap: 8, paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 8 } });
