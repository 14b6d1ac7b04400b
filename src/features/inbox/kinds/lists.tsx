import { LIST_EVENTS } from '@/core/constants/domainEvents';
import type { MessageOf } from '@/core/InboxMessage';
import { withNoun } from '@/core/withNoun';
import { listSharing } from '@/features/sharing/listSharing';
import { EventListCard } from './EventListCard';
import type { Kinds, RowSlots } from './RowSlots';
import type { Targets } from './targets';
import { clubOf, inClub, inClubName, quoted, VIEW } from './words';

type Added = MessageOf<'list.ITEM_ADDED_TO_LIST'>;

const added = ({ sourceObject: { item, list } }: Added, targets: Targets, title = list.title): RowSlots => ({
  text: `added${quoted(item.title) || ' an item'} to`,
  title: title ?? 'a list',
  card: { image: item.image, title: item.title, subline: item.subcategories?.join(' | ') },
  open: () => targets.list(list, item._id),
});

export const lists: Kinds = {
  [LIST_EVENTS.LIKE_LIST]: ({ sourceObject: list }, targets) => ({
    text: `liked your list${quoted(list.title)}${inClubName(clubOf(list.club))}`,
    link: VIEW,
    open: () => targets.singleList(list),
  }),
  [LIST_EVENTS.REPOST_LIST]: ({ sourceObject: { list } }, targets) => ({
    text: `You're getting featured! Your list${quoted(list.title)} was reposted.`,
    link: VIEW,
    open: () => targets.singleList(list),
  }),
  [LIST_EVENTS.FOLLOW_LIST]: ({ sourceObject: list }) => {
    const club = clubOf(list.club);
    return {
      text: `saved your list${quoted(list.title)}${inClub(club)}`,
      club,
    };
  },
  [LIST_EVENTS.SENT_TO_FOLLOWER]: ({ sourceObject: list }, targets) => ({
    text: `shared list with you${quoted(list.title)}`,
    link: VIEW,
    open: () => targets.list(list),
  }),
  [LIST_EVENTS.ASK_TO_SHARE]: ({ sourceObject: list }) => ({
    text: `Share your list${quoted(list.title)} with all of your friends!`,
    link: 'SHARE',
    open: () => void listSharing.shareListRichActionSheet({ list, origin: 'Inbox Message' }),
  }),
  [LIST_EVENTS.NEW_COMMENT_ON_LIST]: ({ sourceObject: { list, comment } }, targets) => ({
    text: `commented on your list${quoted(list.title)}${inClubName(clubOf(list.club))}`,
    bubble: comment.comment,
    open: () => targets.comment(comment),
  }),
  [LIST_EVENTS.ITEM_ADDED_TO_LIST]: (message, targets) => added(message, targets),
  [LIST_EVENTS.MULTI_ITEM_ADDED_TO_LIST](message, targets) {
    const others = (message.data?.length ?? 1) - 1;
    const { title = 'a list' } = message.sourceObject.list;
    return added(message, targets, `'${title}' and ${withNoun(others, 'other item')}`);
  },
  [LIST_EVENTS.EVENT_ITEMS]({ sourceObject: list, meta }, targets) {
    const club = meta?.club;
    const text = `Created a list${inClub(club)}`;
    if (!list) return { text, club };
    const open = () => targets.list(list);
    return { text, club, body: <EventListCard list={list} club={club} onOpen={open} />, link: VIEW, open };
  },
};
