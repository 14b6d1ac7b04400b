import { MENTION_EVENTS } from '@/core/constants/domainEvents';
import type { Kinds, RowSlots } from './RowSlots';
import { askTextOf, clubOf, inClub, inClubName, nounOf, quoted, VIEW } from './words';

const mention = (slots: Omit<RowSlots, 'link' | 'canMute'>): RowSlots => ({ ...slots, link: VIEW, canMute: true });

export const mentions: Kinds = {
  [MENTION_EVENTS.MENTION_ON_ASK]({ sourceObject: ask }, doors) {
    const club = clubOf(ask.club);
    return mention({
      text: `mentioned you in their ${nounOf(ask)}: "${askTextOf(ask)}${inClub(club)}"`,
      club,
      open: () => doors.ask(ask),
    });
  },
  [MENTION_EVENTS.MENTION_ON_LIST]: ({ sourceObject: list }, doors) =>
    mention({
      text: `mentioned you in their list${list.title ? `: "${list.title}"` : ''}`,
      open: () => doors.list(list),
    }),
  [MENTION_EVENTS.MENTION_ON_COMMENT]: ({ sourceObject: comment, meta }, doors) =>
    mention({
      text: `mentioned you in their comment:${quoted(comment.comment)}${inClub(meta?.club)}`,
      club: meta?.club,
      open: () => doors.comment(comment),
    }),
  [MENTION_EVENTS.MENTION_ON_PROFILE]: ({ sourceUser }, doors) =>
    mention({ text: 'mentioned you in their profile', open: () => sourceUser && doors.profile(sourceUser) }),
  [MENTION_EVENTS.MENTION_ON_DISCUSSION]: ({ sourceObject: discussion }, doors) =>
    mention({
      text: `mentioned you in their discussion${inClubName(clubOf(discussion.club))}`,
      open: () => doors.discussion(discussion),
    }),
  [MENTION_EVENTS.MENTION_ON_POST]: ({ sourceObject: post }, doors) =>
    mention({
      text: `mentioned you in their post${inClubName(clubOf(post.club))}`,
      open: () => post.itemInfo && doors.item(post.itemInfo),
    }),
};
