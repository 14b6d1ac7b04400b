/*
 * Reports ratings, reviews and changes to the lists an item stands in. Simple events are made by
 * `report` and `inCustomList`, which fix the event name and return the method. A rating first goes
 * out under its own event and may then be passed on to `itemStates`, which reports it again as a
 * change of the item's state.
 */
import { track } from '@/core/analytics';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import type { TrackedList } from '../groups/listProps';
import type { TrackingOrigin } from '../groups/originProps';
import { quizProps } from '../groups/quizProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';
import { itemStates } from './itemStates';

interface Change {
  item: TrackedItem;
  origin?: TrackingOrigin;
  addTipContext?: boolean | null;
  extraProps?: object;
}

interface Rating extends Change {
  rating?: number;
  list?: TrackedList;
  quiz?: Parameters<typeof quizProps>[0];
}

/**
 * `extraProps` is spread last, so on a shared key it beats the item's, the user's and the method's
 * own properties.
 */
const send = (event: string, { item, origin, addTipContext, extraProps }: Change, own: object = {}) =>
  track(event, { ...itemProps(item, origin, !!addTipContext), ...ownProps(), ...own, ...extraProps });

const report = (event: string) => (change: Change) => send(event, change);

/**
 * Tip context is switched off for custom lists, whatever the caller passed.
 */
const inCustomList = (event: string) => (change: Change & { listName?: string }) =>
  send(event, { ...change, addTipContext: false }, { List: change.listName });

const ratingProps = ({ rating, list, quiz, extraProps }: Rating) => ({
  ...ownProps(),
  ...extraProps,
  ...(rating && { Rating: rating }),
  ...(list?.title && { 'List Title': list.title }),
  ...(quiz && quizProps(quiz)),
});

/** What the user says about an item: stars, a review, the lists in which it stands. */
export const ratings = neverThrowing({
  initiatedRating: report('Initiated Rating'),
  reviewInitiated: report('Review Initiated'),
  reviewComplete: report('Reviewed an Experience'),
  reviewCanceled: report('Canceled an Experience'),

  /** Stars also count as a like, a dislike, or as neither of them. */
  ratedAnItem(event: Rating) {
    // Built once and used for both reports, so that the follow-up carries the stars and the user's
    // properties too; `itemStates` does not read `rating` itself.
    const extraProps = ratingProps(event);
    send('Rated an Item', { ...event, extraProps });
    const { rating } = event;
    if (rating === undefined) return;
    const follow = { ...event, extraProps };
    // A rating of 5 is sent as "Rated an Item" and then "Recommended An Experience"; 2 becomes a
    // dislike and exactly 3 a completion. Values between, such as 3.5, get no second report.
    if (rating >= 4) itemStates.recommendedItem(follow);
    else if (rating <= 2) itemStates.dislikedItem(follow);
    else if (rating === 3) itemStates.completedItem(follow);
  },
  clearedItem: (event: Rating) => send('Unrated an Experience', { ...event, extraProps: ratingProps(event) }),

  initiatedAddToList: report('Initiated Add to List'),
  canceledAddtoList: report('Canceled Add to List'),
  /** `listName` is what the new state is called, such as "Want to Read". */
  itemAddToList: ({ listName, ...change }: Change & { listName: string }) => send(`Item Added to ${listName}`, change),
  addToCustomList: inCustomList('Item Added to Custom List'),
  removeFromCustomList: inCustomList('Item Removed from Custom List'),
});
