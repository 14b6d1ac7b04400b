import { useEffect, useState, type Ref } from 'react';
import { Animated, StyleSheet, Text, View, type FlatList, type FlatListProps } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';

export interface TrayListProps<Row = unknown> extends Omit<
  FlatListProps<Row>,
  | 'data'
  | 'removeClippedSubviews'
  | 'windowSize'
  | 'initialNumToRender'
  | 'onEndReached'
  | 'pagingEnabled'
  | 'CellRendererComponent'
> {
  data?: readonly Row[] | null;
  handleSeeAll?: () => void;
  /** Called when the height of the list changes, so that the tray can adapt to it. */
  layoutHeight?: (height: number) => void;
  /** Returns whether a row, such as an ad, shouldn't count toward the number on the "See (3 more)" button. */
  isExtra?: (row: unknown) => boolean;
  /** Stops calling `layoutHeight`, for example while the tray displays another list. */
  disableHeight?: boolean;
  ref?: Ref<FlatList<Row>>;
}

const MAX_ROWS = 12;
/**
 * Typed like a plain list. In React Native's own type, every property may also be an animated value, so it doesn't
 * accept rows of a generic type.
 */
const List = Animated.FlatList as unknown as typeof FlatList;

/** The first rows of a list. It doesn't scroll, because the surrounding tray does. */
export function BottomTrayFlatlist<Row>(props: TrayListProps<Row>) {
  const { data, renderItem, handleSeeAll, layoutHeight, isExtra, disableHeight = false, ...rest } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [height, setHeight] = useState(0);
  const rows = (data ?? []).slice(0, MAX_ROWS);
  const hidden = (data ?? []).slice(MAX_ROWS).filter((row) => !isExtra?.(row)).length;

  useEffect(() => {
    if (height && !disableHeight) layoutHeight?.(height);
    // Report only changes to the height or to `disableHeight`, not every render of the tray.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [height, disableHeight]);

  return (
    <List
      {...rest}
      data={rows}
      initialNumToRender={rows.length}
      scrollEnabled={false}
      scrollsToTop={false} // see `fixScrolls`
      bounces={false}
      onContentSizeChange={(_width, now) => setHeight(now)}
      renderItem={(row) => (
        <View>
          {renderItem?.(row)}
          {hidden > 0 && row.index === MAX_ROWS - 1 ? (
            <TouchableButton hitSlop={7} style={[styles.more, { borderColor: Colors.BLACK_30 }]} onPress={handleSeeAll}>
              <Text style={TextStyles.regular}>See ({hidden} more)</Text>
            </TouchableButton>
          ) : null}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  more: {
    height: 30,
    marginHorizontal: 16,
    marginVertical: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
