import { ITEM_EVENTS } from '@/core/constants/domainEvents';
import { BookOffer } from './BookOffer';
import type { Kinds } from './RowSlots';
import { required, quoted, VIEW } from './words';

export const items: Kinds = {
  [ITEM_EVENTS.LIKE_ITEM]: ({ sourceObject: item }, targets) => ({
    text: `liked your recommendation ${item.title ?? ''}`.trim(),
    link: VIEW,
    open: () => targets.post(item._id),
  }),
  [ITEM_EVENTS.RECOMMEND]({ sourceObject: item }, targets) {
    const { _id, title = 'something', rating, comments } = item;
    const review = required(comments[0]);
    return {
      text: rating ? `rated ${title} (${rating} ★)` : `reviewed ${title}`,
      bubble: review.comment,
      link: VIEW,
      open: () => targets.post(_id, review._id),
    };
  },
  [ITEM_EVENTS.REPOST_ITEM]: ({ sourceObject: { item } }, targets) => ({
    text: `You're getting featured! Your recommendation for${quoted(item.title)} was reposted.`,
    link: VIEW,
    open: () => targets.post(item._id),
  }),
  [ITEM_EVENTS.PROMO_BRAZE_PUSH_NOTE]: ({ sourceObject: book, meta = {} }, targets) => ({
    text: meta.message || 'We found a book for you. Do you want to buy the book now?',
    body: <BookOffer book={book} offer={meta} onOpen={() => targets.item(book)} />,
  }),
};
