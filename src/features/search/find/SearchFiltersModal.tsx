import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Chip } from '@/ui/kit/Chip';
import { ModalLayer } from '@/ui/kit/ModalLayer';
import { ChoiceSection, ChoiceSheet } from '@/ui/kit/modals/ChoiceSheet';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { LocalSearchStore } from './LocalSearchStore';

interface Props {
  searchStore: LocalSearchStore;
  closeModal(): void;
}

export const SearchFiltersModal = observer(function SearchFiltersModal({ searchStore: store, closeModal }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const close = () => {
    store.resetPendingFilters();
    closeModal();
  };
  const count = store.pendingFilters.length;
  const clear = count ? (
    <TouchableButton style={styles.clear} onPress={() => store.clearPendingFilters()}>
      <Text style={[TextStyles.regular, { color: Colors.PERSIMMON }]}>Clear Selection ({count})</Text>
    </TouchableButton>
  ) : null;

  return (
    <ModalLayer aria-label="Filter" animationType="fade" onClose={close}>
      <Pressable
        role="button"
        aria-label="Close"
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, { backgroundColor: DefaultColors.BLACK_50 }]}
        onPress={close}
      />
      <ChoiceSheet
        title="Filter"
        onClose={close}
        action="Apply"
        // A search in all categories can be narrowed to the selected one without further filters.
        canAct={store.isGlobalSearch || store.hasPendingFiltersToApply}
        onAct={() => {
          store.applyPendingFilters();
          closeModal();
        }}
      >
        {store.isGlobalSearch ? (
          <ChoiceSection title="Category" end={clear}>
            {store.regularCategoryFilters.map(({ id, title }) => (
              <Chip
                key={id}
                text={title}
                isOn={store.pendingCategory === id}
                onPress={() => {
                  // Don't select the same category again, because that would remove the filters.
                  if (id !== store.pendingCategory) store.setPendingCategory(id);
                }}
              />
            ))}
          </ChoiceSection>
        ) : null}
        {store.filterGroups.map((group, at) => (
          <ChoiceSection
            key={group.id}
            title={group.title}
            end={at || store.isGlobalSearch ? null : clear}
            note={group.areFiltersMutallyExclusive && store.isInTheatersActive ? NO_SERVICES : undefined}
          >
            {group.filters.map((filter) => (
              <Chip
                key={filter.id}
                text={filter.title}
                isOn={store.isFilterPending(filter.id, group.id)}
                disabled={group.disabled}
                onPress={() => store.onFilterSelect(filter, group)}
              />
            ))}
          </ChoiceSection>
        ))}
      </ChoiceSheet>
    </ModalLayer>
  );
});

const NO_SERVICES = 'Streaming service filters have been temporarily disabled.';

const styles = StyleSheet.create({ clear: { height: 44, justifyContent: 'center' } });
