import { todayStacks } from '@/api/feeds/todayStacks';
import type { ShownCard } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import { ownership } from '@/session/ownership';
import { cardsFor } from './cards';

interface Stack {
  cards: ShownCard[];
  /** Whether the response came from the device's cache. */
  fromStore: boolean;
}

/** How long the first titles wait for the cards of other categories. */
const MAX_WAIT_MS = 4000;
/** Ends the load even if a request never calls back. */
const TIMEOUT_MS = 40_000;

const CATEGORIES = ['Screenplay', 'Books', 'Podcasts'];
/**
 * The order of the requests. Books come first, because their response also contains the cards that suggest something to
 * do in the app, such as inviting friends.
 */
const ASKED = ['Books', 'Screenplay', 'Podcasts'];
export const bringsMiscCards = (category: string) => category === 'Books';

/**
 * Whether the user has unlocked other categories, but not this one. Today doesn't show the titles of such a category.
 */
function isLocked(category: string) {
  const unlocked = ownership.getUnlockedCategories().map((name) => CategoryHelper.format(name));
  return unlocked.length > 0 && !unlocked.includes(category);
}

/** Returns the order in which the cards are shown. Locked categories come last, so that the user's titles come first. */
const displayOrder = () => [...CATEGORIES].sort((one, other) => Number(isLocked(one)) - Number(isLocked(other)));

/** Loads today's cards for one category. Resolves with null on failure. */
export const fetchStack = (category: string, includeMiscCards: boolean) =>
  new Promise<Stack | null>((resolve) => {
    todayStacks.getTodayFeedForCategory(category, includeMiscCards, (error, feed, fromStore = false) =>
      resolve(error || !Array.isArray(feed?.data) ? null : { cards: cardsFor('today', feed.data), fromStore }),
    );
  });

/**
 * Requests the cards for all categories in parallel. Resolves when all requests have ended, or `MAX_WAIT_MS` after the
 * first titles have arrived. The result contains the cards loaded so far, or is null if there are none. Passes cards
 * that arrive later to `late`, and failed categories to `missed`.
 */
export function fetchStacks(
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
      const stacks = displayOrder().flatMap((category) => found.get(category) ?? []);
      const cards = stacks.flatMap((stack) => stack.cards);
      resolve(stacks.length ? { cards, fromStore: stacks.every(({ fromStore }) => fromStore) } : null);
    };

    const timers = [setTimeout(deal, TIMEOUT_MS)];

    for (const category of ASKED) {
      void fetchStack(category, bringsMiscCards(category)).then((stack) => {
        waitingFor--;
        if (!stack) missed(category);
        if (dealt) return stack?.cards.length && late(stack.cards);
        if (stack) found.set(category, stack);
        if (!waitingFor) deal();
        else if (stack?.cards.length && !isLocked(category) && timers.length === 1)
          timers.push(setTimeout(deal, MAX_WAIT_MS));
      });
    }
  });
}
