import { PreferenceService } from '@/api/PreferenceService';
import type { ShownCard } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { isByBlocked } from '@/records/isGone';

const KINDS: readonly string[] = Constants.NEW_TODAY_CARD_TYPES;

const isRecord = (value: unknown): value is ShownCard => typeof value === 'object' && value !== null;

/** Returns the fields from which analytics reads a clip's URL. */
function remoteAddresses(card: ShownCard) {
  if (card.type === 'item' && card.kvTrailerUrl) return { _kvTrailerUrl: card.kvTrailerUrl };
  return card.type === 'promoLinkCard' && card.video ? { _video: card.video } : null;
}

/** Removes invalid names from `categories`. If none are left, removes the field, so that `category` is used. */
function withCategories(card: ShownCard) {
  const names = [card.categories].flat().filter((name) => typeof name === 'string' && !!name);
  return { ...card, categories: names.length ? names : undefined } as ShownCard;
}

/** Converts the records of a tab to cards. Skips invalid records instead of failing. */
export function cardsFor(tab: string, sent: unknown, type?: 'item' | 'list'): ShownCard[] {
  if (!Array.isArray(sent)) return [];
  return sent.filter(isRecord).map((record) => {
    const card = (type ? { ...record, type } : record) as ShownCard;
    return { ...withCategories(card), ...remoteAddresses(card), tab };
  });
}

/** Whether the user had rejected the card's title when their preferences were last loaded. */
function isRejected({ type, categories = [], thirdPartyId }: ShownCard) {
  const { dismissedItems } = PreferenceService.preferences;
  return type === 'item' && !!dismissedItems?.[categories[0] ?? '']?.includes(String(thirdPartyId));
}

/**
 * Leaves out what the user doesn't want to see anymore, for example since they used another device: cards by or about
 * people whom they have blocked, and titles that they have rejected. If there are none, returns the same array. Call
 * this in an `observer` or a `computed`, so that it runs again after a change.
 */
export function withoutUnwanted(cards: ShownCard[]) {
  const isShown = (card: ShownCard & { user?: User }) =>
    !isByBlocked(card) && !isByBlocked({ owner: card.user }) && !isRejected(card);
  return cards.every(isShown) ? cards : cards.filter(isShown);
}

export const ofKnownKinds = (cards: ShownCard[]) => cards.filter(({ type }) => KINDS.includes(type));

/** Returns the card's category as the filters name it, such as "Screenplay". */
export const categoryOf = ({ categories, category }: ShownCard) => CategoryHelper.format(categories ?? category);

/** Catalog ids of podcasts are numbers, but may arrive as strings. */
export const isSameTitle = (one: { thirdPartyId?: string | number }, other: { thirdPartyId?: string | number }) =>
  one.thirdPartyId !== undefined && String(one.thirdPartyId) === String(other.thirdPartyId);

/** Returns a key that identifies the card's content in any tab, or the card itself if it has no id. */
const identityOf = (card: ShownCard) => {
  const id = card._id ?? card.id ?? card.thirdPartyId;
  return id ? `${card.type}_${id}` : card;
};

/**
 * Returns the cards that aren't in the stack yet, without duplicates. The stacks for different categories can share
 * cards.
 */
export function newTo(stack: ShownCard[], cards: ShownCard[]) {
  const known = new Set(stack.map(identityOf));
  return cards.filter((card) => !known.has(identityOf(card)) && known.add(identityOf(card)));
}

function keyOf(card: ShownCard) {
  const [first] = card.categories ?? [];
  const parts = [card.tab, card.type, card.reasonType, first, card.category, card.title, card._id ?? card.thirdPartyId];
  return parts.map((part) => part ?? '').join('_');
}

/** Returns a stable key per card. Indistinguishable cards are numbered. */
export function cardKeys(cards: ShownCard[]): string[] {
  const seen = new Map<string, number>();
  return cards.map((card) => {
    const key = keyOf(card);
    const count = (seen.get(key) ?? 0) + 1;
    seen.set(key, count);
    return count === 1 ? key : `${key}#${count}`;
  });
}
