/*
 * Reports changes in how the user stands to an item, and spreads them over three services. Every
 * method builds its report through `send`, which lays the method's own properties over those of
 * the item. Saving, completing and recommending also reach the app events and marketing services,
 * disliking reaches marketing alone, and the two undoing methods stay with `track`. The module
 * keeps no state, though the unlock records are read while a save or recommendation is reported,
 * so they should be up to date by then.
 */
import { track } from '@/core/analytics';
import { appEvents, marketing } from '@/platform/analytics';
import { unlocks } from '@/records/items/unlocks';
import { categoryValue } from '../groups/categoryValue';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import type { TrackedList } from '../groups/listProps';
import type { TrackingOrigin } from '../groups/originProps';
import { quizProps } from '../groups/quizProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface Change {
  item: TrackedItem;
  origin?: TrackingOrigin;
  addTipContext?: boolean | null;
  list?: TrackedList | null;
  quiz?: Parameters<typeof quizProps>[0] | null;
  extraProps?: object;
}

const DONE_WORDS: [string[], string][] = [
  [['Shows', 'Movies'], 'Seen'],
  [['Podcasts'], 'Heard'],
  [['Books'], 'Read'],
  [['Restaurants', 'Places'], 'Visited'],
];

/**
 * Rows are tried in the order of the table, not of the item's categories: `['Books', 'Movies']`
 * gives "Seen", since the row with Movies comes first. An item with no categories, or none in the
 * table, gives "Completed".
 */
const doneWord = ({ categories = [] }: TrackedItem) =>
  DONE_WORDS.find(([names]) => names.some((name) => categories.includes(name)))?.[1] ?? 'Completed';

/** Whether the user has unlocked the item's category by recommending enough. */
function hasRecommendedEnough({ categories }: TrackedItem) {
  const first = categories?.[0] ?? '';
  // The two checks take different keys: for `['Movies', 'Books']` the interest is looked up as
  // "Movies" but the count as "screenplay", which Shows and Movies share. Later categories play no
  // part.
  const counted = ['Shows', 'Movies'].includes(first) ? 'screenplay' : first;
  return unlocks.interestIsUnlocked(first) && unlocks.hasMetMinimumRecCountForCategory(counted) ? 'Yes' : 'No';
}

const send = (event: string, { item, origin, addTipContext }: Change, own: object) =>
  track(event, { ...itemProps(item, origin, !!addTipContext), ...own });

/**
 * Later spreads win, so `extraProps` can replace the user's own properties, while a list title, if
 * there is one, replaces both.
 */
const byUser = ({ list, extraProps }: Change) => ({
  ...ownProps(),
  ...extraProps,
  ...(list?.title && { 'List Title': list.title }),
});
/**
 * A missing quiz comes back as null or undefined, which an object spread accepts and adds nothing
 * for.
 */
const withQuiz = ({ quiz }: Change) => quiz && quizProps(quiz);

const tellMarketing = (event: string, { title, categories }: TrackedItem) =>
  marketing.event(event, { Title: title, Category: categoryValue(categories) });
const tellAppEvents = (kind: string, origin: TrackingOrigin, category: unknown) =>
  appEvents.event('fb_mobile_purchase', { Location: origin, Category: category, fb_content_type: kind });

/** How the user stands to an item: saved, done, liked, disliked. */
export const itemStates = neverThrowing({
  savedItem(change: Change) {
    const { item, origin } = change;
    // The event's property has always been spelt like this.
    const enough = { 'Cateogry Pick Recs Completed': hasRecommendedEnough(item) };
    send('Saved An Experience', change, { ...byUser(change), ...enough, ...withQuiz(change) });
    tellAppEvents('Save', origin, categoryValue(item.categories));
    tellMarketing('Saved an experience', item);
  },
  unsavedItem: (change: Change) => send('Unsaved An Experience', change, byUser(change)),

  completedItem(change: Change) {
    const { item, origin, extraProps } = change;
    const word = doneWord(item);
    // The user's own properties are not added here; a caller that wants them must put them into
    // `extraProps`, as the star ratings do.
    send(`${word} An Experience`, change, { ...withQuiz(change), ...extraProps });
    tellMarketing(`${word} an experience`, item);
    tellAppEvents('Seen it', origin, item.categories?.[0] ?? '');
  },

  recommendedItem(change: Change) {
    const { item, origin } = change;
    const enough = { 'Cateogry Pick Recs Completed': hasRecommendedEnough(item) };
    send('Recommended An Experience', change, { ...byUser(change), ...withQuiz(change), ...enough });
    tellAppEvents('Recommendation', origin, categoryValue(item.categories));
    tellMarketing('Recommended an experience', item);
  },
  unrecommendedItem: (change: Change) => send('Unrecommended An Experience', change, byUser(change)),

  dislikedItem(change: Change) {
    send('Disliked An Experience', change, { ...change.extraProps });
    tellMarketing('Disliked an experience', change.item);
  },
});
