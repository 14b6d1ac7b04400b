import { useDeferredValue, useImperativeHandle, useMemo, useRef, useState, type Ref } from 'react';
import { useWindowDimensions, View } from 'react-native';
import type { ShownCard } from '@/core/cardTypes';
import { CardPager, type CardPagerControls } from '@/platform/CardPager';
import { canDraw } from '../../cards/cardFor';
import type { CarouselRef } from '../../store/Carousel';
import { CardPage } from './CardPage';

interface Props {
  cards: ShownCard[];
  /** One for each card, by which its page is kept when others come or go. */
  keys: string[];
  /** Of the card in view. */
  position: number;
  /** The card in view may play clips and listens to the keyboard. */
  active: boolean;
  searchHidden: boolean;
  /** Another card has come into view; it may still be moving. Positions are those in `cards`. */
  onIndex(position: number): void;
  /** A card has come to rest. */
  onSnap(position: number): void;
  ref?: Ref<CarouselRef>;
}

/** Pages are drawn this far from the one in view, its neighbours when there is time. */
const NEAR = 1;

/** The day's cards, one a screen, one a fling. Cards that nobody can draw are left out. */
export function CardCarousel({ cards, keys, position: inView, active, searchHidden, onIndex, onSnap, ref }: Props) {
  const { width, height } = useWindowDimensions();
  const pager = useRef<CardPagerControls>(null);
  /** Positions in `cards` of the pages. */
  const pages = useMemo(() => cards.flatMap((card, position) => (canDraw(card) ? [position] : [])), [cards]);
  /** The page of the first card from this position on that can be drawn. */
  const pageOf = (position: number) => {
    const page = pages.findIndex((at) => at >= position);
    return page < 0 ? Math.max(0, pages.length - 1) : page;
  };
  const current = pageOf(inView);
  const keyInView = keys[pages[current] ?? -1];
  const keyInMiddle = useDeferredValue(keyInView, '');
  const middle = pages.findIndex((position) => keys[position] === keyInMiddle);
  const near = middle < 0 ? [] : pages.slice(Math.max(0, middle - NEAR), middle + NEAR + 1);
  const drawn = pages.filter((position, page) => page === current || near.includes(position));

  // The header goes when the user moves on and comes when they move back. Cards are laid out for that before they come
  // into view, and stay so while they leave it: nothing jumps under the finger.
  const [rested, setRested] = useState({ key: keyInView, hidden: searchHidden });
  const restedAt = pages.findIndex((position) => keys[position] === rested.key);
  if ((restedAt < 0 && rested.key !== keyInView) || (current === restedAt && searchHidden !== rested.hidden)) {
    setRested({ key: keyInView, hidden: searchHidden });
  }
  const isHeaderHidden = (page: number) => (page === restedAt ? rested.hidden : page > restedAt);

  const goTo = (page: number, animated: boolean) => {
    const target = Math.max(0, Math.min(page, pages.length - 1));
    // A long way is cut short: the user sees the last turn of it.
    const distance = target - current;
    if (animated && Math.abs(distance) > NEAR) pager.current?.goTo(target - Math.sign(distance), false);
    pager.current?.goTo(target, animated);
  };

  useImperativeHandle(ref, () => ({
    snapToItem(position, animated = true) {
      goTo(pageOf(position), animated);
    },
    snapToNext: () => goTo(current + 1, true),
  }));

  return (
    <View style={{ width, height }}>
      <CardPager
        ref={pager}
        count={pages.length}
        index={current}
        height={height}
        keys={active}
        onIndex={(page) => {
          if (pages[page] !== undefined) onIndex(pages[page]);
        }}
        onRest={(page) => {
          if (pages[page] === undefined) return;
          setRested({ key: keys[pages[page]], hidden: searchHidden });
          onSnap(pages[page]);
        }}
      >
        {drawn.map((position) => {
          const page = pages.indexOf(position);
          return (
            <CardPage
              key={keys[position]}
              card={cards[position]!}
              index={position}
              top={page * height}
              height={height}
              active={active && page === current}
              away={page !== current}
              searchHidden={isHeaderHidden(page)}
            />
          );
        })}
      </CardPager>
    </View>
  );
}
