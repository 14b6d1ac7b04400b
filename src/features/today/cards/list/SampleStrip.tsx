import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Device } from '@/core/Device';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Poster, posterHeight, PosterRow } from '../PosterRow';
import { withoutRepeats } from '../withoutRepeats';

interface Props {
  items: Item[];
  /** Number of items in the whole list. */
  count?: number;
  category?: string;
  /** Whether the card shows the whole list rather than one of its items. */
  isOverview: boolean;
  isFocused(item: Item): boolean;
  onItem(item: Item): void;
  onReset(): void;
  onMore(): void;
}

const MAX_POSTERS = 12;
const [WIDTH, GAP] = Device.isShortDevice() ? [43, 6] : [63, 8];

export function SampleStrip({
  items,
  count = items.length,
  category,
  isOverview,
  isFocused,
  onItem,
  onReset,
  onMore,
}: Props) {
  const { TextStyles } = useTheme().Theme;
  const more = count - MAX_POSTERS;
  /** The tile for the whole list isn't highlighted until the user has pressed it once. */
  const [isLit, setLit] = useState(false);
  const tile = [styles.tile, { height: posterHeight(category, WIDTH) }];
  return (
    <PosterRow label="Items of the list" step={WIDTH + GAP} style={styles.strip}>
      <TouchableButton
        aria-label="The whole list"
        style={[tile, { borderColor: isOverview && isLit ? DefaultColors.WHITE : FAINT }]}
        onPress={() => {
          setLit(true);
          onReset();
        }}
      >
        <Image source={ZephrinImages.TodayListIndicatorImage} alt="" style={styles.indicator} />
      </TouchableButton>
      {withoutRepeats(items.slice(0, MAX_POSTERS)).map((item) => (
        <Poster
          key={`${item._id}_${item.thirdPartyId}`}
          item={item}
          width={WIDTH}
          gap={GAP}
          selected={isFocused(item)}
          onPress={() => onItem(item)}
        />
      ))}
      {more > 0 ? (
        <TouchableButton aria-label={`${more} more`} style={[tile, { borderColor: FAINT }]} onPress={onMore}>
          <View>
            <Text style={[TextStyles.regular, styles.more]}>{`+ ${more}`}</Text>
          </View>
        </TouchableButton>
      ) : null}
    </PosterRow>
  );
}

const FAINT = '#FFFFFF30';

const styles = StyleSheet.create({
  strip: { marginTop: 12 },
  tile: {
    width: WIDTH,
    marginRight: GAP,
    borderRadius: 4,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  indicator: { width: 32, height: 32 },
  more: { color: DefaultColors.WHITE },
});
