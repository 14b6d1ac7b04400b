import { Image, StyleSheet, Text, View } from 'react-native';
import { CategoryHelper } from '@/core/CategoryHelper';
import type { Provider } from '@/core/Provider';
import type { Item } from '@/core/types';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';

/** The streaming services that the user prefers or filters by. */
export type ActiveStreaming = readonly Provider[] | ReadonlyMap<string, Provider>;

interface Props {
  item: Item;
  activeStreaming?: ActiveStreaming;
  height?: number;
  /** Puts the label in the poster's corner, along the bottom, or within a line of text. */
  position?: 'top' | 'bottom' | 'inline';
}

const FONT_SIZE = { top: 12, bottom: 8, inline: 9 };
/** Minimum height of a label that has room for a count. */
const MIN_HEIGHT_WITH_COUNT = 20;

/**
 * Displays the logo of a streaming service that has the movie or show. A number such as "+2" counts the other services
 * that have it. If `activeStreaming` isn't empty, only the services in it count.
 */
export function ItemDogear({ item, activeStreaming, height = 28, position = 'top' }: Props) {
  if (CategoryHelper.format(item.categories) !== 'Screenplay') return null;
  const services = Array.from(activeStreaming?.values() ?? []);
  const preferred = services.flatMap(({ watchAvailabilityKey }) => watchAvailabilityKey ?? []);
  const label = StreamingServiceHelper.getProviderLabelForItem(item, preferred);
  if (!label) return null;

  const keyOf = (name: string) => StreamingServiceHelper.getConfigForService(name)?.watchAvailabilityKey ?? name;
  const available = new Set([item.watchAvailability ?? []].flat().map(keyOf));
  const count = preferred.length ? preferred.filter((key) => available.has(key)).length : available.size;
  const others = height < MIN_HEIGHT_WITH_COUNT ? 0 : count - 1;
  const picture = { width: 86 * (height / 36), height };
  return (
    <View style={[styles.label, styles[position], others > 0 && styles.backed]}>
      {typeof label === 'string' ? (
        <ZephrinImage source={{ uri: label }} resizeMode="contain" style={picture} />
      ) : (
        <Image source={label} alt="" resizeMode="contain" style={picture} />
      )}
      {others > 0 ? (
        <Text allowFontScaling={false} style={[styles.count, { fontSize: FONT_SIZE[position] }]}>
          +{others}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center', overflow: 'hidden', pointerEvents: 'none' },
  top: { position: 'absolute', top: 0, left: 0, borderBottomRightRadius: 8 },
  bottom: { position: 'absolute', bottom: 0, left: 0, right: 0, justifyContent: 'center' },
  inline: { alignSelf: 'flex-start', borderRadius: 4, borderWidth: 1, borderColor: DefaultColors.GREY },
  backed: { backgroundColor: 'rgba(60, 60, 67, 0.7)' },
  count: { paddingHorizontal: 5, fontFamily: 'Inter', fontWeight: '600', color: DefaultColors.WHITE },
});
