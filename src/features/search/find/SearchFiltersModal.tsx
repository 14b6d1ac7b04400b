import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ChevronLeftIcon } from '@/ui/icons/Chevrons';
import { ModalLayer } from '@/ui/kit/ModalLayer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Chip } from '../results/Chip';
import type { LocalSearchStore } from './LocalSearchStore';

interface Props {
  searchStore: LocalSearchStore;
  closeModal(): void;
}

/** The sheet in which filters are chosen. Only "Apply" changes what is searched for. */
export const SearchFiltersModal = observer(function SearchFiltersModal({ searchStore: store, closeModal }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const insets = useSafeAreaInsets();
  const canApply = store.hasPendingFiltersToApply;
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
        style={[StyleSheet.absoluteFill, { backgroundColor: Colors.BLACK_50 }]}
        onPress={close}
      />
      <View style={[styles.sheet, { marginTop: insets.top + 48, backgroundColor: Colors.WHITE }]}>
        <View style={styles.header}>
          <TouchableButton aria-label="Back" style={styles.back} onPress={close}>
            <ChevronLeftIcon fill={Colors.BLACK} />
          </TouchableButton>
          <Text role="heading" style={[TextStyles.h5, TextStyles.semiBold]}>
            Filter
          </Text>
          <TouchableButton
            disabled={!canApply}
            style={styles.apply}
            onPress={() => {
              store.applyPendingFilters();
              closeModal();
            }}
          >
            <Text style={[TextStyles.h5, { color: canApply ? Colors.PRIMARY_BLUE : Colors.AEAEB2 }]}>Apply</Text>
          </TouchableButton>
        </View>
        <ScrollView contentContainerStyle={{ paddingBottom: insets.bottom + 32 }}>
          {store.isGlobalSearch ? (
            <Section title="Category" end={clear}>
              {store.regularCategoryFilters.map(({ id, title }) => (
                <Chip
                  key={id}
                  text={title}
                  isOn={store.pendingCategory === id}
                  onPress={() => store.setPendingCategory(id)}
                />
              ))}
            </Section>
          ) : null}
          {store.filterGroups.map((group, at) => (
            <Section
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
            </Section>
          ))}
        </ScrollView>
      </View>
    </ModalLayer>
  );
});

const NO_SERVICES = 'Streaming service filters have been temporarily disabled.';

function Section(props: { title: string; end?: ReactNode; note?: string; children: ReactNode }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View
      role="group"
      aria-label={props.title}
      style={[styles.section, { borderTopColor: Colors.PITCH_BLACK_15 ?? Colors.E3E3E3 }]}
    >
      <View style={styles.heading}>
        <Text style={[TextStyles.h5, TextStyles.semiBold]}>{props.title}</Text>
        {props.end}
      </View>
      <View style={styles.chips}>{props.children}</View>
      {props.note ? (
        <Text style={[TextStyles.small, TextStyles.semiBold, TextStyles.center, { color: Colors.BLACK_60 }]}>
          {props.note}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flex: 1,
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  header: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  back: { width: 76, height: 50, paddingLeft: 20, justifyContent: 'center' },
  apply: { width: 76, height: 50, paddingRight: 20, alignItems: 'flex-end', justifyContent: 'center' },
  section: { borderTopWidth: 1, paddingHorizontal: 20, paddingBottom: 16, gap: 12 },
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  clear: { height: 44, justifyContent: 'center' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
