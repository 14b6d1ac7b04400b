import { NavigationContext } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useContext, useEffect, useRef, type ComponentType, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { discoverEvents } from '@/analytics/events/discover';
import type { Band, BandLayout } from '@/api/feeds/BandCall';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { isGone } from '@/records/isGone';
import { useTheme } from '@/ui/theme/useTheme';
import { BandRow, type BandCardProps, type RowEntry } from './BandRow';
import { useBand } from './useBand';

export interface BandProps {
  bandLayout: BandLayout;
  categories?: string[];
  origin?: string;
  /** Shows only the placeholder while this is false. */
  hasViewed?: boolean;
  /**
   * Whether the page emits viewport events for the band. Otherwise, the band counts as seen as soon as it has loaded.
   */
  isWatched?: boolean;
  /**
   * Whether the band is in a tray. If so, views of its cards are reported to analytics, but not views of the band
   * itself.
   */
  isEmbedded?: boolean;
  /** Hides the placeholder, on pages where the band appears only if it has content. */
  isOptional?: boolean;
  /** Number of times that the page has been refreshed. A change reloads the band. */
  round?: number;
}

interface Props<Entry> extends BandProps {
  BandItem: ComponentType<BandCardProps<Entry>>;
  bandItemWidth: number;
  itemMargin?: number;
  /** Shows the card at the snap position at full size, and the others smaller and fainter. */
  enableActiveItemAnimation?: boolean;
  BandPlaceholder: ReactElement;
  maxItemsToShow?: number | null;
  /** Minimum number of entries, for bands of items and lists. */
  defaultMinItemsToShow?: number;
  renderAddItem?(): ReactNode;
  renderBandEndItem?(band: Band): ReactNode;
  renderBandTopComponent?(band: Band): ReactNode;
  renderBandFooterItem?(band: Band): ReactNode;
  /** Shown if the band has too few entries. Without it, such a band takes up no space. */
  renderBandEmptyComponent?(): ReactNode;
  configureBandOnLoad?(band: Band): Band;
  onBandItemView?(entry: Entry, band: Band): void;
  keyExtractor?(entry: Entry, index: number): string;
  /** Overrides the band's own title. */
  title?: string;
  /** Makes a band's only card as wide as the page. */
  singleComponentFullWidth?: boolean;
}

const { MARKETING_LISTS } = Constants.DISCOVER_BANDS;

const hasEnough = ({ type, key, data }: Band, minCount: number) =>
  data.length > 0 && (!['item', 'list'].includes(type ?? '') || data.length >= minCount || key === MARKETING_LISTS);

/**
 * Whether an entry's list was deleted or the user has blocked its owner. In some bands, the entry is the list itself;
 * in others, it contains the list.
 */
const isGoneList = (entry: object) => isGone((entry as { list?: List }).list ?? (entry as List));

function withoutGoneLists(band: Band | null) {
  if (!band || !['list', 'wrapped_list'].includes(band.type ?? '') || !band.data.some(isGoneList)) return band;
  return { ...band, data: band.data.filter((entry) => !isGoneList(entry)) };
}

export const BaseBand = observer(function BaseBand<Entry extends object>(props: Props<Entry>) {
  const { bandLayout, categories, origin, hasViewed = true, isWatched = false, isEmbedded = false } = props;
  const { defaultMinItemsToShow = 3, maxItemsToShow, onBandItemView, renderBandEmptyComponent } = props;
  const loaded = useBand(bandLayout, props.configureBandOnLoad, props.round);
  const band = withoutGoneLists(loaded);
  const navigation = useContext(NavigationContext);
  const isInView = useRef(hasViewed && !isWatched);
  /** Indexes of the cards that most recently came into view. */
  const lastSeen = useRef([0]);
  /**
   * Indexes of the cards that were reported together with the band. They are skipped when the row reports the visible
   * cards a second later.
   */
  const reported = useRef<number[]>([]);

  const end = band && props.renderBandEndItem?.(band);
  const cards = (band?.data ?? []).slice(0, maxItemsToShow ?? undefined) as Entry[];
  const entries: RowEntry<Entry>[] = [
    ...(props.renderAddItem ? [{ key: 'addItem', node: props.renderAddItem() }] : []),
    ...cards.map((entry, at) => ({
      key: props.keyExtractor?.(entry, at) ?? keyOf(entry, at),
      entry,
    })),
    ...(end ? [{ key: 'end', node: end }] : []),
  ];

  const reportCard = (at: number) => {
    const shown = entries[at];
    if (band && shown) onBandItemView?.(shown.entry ?? ({ type: shown.key } as unknown as Entry), band);
  };
  const onCardsSeen = useStable((seen: number[]) => {
    lastSeen.current = seen;
    if (!isInView.current) return;
    seen.filter((at) => !reported.current.includes(at)).forEach(reportCard);
    reported.current = [];
  });
  const reportBand = useStable(() => {
    if (!band?.data.length) return;
    discoverEvents.viewedDiscoverBand({ band, categories, origin });
    lastSeen.current.forEach(reportCard);
    reported.current = lastSeen.current;
  });
  const { key } = bandLayout;
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, `VIEWED_BAND_${key}`, ([{ isViewable }]) => {
      // Another page with the same band can also emit this event. Ignore it unless this page is open.
      if (navigation && !navigation.isFocused()) return;
      // If the band was already in view, don't report it again when the user returns to the page and the list repeats
      // the event.
      const isReported = isWatched && isInView.current;
      isInView.current = isViewable;
      if (isViewable && !isReported) reportBand();
    });
    return () => subscription.remove();
  }, [key, navigation, isWatched, reportBand]);
  useEffect(() => {
    if (!loaded || isEmbedded) return undefined;
    const report = () => isInView.current && reportBand();
    if (!navigation || navigation.isFocused()) return void report();
    // The band has loaded behind another screen, for example because the user left a group there. Report it when the
    // user returns.
    const stop = navigation.addListener('focus', () => {
      stop();
      report();
    });
    return stop;
  }, [loaded, isEmbedded, navigation, reportBand]);

  if (!band) return props.isOptional ? null : props.BandPlaceholder;
  const hasContent = hasEnough(band, defaultMinItemsToShow) && cards.length > 0;
  if (!hasContent && !renderBandEmptyComponent) return null;
  if (!hasViewed) return props.BandPlaceholder;

  const title = [origin, band.title].filter(Boolean).join(' | ');
  return (
    <View
      role="region"
      aria-label={(props.title ?? band.title).replace(/\s+/g, ' ')}
      style={[styles.band, bandLayout.bandContainerStyle]}
    >
      <Title band={band} title={props.title} />
      {props.renderBandTopComponent?.(band)}
      {hasContent || props.renderAddItem ? (
        <BandRow
          {...{ entries, categories, bandLayout, isEmbedded, onCardsSeen }}
          BandItem={props.BandItem}
          origin={title}
          itemWidth={props.bandItemWidth}
          margin={props.itemMargin}
          isFocusing={props.enableActiveItemAnimation}
          isSingleWide={props.singleComponentFullWidth}
        />
      ) : (
        <View style={styles.empty}>{band.hasFailed ? null : renderBandEmptyComponent?.()}</View>
      )}
      {props.renderBandFooterItem?.(band)}
    </View>
  );
}) as <Entry extends object>(props: Props<Entry>) => ReactElement | null;

/** Entries of the type "streaming" are identified by their list. */
function keyOf(entry: object, at: number) {
  const { type, _id, list } = entry as { type?: string; _id?: string; list?: { _id?: string } };
  return (type === 'streaming' ? list?._id : _id) ?? `${type}_${at}`;
}

/** A line break in the title separates a small title from the main one. */
function Title({ band, title }: { band: Band; title?: string }) {
  const { TextStyles } = useTheme().Theme;
  const lines = band.title.split('\n');
  const [parent, main] = lines.length > 1 ? lines : [undefined, lines[0]];
  return (
    <View style={[styles.header, band.headerRowStyle]}>
      {parent ? (
        <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.semiBold, styles.parent]}>
          {parent}
        </Text>
      ) : null}
      <Text
        role="heading"
        aria-level={2}
        allowFontScaling={false}
        numberOfLines={2}
        style={[
          band.useBigTitle ? TextStyles.h1_5 : TextStyles.h4,
          TextStyles.semiBold,
          band.useBigTitle ? styles.bigTitle : styles.title,
        ]}
      >
        {title ?? main}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { paddingTop: 24 },
  header: { paddingHorizontal: Constants.PAGE_SIDE },
  parent: { lineHeight: 18, marginBottom: 2 },
  title: { lineHeight: 23, marginBottom: 12 },
  bigTitle: { lineHeight: 30, marginBottom: 12 },
  empty: { paddingTop: 10, paddingBottom: 8 },
});
