import { MENTION_EVENTS } from '@/core/constants/domainEvents';
import type { Kinds, RowSlots } from './RowSlots';
import { askTextOf, clubOf, inClub, inClubName, nounOf, quoted, VIEW } from './words';

const mention = (slots: Omit<RowSlots, 'link' | 'canMute'>): RowSlots => ({ ...slots, link: VIEW, canMute: true });

export const mentions: Kinds = {
  [MENTION_EVENTS.MENTION_ON_ASK]({ sourceObject: ask }, targets) {
    const club = clubOf(ask.club);
    return mention({
      text: `mentioned you in their ${nounOf(ask)}: "${askTextOf(ask)}${inClub(club)}"`,
      club,
      open: () => targets.ask(ask),
    });
  },
  [MENTION_EVENTS.MENTION_ON_LIST]: ({ sourceObject: list }, targets) =>
    mention({
      text: `mentioned you in their list${list.title ? `: "${list.title}"` : ''}`,
      open: () => targets.list(list),
    }),
  [MENTION_EVENTS.MENTION_ON_COMMENT]: ({ sourceObject: comment, meta }, targets) =>
    mention({
      text: `mentioned you in their comment:${quoted(comment.comment)}${inClub(meta?.club)}`,
      club: meta?.club,
      open: () => targets.comment(comment),
    }),
  [MENTION_EVENTS.MENTION_ON_PROFILE]: ({ sourceUser }, targets) =>
    mention({ text: 'mentioned you in their profile', open: () => sourceUser && targets.profile(sourceUser) }),
  [MENTION_EVENTS.MENTION_ON_DISCUSSION]: ({ sourceObject: discussion }, targets) =>
    mention({
      text: `mentioned you in their discussion${inClubName(clubOf(discussion.club))}`,
      open: () => targets.discussion(discussion),
    }),
  [MENTION_EVENTS.MENTION_ON_POST]: ({ sourceObject: post }, targets) =>
    mention({
      text: `mentioned you in their post${inClubName(clubOf(post.club))}`,
      open: () => post.itemInfo && targets.item(post.itemInfo),
    }),
};
