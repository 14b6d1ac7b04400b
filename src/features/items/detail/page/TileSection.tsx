import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { MoreButton } from '@/ui/kit/MoreButton';
import { Section } from './Section';

interface Props<Row extends object> {
  title: string;
  rows?: readonly Row[];
  keyOf(row: Row): string;
  tile(row: Row): ReactNode;
  /** Label of the button that shows more tiles. */
  more: string;
}

const TILES_PER_STEP = 6;

/** A three-column grid that starts with six tiles. A button shows six more at a time. Renders nothing without rows. */
export function TileSection<Row extends object>({ title, rows, keyOf, tile, more }: Props<Row>) {
  const [limit, setLimit] = useState(TILES_PER_STEP);
  if (!Array.isArray(rows) || !rows.length) return null;
  return (
    <Section title={title} style={styles.section}>
      <View style={styles.grid}>
        {rows.slice(0, limit).map((row: Row) => (
          <View key={keyOf(row)} style={styles.tile}>
            <ErrorBoundary of={row} fallback={null}>
              {tile(row)}
            </ErrorBoundary>
          </View>
        ))}
      </View>
      {rows.length > limit ? (
        <View style={styles.more}>
          <MoreButton text={more} onPress={() => setLimit(limit + TILES_PER_STEP)} />
        </View>
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  section: { paddingBottom: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 24, marginTop: -4, marginBottom: 24, marginHorizontal: -4 },
  tile: { width: '33.333%', paddingHorizontal: 4 },
  more: { marginBottom: 24 },
});
