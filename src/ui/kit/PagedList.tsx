import { isObservableArray, untracked } from 'mobx';
import { observer } from 'mobx-react-lite';
import {
  memo,
  useContext,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react';
import {
  Animated,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type FlatList,
  type ScrollViewProps,
  type ViewStyle,
  type ViewToken,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import type { Feed } from '@/core/PagedFeed';
import { useStable } from '@/core/useStable';
import { useRetryOnReturn } from '@/nav/useReturn';
import { drawInSteps } from '@/platform/drawInSteps';
import { hearPlace } from '@/platform/hearPlace';
import { RefreshControl } from '@/platform/RefreshControl';
import { useTheme } from '@/ui/theme/useTheme';
import { BottomTrayFlatlist, type TrayListProps } from './BottomTrayFlatlist';
import { ErrorBoundary } from './ErrorBoundary';
import { hideKeyboard } from './list/hideKeyboard';
import { linesOf, type Line } from './list/linesOf';
import { Placeholders } from './list/Placeholders';
import { KEEP_POSITION, useSteadyScroller } from './list/useSteadyScroller';
import { Loader } from './Loader';
import { Notice } from './Notice';
import { RevealContext, revealIn } from './reveal';
import { TouchableButton } from './TouchableButton';

type Scrolling = Pick<
  ScrollViewProps,
  | 'style'
  | 'contentContainerStyle'
  | 'onScroll'
  | 'scrollEventThrottle'
  | 'onScrollBeginDrag'
  | 'onScrollEndDrag'
  | 'keyboardDismissMode'
>;

export interface PagedListProps<Row> extends Scrolling {
  /** The result of `usePagedFeed`, optionally with different `rows`, or a store's `PagedFeed`. */
  feed: Feed<Row>;
  /**
   * Renders a record, and re-renders it when observable data that it reads changes. Define the function outside the
   * component or memoize it, or all rows re-render whenever the screen does.
   */
  row(record: Row, index: number): ReactNode;
  /** Accessible name of the list, such as "Reviews". */
  label: string;
  /**
   * Displayed if loading fails and there are no rows to show, unless the server sends a message. The default for a list
   * labeled "Reviews" is "Reviews could not be loaded."
   */
  failure?: string;
  /** Displayed when the list is empty: a string, or a `Notice` with a button. */
  empty: ReactNode;
  /** Usual row height (width if horizontal) for the gray rows shown while loading, or an element to replace them. */
  placeholder?: number | ReactElement;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  columns?: number;
  gap?: number;
  horizontal?: boolean;
  /** Displays a heading above each group of consecutive rows in the same section. */
  sections?: { of(record: Row): string; heading(title: string): ReactElement; sticky?: boolean };
  /** Disables pull to refresh, for a list that never changes or one in a tray, where pulling down closes the tray. */
  fixed?: boolean;
  /** For a list in a tray, which does the scrolling: renders only the first rows and a button to see all. */
  tray?: Pick<TrayListProps, 'handleSeeAll' | 'layoutHeight' | 'disableHeight' | 'isExtra'>;
  /** Called when a row has been in view for a second, and again when it leaves. */
  onSeen?(record: Row, isInView: boolean): void;
  /** Whether another tab covers the list. If so, `onSeen` is delayed until the user returns. */
  isHidden?: boolean;
  ref?: Ref<FlatList>;
}

/** Time after which a rendered row has been laid out. */
const SETTLED_MS = 200;
/** Rows of at least this height are treated as cards with a lot of content. */
const CARD_MIN_HEIGHT = 280;
/** Lets browsers lay out a card independently of the others. `contain: paint` would cut off its shadow. */
const SEPARATE_LAYOUT = { contain: 'layout' } as ViewStyle;
/** Lets browsers measure only the new rows of a list instead of all of them. */
const BLOCK_LAYOUT = Platform.OS === 'web' && ({ display: 'block' } as unknown as ViewStyle);

const List = Animated.FlatList;

/** Renders a feed's rows, with placeholders while they load, an empty state, and an error if a page fails. */
export const PagedList = observer(function PagedList<Row>(props: PagedListProps<Row>) {
  const { feed, row, label, empty, placeholder = 72, header, footer, columns = 1, gap = 0, horizontal = false } = props;
  const {
    sections,
    fixed = horizontal,
    tray,
    onSeen,
    isHidden = false,
    failure = `${label} could not be loaded.`,
  } = props;
  const { rows, busy, error, failed, ended } = feed;
  // Copy an observable array, which changes in place, so that `useMemo` sees a new one. The lines are computed
  // untracked, because keys never change and there may be ten thousand rows.
  const current = isObservableArray(rows) ? rows.slice() : rows;
  const { keyOf } = feed;
  const isPlain = !sections;
  const plain = useMemo(
    () => (isPlain ? untracked(() => linesOf({ rows: current, keyOf }, columns)) : []),
    [current, keyOf, columns, isPlain],
  );
  const lines = sections ? linesOf(feed, columns, sections.of) : plain;

  // Fill the window on the first render, because the list adds further rows only after a delay.
  const window = useWindowDimensions();
  const size = typeof placeholder === 'number' ? placeholder : 72;
  const fitting = Math.ceil((horizontal ? window.width : window.height) / (size + gap));
  const isTall = !horizontal && size >= CARD_MIN_HEIGHT;

  // The list calls `onEndReached` only once until its content height changes. Remember the call, in case the next page
  // can't be requested yet or adds no rows.
  const lengthAtEnd = useRef<number | null>(null);
  const more = () => {
    lengthAtEnd.current = rows.length;
    content.current.atEnd = content.current.length;
    feed.more();
  };
  const goOn = useStable(() => {
    const wasAtEnd = lengthAtEnd.current !== null && rows.length <= lengthAtEnd.current;
    if (!wasAtEnd) lengthAtEnd.current = null;
    if (!busy && !error && !ended && (wasAtEnd || !rows.length)) feed.more();
  });
  useEffect(goOn, [goOn, busy, rows.length]);

  const scroller = useRef<FlatList>(null);
  useImperativeHandle(props.ref, () => scroller.current!, []);
  useEffect(() => drawInSteps?.(scroller.current), []);
  const drawScroller = useSteadyScroller(scroller, { length: horizontal ? 0 : lines.length, hasHeader: !!header });
  const reveal = useStable((view: View | null, covered?: number) => revealIn(scroller.current, view, covered));

  // A new page may not change the content height: in a tall window, a few rows take up no more space than their
  // placeholders did. In that case, the list doesn't call `onEndReached` again.
  const content = useRef({ length: 0, atEnd: 0, inView: 0 });
  const fill = useStable(() => {
    const { length, atEnd, inView } = content.current;
    if (length > 0 && (length === atEnd || length <= inView)) feed.more();
  });

  /** Rows that have come into view since another tab covered the list. */
  const unseen = useRef(new Set<Row>());
  const reportRow = (record: Row, isViewable: boolean) => {
    if (isHidden && isViewable) unseen.current.add(record);
    else if (!unseen.current.delete(record)) onSeen?.(record, isViewable);
  };
  const reportUnseen = useStable(() => {
    const records = Array.from(unseen.current);
    unseen.current.clear();
    for (const record of records) onSeen?.(record, true);
  });
  useEffect(() => {
    if (!isHidden) reportUnseen();
  }, [isHidden, reportUnseen]);
  // In browsers, the list throws an error if this handler changes.
  const onViewableItemsChanged = useStable(({ changed }: { changed: ViewToken<Line<Row>>[] }) => {
    for (const { item, isViewable } of changed) item.rows.forEach((record) => reportRow(record, isViewable));
  });

  const explanation =
    failed === 'more' ? 'More could not be loaded.' : rows.length ? 'This list could not be updated.' : failure;
  const trouble = error ? messageOf(error, explanation) : '';
  const again = trouble ? <Again text={trouble} onRetry={feed.retry} /> : null;
  const waiting =
    typeof placeholder === 'number' ? (
      <Placeholders size={placeholder} {...{ columns, gap, horizontal }} />
    ) : (
      placeholder
    );
  // Error message that replaces the rows, smaller if the list is horizontal.
  const refusal = horizontal ? (
    again
  ) : (
    <View role="alert">
      <Notice text={trouble} onRetry={feed.retry} />
    </View>
  );
  const nothing = typeof empty === 'string' ? empty && <Notice text={empty} /> : empty;
  const drawLine = (line: { item: Line<Row>; index: number }) => (
    <>
      {drawRows(line)}
      {line.index === lines.length - 1 && !busy && <Last onRest={fill} />}
    </>
  );
  const drawRows = ({ item: { title, rows: records, from }, index }: { item: Line<Row>; index: number }) => {
    if (title !== undefined) return sections!.heading(title);
    const place = { gap: index > 0 ? gap : 0, horizontal, isTall };
    if (columns === 1) return <Cell record={records[0]} index={from} draw={row as Draw} {...place} />;
    return (
      <View style={[styles.line, { gap }]}>
        {records.map((record, at) => (
          <Cell key={feed.keyOf(record)} record={record} index={from + at} draw={row as Draw} {...place} isShared />
        ))}
        {/* Keep the records of an incomplete line as wide as the others. */}
        {Array.from({ length: columns - records.length }, (_, at) => (
          <View key={at} style={styles.cell} />
        ))}
      </View>
    );
  };
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const {
    paddingTop,
    padding = 0,
    paddingVertical = padding,
    paddingBottom = paddingVertical,
  } = StyleSheet.flatten(props.contentContainerStyle) ?? {};
  const contentStyle = [
    props.contentContainerStyle,
    rows.length > 0 && !horizontal && BLOCK_LAYOUT,
    // Otherwise, Android's navigation buttons would cover the last row.
    !horizontal && !tray && Number(paddingBottom) < edge && { paddingBottom: edge },
  ];
  const list = {
    role: 'list',
    'aria-label': label,
    data: lines,
    keyExtractor: ({ key }: Line<Row>) => key,
    renderItem: drawLine,
    style: props.style,
    contentContainerStyle: contentStyle,
    ListHeaderComponent: (
      <>
        {header}
        {rows.length > 0 && failed !== 'more' && again}
      </>
    ),
    ListEmptyComponent: <>{trouble ? refusal : ended && !busy ? nothing || null : waiting}</>,
    ListFooterComponent: (
      <>
        {rows.length > 0 && (busy === 'more' || busy === 'first') && (
          <Loader size="small" wrapperStyle={styles.loader} />
        )}
        {rows.length > 0 && failed === 'more' && again}
        {footer}
      </>
    ),
  } as const;
  if (tray) {
    const isExtra = (line: unknown) => !!tray.isExtra && (line as Line<Row>).rows.every(tray.isExtra);
    return <BottomTrayFlatlist {...list} {...tray} isExtra={isExtra} />;
  }
  return (
    <RevealContext value={reveal}>
      <List
        {...list}
        ref={scroller}
        onLayout={(event) => {
          const { width, height } = event.nativeEvent.layout;
          content.current.inView = horizontal ? width : height;
          hearPlace?.(event);
        }}
        horizontal={horizontal}
        scrollsToTop={horizontal ? false : undefined} // see `fixScrolls`
        onScroll={props.onScroll}
        scrollEventThrottle={props.scrollEventThrottle}
        onScrollBeginDrag={props.onScrollBeginDrag}
        onScrollEndDrag={props.onScrollEndDrag}
        keyboardDismissMode={props.keyboardDismissMode && hideKeyboard}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        showsHorizontalScrollIndicator={false}
        stickyHeaderIndices={
          // Index 0 is the list's own header.
          sections?.sticky ? lines.flatMap((line, at) => (line.title === undefined ? [] : [at + 1])) : undefined
        }
        initialNumToRender={fitting + 1}
        // Render at most half a window of rows at a time, and grid lines one by one, because each is slow.
        maxToRenderPerBatch={columns > 1 ? 1 : Math.max(1, Math.min(Math.floor(fitting / 2), 6))}
        windowSize={columns > 1 || isTall ? 5 : 11}
        maintainVisibleContentPosition={horizontal ? undefined : KEEP_POSITION}
        renderScrollComponent={horizontal ? undefined : drawScroller}
        onContentSizeChange={(width, height) => void (content.current.length = horizontal ? width : height)}
        onEndReached={more}
        onEndReachedThreshold={1}
        onViewableItemsChanged={onSeen && onViewableItemsChanged}
        viewabilityConfig={Constants.VIEWABILITY_CONFIG_ADS}
        refreshControl={
          fixed ? undefined : (
            <RefreshControl
              refreshing={busy === 'refresh'}
              onRefresh={feed.refresh}
              // Display the spinner below the page's header, which may cover the top of the list.
              progressViewOffset={typeof paddingTop === 'number' ? paddingTop : 0}
            />
          )
        }
      />
    </RevealContext>
  );
}) as <Row>(props: PagedListProps<Row>) => ReactElement;

type Draw = (record: unknown, index: number) => ReactNode;

interface CellProps {
  record: unknown;
  index: number;
  draw: Draw;
  gap: number;
  horizontal: boolean;
  isTall: boolean;
  /** Whether the cell shares its line with others. */
  isShared?: boolean;
}

/** Memoized, so that rows don't re-render when the list scrolls or grows. */
const Cell = memo(function Cell({ record, index, draw, gap, horizontal, isTall, isShared }: CellProps) {
  return (
    <View
      role="listitem"
      style={[
        isShared && styles.cell,
        isTall && SEPARATE_LAYOUT,
        gap > 0 && { [horizontal ? 'paddingLeft' : 'paddingTop']: gap },
      ]}
    >
      <ErrorBoundary of={record} fallback={null}>
        <Drawn record={record} index={index} draw={draw} />
      </ErrorBoundary>
    </View>
  );
});

/** A separate observer for each row, so that a change to its data doesn't re-render the others. */
const Drawn = observer(function Drawn({ record, index, draw }: Pick<CellProps, 'record' | 'index' | 'draw'>) {
  return <>{draw(record, index)}</>;
});

/** Placed after the last row. Calls `onRest` once that row has been laid out. */
function Last({ onRest }: { onRest(): void }) {
  useEffect(() => {
    const timer = setTimeout(onRest, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [onRest]);
  return null;
}

function Again({ text, onRetry }: { text: string; onRetry(): void }) {
  useRetryOnReturn(onRetry);
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="alert" style={styles.again}>
      <Text style={[TextStyles.h5, styles.text, { color: Colors.BLACK_65 }]}>{text}</Text>
      <TouchableButton style={styles.button} onPress={onRetry}>
        <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>Try again</Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  cell: { flex: 1 },
  loader: { flex: 0, padding: 12 },
  again: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 8 },
  text: { textAlign: 'center' },
  button: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
});
