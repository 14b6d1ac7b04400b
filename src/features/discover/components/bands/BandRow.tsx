import { useEffect, useRef, useState, type ComponentType, type ReactNode } from 'react';
import {
  Animated,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { BandLayout } from '@/api/feeds/BandCall';
import { useStable } from '@/core/useStable';
import { SnapRow } from '@/platform/SnapRow';
import { ChevronLeftIcon, ChevronRightIcon } from '@/ui/icons/Chevrons';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { useTheme } from '@/ui/theme/useTheme';

export interface BandCardProps<Entry = object> {
  data: Entry;
  categories?: string[];
  origin?: string;
  style?: StyleProp<ViewStyle>;
  bandLayout?: BandLayout;
  /** 1 while the card is at the snap position, 0 when it is one or more cards away. */
  upstreamAnimationValue?: Animated.AnimatedInterpolation<number>;
  index?: number;
  itemWidth?: number;
}

/** A card, or another element in the row, such as a "See all" button. */
export interface RowEntry<Entry> {
  key: string;
  entry?: Entry;
  node?: ReactNode;
}

interface Props<Entry> {
  entries: RowEntry<Entry>[];
  BandItem: ComponentType<BandCardProps<Entry>>;
  itemWidth: number;
  margin?: number;
  isFocusing?: boolean;
  isSingleWide?: boolean;
  isEmbedded: boolean;
  onCardsSeen(indexes: number[]): void;
  categories?: string[];
  origin?: string;
  bandLayout: BandLayout;
  /** Identifies the row: when a row is mounted again with the same object, it restores its scroll offset. */
  place?: object;
}

/**
 * Scroll offsets by `place`. Stored here, because the surrounding list unmounts rows that are far outside the viewport.
 */
const offsets = new WeakMap<object, number>();

const SIDE = 20;
const FADE_MS = 250;
/** When a card gets the keyboard focus, at least this many cards are rendered, starting with that card. */
const CARDS_AHEAD = 3;
const INACTIVE_SCALE = 0.813;
const INACTIVE_OPACITY = 0.6;
/** Minimum window width for the arrows. In wide windows, people usually use a mouse, which can't drag the row. */
const ARROWS_MIN_WIDTH = 700;

/**
 * A row of cards that scrolls horizontally. Cards far outside the viewport aren't rendered until the user scrolls
 * toward them.
 */
export function BandRow<Entry extends object>(props: Props<Entry>) {
  const { entries, BandItem, itemWidth, margin = 16, isFocusing = false, isEmbedded, onCardsSeen } = props;
  const { Colors } = useTheme().Theme;
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width);
  const step = itemWidth + (isFocusing ? 0 : margin);
  const row = useRef<ScrollView>(null);
  const place = props.place ?? props.bandLayout;
  // The row may have become shorter since its offset was stored.
  const [start] = useState(() => Math.min(offsets.get(place) ?? 0, Math.max(0, entries.length - 1) * step));
  const isPlaced = useRef(start === 0);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    setWidth(nativeEvent.layout.width);
    if (!isPlaced.current) row.current?.scrollTo({ x: start, animated: false });
    isPlaced.current = true;
  };

  const isNative = Platform.OS !== 'web' && !isEmbedded;
  const [fade] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appear = Animated.timing(fade, { toValue: 1, duration: FADE_MS, useNativeDriver: Platform.OS !== 'web' });
    appear.start();
    return () => appear.stop();
  }, [fade]);

  const [offset, setOffset] = useState(start);
  const checkVisible = useSeenCards({ step, itemWidth, width, count: entries.length, onSeen: onCardsSeen });
  useEffect(() => checkVisible(start), [checkVisible, start, width]);
  const [x] = useState(() => new Animated.Value(start));
  const follow = useStable(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x: now } = nativeEvent.contentOffset;
    checkVisible(now);
    offsets.set(place, now);
    // Rounded, so that the row re-renders once per card, not with each scroll event.
    setOffset(Math.round(now / step) * step);
  });
  // Only rows that emphasize the active card animate with the scroll offset.
  const [onScroll] = useState(() =>
    isFocusing
      ? Animated.event([{ nativeEvent: { contentOffset: { x } } }], { useNativeDriver: isNative, listener: follow })
      : follow,
  );
  const [reached, setReached] = useState(0);
  const reach = Math.ceil((offset + 2 * width) / step);
  if (reach > reached) setReached(reach);

  const { categories, origin, bandLayout } = props;
  const renderCard = (entry: Entry, index: number, wide?: ViewStyle) => {
    const at = [(index - 1) * step, index * step, (index + 1) * step];
    const value = isFocusing
      ? x.interpolate({ inputRange: at, outputRange: [0, 1, 0], extrapolate: 'clamp' })
      : undefined;
    const card = (
      <ErrorBoundary of={entry} fallback={null}>
        <BandItem
          data={entry}
          {...{ categories, origin, bandLayout, index }}
          upstreamAnimationValue={value}
          itemWidth={itemWidth}
          style={[ShadowStyles.defaultLight, { backgroundColor: Colors.ITEM_BACKGROUND }, wide]}
        />
      </ErrorBoundary>
    );
    if (!value) return card;
    return (
      <Animated.View
        style={{
          opacity: value.interpolate({ inputRange: [0, 1], outputRange: [INACTIVE_OPACITY, 1] }),
          transform: [{ scale: value.interpolate({ inputRange: [0, 1], outputRange: [INACTIVE_SCALE, 1] }) }],
        }}
      >
        {card}
      </Animated.View>
    );
  };

  const [only] = entries;
  if (props.isSingleWide && only?.entry && entries.filter(({ entry }) => entry).length === 1)
    return (
      <Animated.View onLayout={measure} style={[styles.single, { opacity: fade }]}>
        {renderCard(only.entry, 0, { width: width - 2 * SIDE })}
      </Animated.View>
    );

  const last = entries.length * step - width + SIDE;
  const scrollBy = (by: number) => {
    const cards = Math.max(1, Math.floor((width - SIDE) / step));
    row.current?.scrollTo({ x: Math.max(0, Math.min(offset + by * cards * step, last + step)), animated: true });
  };
  return (
    <Animated.View onLayout={measure} style={{ opacity: fade }}>
      <SnapRow
        ref={row}
        role="list"
        step={step}
        before={SIDE}
        after={width / 2}
        scrollEventThrottle={16}
        onScroll={onScroll}
        style={[styles.row, isFocusing && styles.low]}
      >
        {entries.map(({ key, entry, node }, index) => (
          <View
            key={key}
            role="listitem"
            // Otherwise the Tab key would skip the cards that aren't rendered yet.
            onFocus={() => index + CARDS_AHEAD > reached && setReached(index + CARDS_AHEAD)}
            style={[
              styles.card,
              isFocusing && styles.shaded,
              entry ? { width: itemWidth, marginRight: step - itemWidth } : null,
            ]}
          >
            {entry ? index < reached && renderCard(entry, index) : node}
          </View>
        ))}
      </SnapRow>
      {Platform.OS === 'web' && window.width >= ARROWS_MIN_WIDTH && last > 0 ? (
        <>
          {offset > 0 ? <Arrow name="Previous" onPress={() => scrollBy(-1)} /> : null}
          {offset < last ? <Arrow name="Next" onPress={() => scrollBy(1)} /> : null}
        </>
      ) : null}
    </Animated.View>
  );
}

function Arrow({ name, onPress }: { name: 'Previous' | 'Next'; onPress(): void }) {
  const { Colors } = useTheme().Theme;
  const Icon = name === 'Next' ? ChevronRightIcon : ChevronLeftIcon;
  return (
    <TouchableButton
      aria-label={name}
      style={[
        ShadowStyles.defaultLight,
        styles.arrow,
        name === 'Next' ? styles.next : styles.previous,
        { backgroundColor: Colors.ITEM_BACKGROUND },
      ]}
      onPress={onPress}
    >
      <Icon size={16} fill={Colors.BLACK} />
    </TouchableButton>
  );
}

interface Seen {
  step: number;
  itemWidth: number;
  width: number;
  count: number;
  onSeen(indexes: number[]): void;
}

const MIN_VISIBLE_MS = 1000;
/** A card wider than the row counts as visible once it fills this fraction of the row's width. */
const MIN_VISIBLE_SHARE = 0.8;

/** Reports cards that have been visible for a second. Call the returned function with each scroll offset. */
function useSeenCards({ step, itemWidth, width, count, onSeen }: Seen) {
  const state = useRef({
    shown: '',
    seen: new Set<number>(),
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  });
  useEffect(() => {
    const { current } = state;
    return () => clearTimeout(current.timer);
  }, []);
  return useStable((offset: number) => {
    const isShown = (_: unknown, at: number) => {
      const left = SIDE + at * step - offset;
      const visible = Math.min(left + itemWidth, width) - Math.max(left, 0);
      return visible >= itemWidth - 1 || visible >= width * MIN_VISIBLE_SHARE;
    };
    const shown = Array.from({ length: count }, (_, at) => at).filter(isShown);
    const { current } = state;
    if (String(shown) === current.shown) return;
    current.shown = String(shown);
    clearTimeout(current.timer);
    current.timer = setTimeout(() => {
      const newlySeen = shown.filter((at) => !current.seen.has(at));
      current.seen = new Set(shown);
      if (newlySeen.length) onSeen(newlySeen);
    }, MIN_VISIBLE_MS);
  });
}

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  card: { paddingTop: 12, paddingBottom: 16 },
  // Leaves room for the long shadow of the active card, which the scroll view would clip.
  shaded: { paddingBottom: 48 },
  low: { marginBottom: -32 },
  single: { paddingLeft: SIDE, paddingTop: 12, paddingBottom: 16 },
  arrow: {
    position: 'absolute',
    top: '50%',
    marginTop: -20,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  previous: { left: 8 },
  next: { right: 8 },
});
