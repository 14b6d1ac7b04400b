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
  /** Leads to the whole list. */
  handleSeeAll?: () => void;
  /** Hears how high the list is. */
  layoutHeight?: (height: number) => void;
  /** Another list of the same tray is in view. */
  disableHeight?: boolean;
  ref?: Ref<FlatList<Row>>;
}

const MOST = 12;
/** The animated list takes scroll handlers of either kind; its own type knows no rows. */
const List = Animated.FlatList as unknown as typeof FlatList;

/** The beginning of a list, as high as its rows: the tray around it does the scrolling. */
export function BottomTrayFlatlist<Row>(props: TrayListProps<Row>) {
  const { data, renderItem, handleSeeAll, layoutHeight, disableHeight = false, ...rest } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [height, setHeight] = useState(0);
  const rows = (data ?? []).slice(0, MOST);
  const hidden = (data?.length ?? 0) - rows.length;

  useEffect(() => {
    if (height && !disableHeight) layoutHeight?.(height);
    // Told when the height or its right to be told changes, not whenever the tray is drawn.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [height, disableHeight]);

  return (
    <List
      {...rest}
      data={rows}
      initialNumToRender={rows.length}
      scrollEnabled={false}
      bounces={false}
      onContentSizeChange={(_width, now) => setHeight(now)}
      renderItem={(row) => (
        <View>
          {renderItem?.(row)}
          {hidden > 0 && row.index === MOST - 1 ? (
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
