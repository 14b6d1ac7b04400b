import { FeedService } from '@/api/FeedService';
import type { ShownCard } from '@/core/cardTypes';
import { cardsFor } from './cards';

interface Stack {
  cards: ShownCard[];
  /** The day's copy on the device answered, not the server. */
  fromStore: boolean;
}

/** How long the first cards wait for those of the other categories. */
const PATIENCE_MS = 4000;
/** Later than any request may answer: no loader runs for ever, whatever happens below. */
const LONGEST_MS = 40_000;

/** In the order in which their cards are dealt. */
const CATEGORIES = ['Screenplay', 'Books', 'Podcasts'];
/** Books bring the cards that belong to no category, so they are asked for first. */
const ASKED = ['Books', 'Screenplay', 'Podcasts'];
export const bringsMiscCards = (category: string) => category === 'Books';

/** One category's cards of today, or null when they can't be had. */
export const askForStack = (category: string, includeMiscCards: boolean) =>
  new Promise<Stack | null>((resolve) => {
    FeedService.getTodayFeedForCategory(category, includeMiscCards, (error, feed, fromStore = false) =>
      resolve(error || !Array.isArray(feed?.data) ? null : { cards: cardsFor('today', feed.data), fromStore }),
    );
  });

/**
 * Asks for the cards of all categories at once. Gives those that came, in order, as soon as every request has answered
 * or the first cards have waited long enough; whatever comes after that goes to `late`. Null when nothing came. Each
 * category that can't be had goes to `missed`.
 */
export function askForStacks(
  late: (cards: ShownCard[]) => void,
  missed: (category: string) => void,
): Promise<Stack | null> {
  return new Promise((resolve) => {
    const found = new Map<string, Stack>();
    let waitingFor = ASKED.length;
    let dealt = false;

    const deal = () => {
      dealt = true;
      timers.forEach((timer) => clearTimeout(timer));
      const stacks = CATEGORIES.flatMap((category) => found.get(category) ?? []);
      const cards = stacks.flatMap((stack) => stack.cards);
      resolve(stacks.length ? { cards, fromStore: stacks.every(({ fromStore }) => fromStore) } : null);
    };

    const timers = [setTimeout(deal, LONGEST_MS)];

    for (const category of ASKED) {
      void askForStack(category, bringsMiscCards(category)).then((stack) => {
        waitingFor--;
        if (!stack) missed(category);
        if (dealt) return stack?.cards.length && late(stack.cards);
        if (stack) found.set(category, stack);
        if (!waitingFor) deal();
        else if (stack?.cards.length && timers.length === 1) timers.push(setTimeout(deal, PATIENCE_MS));
      });
    }
  });
}
