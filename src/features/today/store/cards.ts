import type { ShownCard } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import { Constants } from '@/core/Constants';

const KINDS: readonly string[] = Constants.NEW_TODAY_CARD_TYPES;

const isRecord = (value: unknown): value is ShownCard => typeof value === 'object' && value !== null;

/** The player keeps clips by itself; reports about a clip read its address here. */
function remoteAddresses(card: ShownCard) {
  if (card.type === 'item' && card.kvTrailerUrl) return { _kvTrailerUrl: card.kvTrailerUrl };
  return card.type === 'promoLinkCard' && card.video ? { _video: card.video } : null;
}

/** Without a usable name among its `categories` a card has none, and its `category` counts. */
function withCategories(card: ShownCard) {
  const names = [card.categories].flat().filter((name) => typeof name === 'string' && !!name);
  return { ...card, categories: names.length ? names : undefined } as ShownCard;
}

/** Takes over the cards that came for a lane. An entry that is no record is left out: it must not take the others down. */
export function cardsFor(tab: string, sent: unknown, type?: 'item' | 'list'): ShownCard[] {
  if (!Array.isArray(sent)) return [];
  return sent.filter(isRecord).map((record) => {
    const card = (type ? { ...record, type } : record) as ShownCard;
    return { ...withCategories(card), ...remoteAddresses(card), tab };
  });
}

/** Only the cards that the daily stack can show. */
export const ofKnownKinds = (cards: ShownCard[]) => cards.filter(({ type }) => KINDS.includes(type));

/** The card's category as the filters know it: "Screenplay", "Books" or "Podcasts". */
export const categoryOf = ({ categories, category }: ShownCard) => CategoryHelper.format(categories ?? category);

/** Catalogue ids are numbers for podcasts, and come as texts too. */
export const isSameTitle = (one: { thirdPartyId?: string | number }, other: { thirdPartyId?: string | number }) =>
  one.thirdPartyId !== undefined && String(one.thirdPartyId) === String(other.thirdPartyId);

/** What a card is about, wherever it was dealt. A card without an id equals no other. */
export const identityOf = (card: ShownCard) => {
  const id = card._id ?? card.id ?? card.thirdPartyId;
  return id ? `${card.type}_${id}` : card;
};

function keyOf(card: ShownCard) {
  const [first] = card.categories ?? [];
  const parts = [card.tab, card.type, card.reasonType, first, card.category, card.title, card._id ?? card.thirdPartyId];
  return parts.map((part) => part ?? '').join('_');
}

/** A key for each card that stays the same when others come or go. Cards that can't be told apart are counted. */
export function cardKeys(cards: ShownCard[]): string[] {
  const seen = new Map<string, number>();
  return cards.map((card) => {
    const key = keyOf(card);
    const count = (seen.get(key) ?? 0) + 1;
    seen.set(key, count);
    return count === 1 ? key : `${key}#${count}`;
  });
}
