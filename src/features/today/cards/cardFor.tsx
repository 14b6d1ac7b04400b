import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShownCard } from '@/core/cardTypes';
import { Loader } from '@/ui/kit/Loader';
import { DefaultColors } from '@/ui/theme/palettes';
import { NewTodayAskCard } from './ask/NewTodayAskCard';
import { NewTodayDiscussionCard } from './discussion/NewTodayDiscussionCard';
import { NewItemCard } from './item/NewItemCard';
import { NewTodayListCard } from './list/NewTodayListCard';
import { NewTodayLiveListCard } from './liveList/NewTodayLiveListCard';
import { NewTodayProductCard } from './product/NewTodayProductCard';
import { NewTodayPromoLinkCard } from './promo/NewTodayPromoLinkCard';
import { NewTodayQuizCard } from './quiz/NewTodayQuizCard';

export const NewTodayLoadingCard = () => (
  <View style={styles.page}>
    <Loader color={DefaultColors.WHITE} />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: DefaultColors.PITCH_BLACK_40 } });

export interface CardProps {
  card: ShownCard;
  /** Position among the cards of all tabs, starting at 0. */
  index: number;
  /** Whether the card is in view and may play clips. */
  active: boolean;
  /** Whether the header is reduced to its tabs. */
  searchHidden: boolean;
}

type Kind = ShownCard['type'];
type CardOf<K extends Kind> = { [C in ShownCard as C['type']]: C }[K];
type Row = ComponentType<CardProps>;

/**
 * Wraps the component for a type of card. `name` is the name of the prop in which the component expects the card's
 * record, such as "ask".
 */
function card<K extends Kind, Name extends string>(
  name: Name,
  component: () => ComponentType<Record<Name, CardOf<K>> & Omit<CardProps, 'card'>>,
): Row {
  return ({ card: record, ...props }) => {
    const Component = component() as ComponentType<object>;
    return <Component {...{ [name]: record }} {...props} />;
  };
}

const list = card<'list' | 'spark' | 'dynamicCard' | 'savesList' | 'discoverList', 'list'>(
  'list',
  () => NewTodayListCard,
);

const product = card<'product' | 'unlockCat' | 'setStreamingServices', 'item'>('item', () => NewTodayProductCard);

const CARDS: Partial<Record<Kind, Row>> = {
  list,
  spark: list,
  dynamicCard: list,
  savesList: list,
  discoverList: list,
  item: card<'item', 'item'>('item', () => NewItemCard),
  quiz: card<'quiz', 'quiz'>('quiz', () => NewTodayQuizCard),
  ask: card<'ask', 'ask'>('ask', () => NewTodayAskCard),
  promoLinkCard: card<'promoLinkCard', 'promo'>('promo', () => NewTodayPromoLinkCard),
  discussion: card<'discussion', 'discussion'>('discussion', () => NewTodayDiscussionCard),
  livelist: card<'livelist', 'list'>('list', () => NewTodayLiveListCard),
  product,
  unlockCat: product,
  setStreamingServices: product,
  loading: card<'loading', 'item'>('item', () => NewTodayLoadingCard),
};

export const canDraw = ({ type }: ShownCard) => type in CARDS;

export function CardFor(props: CardProps) {
  const Card = CARDS[props.card.type];
  return Card ? <Card {...props} /> : null;
}
