import { lazy, type ComponentType } from 'react';
import type { ShownCard } from '@/core/cardTypes';

export interface CardProps {
  card: ShownCard;
  /** Its position among all cards, from 0. */
  index: number;
  /** It is in view, and may play clips. */
  active: boolean;
  /** The header above the cards shows its tabs only. */
  searchHidden: boolean;
}

type Kind = ShownCard['type'];
type CardOf<K extends Kind> = { [C in ShownCard as C['type']]: C }[K];
type Row = ComponentType<CardProps>;

/**
 * A kind of card: the name under which its component takes the record, and the component, which is fetched when the
 * first such card comes near.
 */
function card<K extends Kind, Name extends string>(
  name: Name,
  load: () => Promise<ComponentType<Record<Name, CardOf<K>> & Omit<CardProps, 'card'>>>,
): Row {
  const Component = lazy(async () => ({ default: (await load()) as ComponentType<object> }));
  return ({ card: record, ...props }) => <Component {...{ [name]: record }} {...props} />;
}

const list = card<'list' | 'spark' | 'dynamicCard' | 'savesList' | 'discoverList', 'list'>(
  'list',
  async () => (await import('./list/NewTodayListCard')).NewTodayListCard,
);

const product = card<'product' | 'unlockCat' | 'setStreamingServices', 'item'>(
  'item',
  async () => (await import('./product/NewTodayProductCard')).NewTodayProductCard,
);

const CARDS: Partial<Record<Kind, Row>> = {
  list,
  spark: list,
  dynamicCard: list,
  savesList: list,
  discoverList: list,
  item: card<'item', 'item'>('item', async () => (await import('./item/NewItemCard')).NewItemCard),
  quiz: card<'quiz', 'quiz'>('quiz', async () => (await import('./quiz/NewTodayQuizCard')).NewTodayQuizCard),
  ask: card<'ask', 'ask'>('ask', async () => (await import('./ask/NewTodayAskCard')).NewTodayAskCard),
  promoLinkCard: card<'promoLinkCard', 'promo'>(
    'promo',
    async () => (await import('./promo/NewTodayPromoLinkCard')).NewTodayPromoLinkCard,
  ),
  discussion: card<'discussion', 'discussion'>(
    'discussion',
    async () => (await import('./discussion/NewTodayDiscussionCard')).NewTodayDiscussionCard,
  ),
  livelist: card<'livelist', 'list'>(
    'list',
    async () => (await import('./liveList/NewTodayLiveListCard')).NewTodayLiveListCard,
  ),
  product,
  unlockCat: product,
  setStreamingServices: product,
  loading: card<'loading', 'item'>('item', async () => (await import('./NewTodayLoadingCard')).NewTodayLoadingCard),
};

/** Whether there is a card for this kind of record. */
export const canDraw = ({ type }: ShownCard) => type in CARDS;

/** Draws a record of the day's stack as the card of its kind. */
export function CardFor(props: CardProps) {
  const Card = CARDS[props.card.type];
  return Card ? <Card {...props} /> : null;
}
