import { observer } from 'mobx-react-lite';
import { useDeferredValue } from 'react';
import { searchEvents } from '@/analytics/events/search';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Chip } from '@/ui/kit/Chip';
import { ChoiceSection, ChoiceSheet } from '@/ui/kit/modals/ChoiceSheet';
import { SheetLayer } from './SheetLayer';

/**
 * The filter sheet. A selection takes effect only when the user presses "Apply", but is kept if the sheet closes first.
 */
export const SavesFilters = observer(function SavesFilters(screen: ScreenProps<'SavesFilters'>) {
  const { category, origin } = screen.route.params ?? {};
  const { savesFilterStore: store } = useStores();
  // Deferred, so that the sheet opens before its content renders.
  const isThere = useDeferredValue(true, false);
  const close = () => closeSelf(screen);
  return (
    <SheetLayer label="Filter" onClose={close}>
      <ChoiceSheet
        title="Filter"
        onClose={close}
        action="Apply"
        canAct={store.hasPendingFiltersToApply}
        onAct={() => {
          store.applyPendingFilters();
          close();
        }}
      >
        {isThere ? <Groups category={category} origin={origin} /> : null}
      </ChoiceSheet>
    </SheetLayer>
  );
});

export default Object.assign(SavesFilters, { navigationOptions: { headerShown: false } });

const Groups = observer(function Groups({ category, origin }: { category?: string; origin?: string }) {
  const { savesFilterStore: store } = useStores();
  return store.itemFilters.map((group) => (
    <ChoiceSection key={group.id} title={group.title}>
      {group.filters.map(({ id, title, disabled }) => (
        <Chip
          key={id}
          text={title}
          isOn={store.isFilterActive(id, group.id)}
          // The user must be able to deselect a rating that no title has anymore.
          disabled={disabled && !store.isFilterActive(id, group.id)}
          onPress={() => {
            searchEvents.tappedFilter({ category, filterTitle: title, origin });
            store.onFilterSelect(id, group.id);
          }}
        />
      ))}
    </ChoiceSection>
  ));
});
