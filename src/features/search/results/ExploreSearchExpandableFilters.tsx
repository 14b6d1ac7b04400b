import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Chip } from '@/ui/kit/Chip';
import { useTheme } from '@/ui/theme/useTheme';
import { colorOfTab } from '../components/header/tabs';
import type { Filters } from '../core/filters';
import type { SearchTab } from '../ExploreTabsConfig';

interface Props {
  activeCategory: SearchTab;
  filters: Filters;
  /** Whether a search is in progress. Dims the filters until it finishes. */
  finding?: boolean;
  onToggle<Kind extends keyof Filters>(kind: Kind, entry: Filters[Kind][number]): void;
}

export function ExploreSearchExpandableFilters({ activeCategory: tab, filters, finding, onToggle }: Props) {
  const { Colors } = useTheme().Theme;
  const color = colorOfTab(tab);
  const services = (tab.streamingServices ?? []).flatMap(({ title, watchAvailabilityKey, aliases }) =>
    title && watchAvailabilityKey ? { title, watchAvailabilityKey, aliases } : [],
  );
  const section = <Kind extends keyof Filters>(title: string, kind: Kind, entries: readonly Filters[Kind][number][]) =>
    entries.length ? (
      <Section
        {...{ title, color, entries }}
        chosen={filters[kind]}
        onPress={(entry) => onToggle(kind, entry as Filters[Kind][number])}
      />
    ) : null;
  return (
    <View style={[styles.panel, { borderBottomColor: Colors.E3E3E3 }, finding && styles.faint]}>
      {section('Genre', 'genres', tab.subcategories as Filters['genres'])}
      {section('Streaming Service', 'services', services)}
      {section('Type', 'types', (tab.toggles ?? []) as Filters['types'])}
    </View>
  );
}

interface SectionProps {
  title: string;
  color: string;
  entries: readonly { title: string }[];
  chosen: readonly { title: string }[];
  onPress(entry: { title: string }): void;
}

function Section({ title, color, entries, chosen, onPress }: SectionProps) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View role="group" aria-label={title} style={styles.section}>
      <Text style={[TextStyles.small, TextStyles.semiBold]}>{title}</Text>
      <View style={styles.chips}>
        {entries.map((entry) => (
          <Chip
            key={entry.title}
            text={entry.title}
            isOn={chosen.some((other) => other.title === entry.title)}
            color={color}
            onPress={() => onPress(entry)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 16, gap: 20, borderBottomWidth: 1 },
  faint: { opacity: 0.7 },
  section: { gap: 10 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
