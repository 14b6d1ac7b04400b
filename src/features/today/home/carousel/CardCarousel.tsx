import { useDeferredValue, useImperativeHandle, useMemo, useRef, useState, type Ref } from 'react';
import { useWindowDimensions, View } from 'react-native';
import type { ShownCard } from '@/core/cardTypes';
import { CardPager, type CardPagerControls } from '@/platform/CardPager';
import { canDraw } from '../../cards/cardFor';
import type { CarouselRef } from '../../store/Carousel';
import { CardPage } from './CardPage';

interface Props {
  cards: ShownCard[];
  /** One key per card, so that a card keeps its state when others are added or removed. */
  keys: string[];
  position: number;
  /** Whether the card in view may play clips, and whether the arrow keys switch cards. */
  active: boolean;
  searchHidden: boolean;
  /** Called when another card comes into view, even if it is still moving. Positions refer to `cards`. */
  onIndex(position: number): void;
  /** Called when a card has come to rest. */
  onSnap(position: number): void;
  ref?: Ref<CarouselRef>;
}

/** Number of neighbors that are rendered on each side as soon as there is time. */
const RENDERED_NEIGHBORS = 1;

export function CardCarousel({ cards, keys, position: inView, active, searchHidden, onIndex, onSnap, ref }: Props) {
  const { width, height } = useWindowDimensions();
  const pager = useRef<CardPagerControls>(null);
  /** Each page's position in `cards`. */
  const pages = useMemo(() => cards.flatMap((card, position) => (canDraw(card) ? [position] : [])), [cards]);
  /** Returns the page of the first card at or after this position that can be rendered, or else the last page. */
  const pageOf = (position: number) => {
    const page = pages.findIndex((at) => at >= position);
    return page < 0 ? Math.max(0, pages.length - 1) : page;
  };
  const current = pageOf(inView);
  const keyInView = keys[pages[current] ?? -1];
  const keyInMiddle = useDeferredValue(keyInView, '');
  const middle = pages.findIndex((position) => keys[position] === keyInMiddle);
  const near = middle < 0 ? [] : pages.slice(Math.max(0, middle - RENDERED_NEIGHBORS), middle + RENDERED_NEIGHBORS + 1);
  const drawn = pages.filter((position, page) => page === current || near.includes(position));

  // Swiping forward hides the header, and swiping back shows it. To keep content from jumping during a swipe, the next
  // cards are already laid out without the header and the previous ones with it. The card that the user swipes away
  // keeps its layout until it is out of view.
  const [rested, setRested] = useState({ key: keyInView, hidden: searchHidden });
  const restedAt = pages.findIndex((position) => keys[position] === rested.key);
  if ((restedAt < 0 && rested.key !== keyInView) || (current === restedAt && searchHidden !== rested.hidden)) {
    setRested({ key: keyInView, hidden: searchHidden });
  }
  const isHeaderHidden = (page: number) => (page === restedAt ? rested.hidden : page > restedAt);

  const goTo = (page: number, animated: boolean) => {
    const target = Math.max(0, Math.min(page, pages.length - 1));
    // If the target is far away, jump to the page next to it and animate only the last step, because the pages in
    // between aren't rendered.
    const distance = target - current;
    if (animated && Math.abs(distance) > RENDERED_NEIGHBORS) pager.current?.goTo(target - Math.sign(distance), false);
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
        active={active}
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
