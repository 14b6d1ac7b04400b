import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, type ReactElement } from 'react';
import { feedEvents } from '@/analytics/events/feeds';
import { useStable } from '@/core/useStable';
import { processState } from '@/session/processState';
import { PagedList, type PagedListProps } from '../kit/PagedList';
import { PixelAdView } from './PixelAdView';
import { prepareAdvert } from './useAdvert';

export interface Adverts<Row> {
  /**
   * All ad units that `unitBefore` can return. Their ads are requested while the list loads, so that they appear
   * together with its rows.
   */
  units: readonly string[];
  unitBefore(row: Row, index: number): string | false | undefined;
}

type Props<Row> = Omit<PagedListProps<Row>, 'sections'> & { adverts?: Adverts<NoInfer<Row>> };

const nothing = () => {};

/** A row for an ad among the list's own rows. */
class Place {
  readonly type = 'pixelAdView';
  readonly key: string;
  onAdViewed = nothing;
  resetViewed = nothing;

  constructor(
    /** Index among all rows of the list, including ads. */
    readonly index: number,
    readonly unit: string,
  ) {
    this.key = `pixelAdView${index + 1}`;
  }

  connect = (onAdViewed: () => void, resetViewed: () => void) => void Object.assign(this, { onAdViewed, resetViewed });
}

const isPlace = (row: unknown) => row instanceof Place;

/** Returns whether an ad appears before a row: at index 1, `run`, 2 * `run` and so on. */
export const isAdvertPlace = (index: number, run: number) => index === 1 || (index > 0 && index % run === 0);

const made = new Map<string, Adverts<unknown>>();

/**
 * Places ads of one unit before the rows with the indexes 1, `run`, 2 * `run` and so on. `early` moves all but the
 * first ad up by that many rows. Memoized, so that a list doesn't insert its ads again on each render.
 */
export function advertsOf(unit: string, run: number, early = 0): Adverts<unknown> {
  const name = [unit, run, early].join(' ');
  const unitBefore = (_row: unknown, index: number) =>
    (index === 1 || (index > 0 && (index + early) % run === 0)) && unit;
  const adverts = made.get(name) ?? { units: [unit], unitBefore };
  made.set(name, adverts);
  return adverts;
}

/** Returns a row's index in the list, counting the ads before it. Use this to scroll to the row. */
export const placeInList = (index: number, run: number) =>
  index + Array.from({ length: index + 1 }, (_, row) => row).filter((row) => isAdvertPlace(row, run)).length;

export const ListWithAdverts = observer(function ListWithAdverts<Row>({ adverts, ...props }: Props<Row>) {
  const { feed, row, onSeen, tray } = props;
  const { rows, keyOf, busy, error, failed, ended, refresh, more, retry } = feed;
  /** The rows for ads, by position and ad unit. Reused, so that the ads don't re-render when rows are appended. */
  const places = useRef(new Map<string, Place>());

  const unitBefore = processState.pixelAdsOn ? adverts?.unitBefore : undefined;
  const wanted = unitBefore ? adverts?.units.join(' ') : '';
  useEffect(() => {
    if (wanted) for (const unit of wanted.split(' ')) prepareAdvert(unit).catch(nothing);
  }, [wanted]);

  const all = useMemo(() => {
    const mixed: (Row | Place)[] = [];
    rows.forEach((one, index) => {
      const unit = unitBefore?.(one, index);
      if (unit) {
        const name = `${mixed.length} ${unit}`;
        const place = places.current.get(name) ?? new Place(mixed.length, unit);
        places.current.set(name, place);
        mixed.push(place);
      }
      mixed.push(one);
    });
    return mixed;
  }, [rows, unitBefore]);

  const renderRow = useMemo(
    () => (one: Row | Place, index: number) =>
      one instanceof Place ? <PixelAdView adUnitID={one.unit} pixelViewportHandlers={one.connect} /> : row(one, index),
    [row],
  );
  const notifySeen = useStable((one: Row | Place, isInView: boolean) => {
    if (!(one instanceof Place)) onSeen?.(one, isInView);
    else if (isInView) feedEvents.viewedCardType({ type: one.type, item: one, pixelRefs: { [one.index]: one } });
    else one.resetViewed();
  });
  const mixedFeed = {
    busy,
    error,
    failed,
    ended,
    refresh,
    more,
    retry,
    rows: all,
    keyOf: (one: Row | Place) => (one instanceof Place ? one.key : keyOf(one)),
  };
  const trayProps = tray && { ...tray, isExtra: isPlace };
  return <PagedList {...props} feed={mixedFeed} row={renderRow} onSeen={notifySeen} tray={trayProps} />;
}) as <Row>(props: Props<Row>) => ReactElement;
