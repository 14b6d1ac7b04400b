import { event, members } from '../event';
import type { TrackedList } from '../groups/listProps';
import { quizProps, type TrackedQuiz } from '../groups/quizProps';
import { ownProps } from '../groups/userProps';
import { extraProps, item, itemAlone, user, type OfItem } from '../parts';
import { itemEvents } from './items';

interface Rating extends OfItem {
  rating?: number;
  list?: TrackedList | null;
  quiz?: TrackedQuiz | null;
  extraProps?: object | null;
}

const rated = ({ rating, list, quiz, extraProps }: Rating) => ({
  ...ownProps(),
  ...extraProps,
  ...(rating && { Rating: rating }),
  ...(list?.title && { 'List Title': list.title }),
  ...(quiz && quizProps(quiz)),
});

const inList = ({ listName }: { listName?: string }) => ({ List: listName });

export const RatingTracking = members({
  initiatedRating: event('Initiated Rating', item, user, extraProps),
  ratedAnItem(about: Rating) {
    const follow = { ...about, extraProps: rated(about) };
    event('Rated an Item', item, extraProps)(follow);
    const { rating } = about;
    if (typeof rating !== 'number') return;
    if (rating >= 4) itemEvents.recommendedItem(follow);
    else if (rating <= 2) itemEvents.dislikedItem(follow);
    else if (rating === 3) itemEvents.completedItem(follow);
  },
  clearedItem: event('Unrated an Experience', item, rated),

  reviewInitiated: event('Review Initiated', item, user, extraProps),
  reviewComplete: event('Reviewed an Experience', item, user, extraProps),
  reviewCanceled: event('Canceled an Experience', item, user, extraProps),

  initiatedAddToList: event('Initiated Add to List', itemAlone, user, extraProps),
  canceledAddtoList: event('Canceled Add to List', itemAlone, user, extraProps),
  /** `listName` is the label of the item's new state, such as "Want to Read". */
  itemAddToList: event(
    ({ listName }: { listName?: string }) => `Item Added to ${listName}`,
    itemAlone,
    user,
    extraProps,
  ),
  addToCustomList: event('Item Added to Custom List', itemAlone, user, inList, extraProps),
  removeFromCustomList: event('Item Removed from Custom List', itemAlone, user, inList, extraProps),
});
