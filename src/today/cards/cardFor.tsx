import { lazy, type ComponentType } from 'react';
import type { ShownCard } from '../cardTypes';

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
type CardOf<K extends Kind> = Extract<ShownCard, { type: K }>;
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

const CARDS: Partial<Record<Kind, Row>> = {
  item: card<'item', 'item'>('item', async () => (await import('./item/NewItemCard')).NewItemCard),
  loading: card<'loading', 'item'>('item', async () => (await import('./NewTodayLoadingCard')).NewTodayLoadingCard),
};

/** Whether there is a card for this kind of record. */
export const canDraw = ({ type }: ShownCard) => type in CARDS;

/** Draws a record of the day's stack as the card of its kind. */
export function CardFor(props: CardProps) {
  const Card = CARDS[props.card.type];
  return Card ? <Card {...props} /> : null;
}
