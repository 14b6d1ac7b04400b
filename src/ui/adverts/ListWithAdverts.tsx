import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, type ReactElement } from 'react';
import { feedEvents } from '@/analytics/events/feeds';
import { useStable } from '@/core/useStable';
import { processState } from '@/session/processState';
import { PagedList, type PagedListProps } from '../kit/PagedList';
import { PixelAdView } from './PixelAdView';
import { prepareAdvert } from './useAdvert';

/** Which rows of a list have an advert before them. */
export interface Adverts<Row> {
  /** All that can stand there: they are asked for while the list loads, so that they are there with its rows. */
  units: readonly string[];
  unitBefore(row: Row, index: number): string | false | undefined;
}

type Props<Row> = Omit<PagedListProps<Row>, 'sections'> & { adverts?: Adverts<NoInfer<Row>> };

const nothing = () => {};

/** A row for an advert, with what it wants to hear of its being in view. */
class Place {
  readonly type = 'pixelAdView';
  readonly key: string;
  onAdViewed = nothing;
  resetViewed = nothing;

  constructor(
    /** Among all rows of the list. */
    readonly index: number,
    readonly unit: string,
  ) {
    this.key = `pixelAdView${index + 1}`;
  }

  connect = (onAdViewed: () => void, resetViewed: () => void) => void Object.assign(this, { onAdViewed, resetViewed });
}

/** Before the second row, and then before the first of each further run of rows. */
export const isAdvertPlace = (index: number, run: number) => index === 1 || (index > 0 && index % run === 0);

const made = new Map<string, Adverts<unknown>>();

/**
 * Adverts of one unit, before the second row and each further run; `early` rows sooner than that from the second advert
 * on. The same for the same places, so that a list mixes its rows once.
 */
export function advertsOf(unit: string, run: number, early = 0): Adverts<unknown> {
  const name = [unit, run, early].join(' ');
  const unitBefore = (_row: unknown, index: number) =>
    (index === 1 || (index > 0 && (index + early) % run === 0)) && unit;
  const adverts = made.get(name) ?? { units: [unit], unitBefore };
  made.set(name, adverts);
  return adverts;
}

/** Where a row stands once the adverts before it are counted too, as the list is told to scroll. */
export const placeInList = (index: number, run: number) =>
  index + Array.from({ length: index + 1 }, (_, row) => row).filter((row) => isAdvertPlace(row, run)).length;

/** A `PagedList` with adverts between its rows. A place without one takes no room. */
export const ListWithAdverts = observer(function ListWithAdverts<Row>({ adverts, ...props }: Props<Row>) {
  const { feed, row, onSeen } = props;
  const { rows, keyOf, busy, error, failed, ended, refresh, more, retry } = feed;
  /** A place stays the same record, so that it is not drawn again when rows come below it. */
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

  const draw = useMemo(
    () => (one: Row | Place, index: number) =>
      one instanceof Place ? <PixelAdView adUnitID={one.unit} pixelViewportHandlers={one.connect} /> : row(one, index),
    [row],
  );
  const tell = useStable((one: Row | Place, isInView: boolean) => {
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
  return <PagedList {...props} feed={mixedFeed} row={draw} onSeen={tell} />;
}) as <Row>(props: Props<Row>) => ReactElement;
