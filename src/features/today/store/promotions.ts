import type { ShownCard } from '@/core/cardTypes';

const SPACING = 3;

const isPromotion = ({ type, sponsored }: ShownCard) => type === 'promoLinkCard' || !!sponsored;
const startOf = ({ trending }: ShownCard) => Date.parse(trending?.timing?.startDate ?? '') || 0;

/** Sorts prioritized cards first, then by start date, most recent first. */
function byTrending(one: ShownCard, other: ShownCard) {
  if (!one.trending || !other.trending) return 0;
  const pushed = Number(!!other.trending.prioritize) - Number(!!one.trending.prioritize);
  return pushed || startOf(other) - startOf(one);
}

const rankOf = ({ sponsoredRank }: ShownCard) => sponsoredRank || Number.MAX_VALUE;
const byRank = (one: ShownCard, other: ShownCard) => rankOf(one) - rankOf(other);

function filterTodayFeedPromo(cards: ShownCard[]) {
  const promotions = cards.filter(isPromotion).sort(byTrending).sort(byRank);
  return { promotions, rest: cards.filter((card) => !isPromotion(card)) };
}

/** Places a promotion after every `spacing` cards, and also one at the top if `onTop` is set. */
function insertEverySoMany(rest: ShownCard[], promotions: ShownCard[], onTop: boolean, spacing = SPACING) {
  const due = [...promotions];
  const next = () => due.splice(0, 1);
  const first = onTop ? next() : [];
  const placed = rest.flatMap((card, at) => (at > 0 && at % spacing === 0 ? [...next(), card] : [card]));
  return [...first, ...placed, ...due];
}

/**
 * Distributes the promotions among the other cards, one after every `SPACING` cards. With `onTop`, the first one moves
 * to the top. A card with similar items stays directly after the card that it is based on.
 */
export function placePromotions(cards: ShownCard[], onTop: boolean): ShownCard[] {
  const all = new Set(cards);
  const followers = new Map<ShownCard, ShownCard>();
  for (const card of cards)
    if (card.type === 'dynamicCard' && card.data && all.has(card.data)) followers.set(card.data, card);
  const behind = new Set(followers.values());
  const { promotions, rest } = filterTodayFeedPromo(cards.filter((card) => !behind.has(card)));
  return insertEverySoMany(rest, promotions, onTop).flatMap((card) => {
    const follower = followers.get(card);
    return follower ? [card, follower] : [card];
  });
}
