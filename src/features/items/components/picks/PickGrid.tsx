import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';

const COLUMNS = 3;
const SIDE = 20;
/** Limits the posters' size in wide windows. */
export const MAX_WIDTH = 640;

interface Props {
  items: Item[];
  gap: number;
  rowGap: number;
  children: (item: Item, size: { width: number; height: number }) => ReactNode;
}

const scaling: Record<string, number> = Constants.ITEM_IMAGE_SCALING;

export function PickGrid({ items, gap, rowGap, children }: Props) {
  const window = useWindowDimensions();
  const width = Math.floor((Math.min(window.width, MAX_WIDTH) - 2 * SIDE - (COLUMNS - 1) * gap) / COLUMNS);
  return (
    <View style={[styles.grid, { columnGap: gap, rowGap }]}>
      {items.map((item) => (
        <ErrorBoundary key={`${item.title}_${item.thirdPartyId}`} of={item} fallback={null}>
          <View style={{ width }}>
            {children(item, { width, height: width * (scaling[item.categories?.[0] ?? ''] ?? 1.5) })}
          </View>
        </ErrorBoundary>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    width: '100%',
    maxWidth: MAX_WIDTH,
    alignSelf: 'center',
    paddingHorizontal: SIDE,
  },
});
