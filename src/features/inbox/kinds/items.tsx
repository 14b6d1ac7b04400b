import { ITEM_EVENTS } from '@/core/constants/domainEvents';
import type { InboxMessage } from '@/core/InboxMessage';
import type { Comment, Item } from '@/core/types';
import { BookOffer } from './BookOffer';
import type { Doors } from './doors';
import type { Kind } from './RowSlots';
import { quoted, VIEW } from './words';

type Posted = Item & { _id: string };

/** What people think of titles. */
export const items: Record<string, Kind> = {
  [ITEM_EVENTS.LIKE_ITEM]: ({ sourceObject: item }: InboxMessage<Posted>, doors: Doors) => ({
    text: `liked your recommendation ${item.title ?? ''}`.trim(),
    link: VIEW,
    open: () => doors.post(item._id),
  }),
  [ITEM_EVENTS.RECOMMEND]({ sourceObject: item }: InboxMessage<Posted & { comments: [Comment] }>, doors: Doors) {
    const { _id, title = 'something', rating, comments } = item;
    const [{ comment, ...review }] = comments;
    return {
      text: rating ? `rated ${title} (${rating} ★)` : `reviewed ${title}`,
      bubble: comment,
      link: VIEW,
      open: () => doors.post(_id, review._id),
    };
  },
  [ITEM_EVENTS.REPOST_ITEM]: ({ sourceObject: { item } }: InboxMessage<{ item: Posted }>, doors: Doors) => ({
    text: `You're getting featured! Your recommendation for${quoted(item.title)} was reposted.`,
    link: VIEW,
    open: () => doors.post(item._id),
  }),
  [ITEM_EVENTS.PROMO_BRAZE_PUSH_NOTE]: ({ sourceObject: book, meta = {} }: InboxMessage<Item>, doors: Doors) => ({
    text: meta.message || 'We found a book for you. Do you want to buy the book now?',
    body: <BookOffer book={book} offer={meta} onOpen={() => doors.item(book)} />,
  }),
};
