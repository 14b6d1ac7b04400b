import { Constants } from '@/core/Constants';
import { ASK_EVENTS, MISC_EVENTS } from '@/core/constants/domainEvents';
import type { InboxThings, MessageOf } from '@/core/InboxMessage';
import { getShortName } from '@/core/personNames';
import { idOf } from '@/core/refs';
import type { User } from '@/core/types';
import { suggestionsOf } from '@/records/suggestions';
import { checks } from '@/session/checks';
import { CategoryPlaceholderImage } from '@/ui/kit/poster/CategoryPlaceholderImage';
import type { Kinds, RowSlots } from './RowSlots';
import type { Targets } from './targets';
import { askTextOf, clubOf, inClub, inClubName, nounOf, singularOf, quoted, VIEW } from './words';

/**
 * Returns whether the ask is the user's own. Also true if the owner is missing, because most of these messages go to
 * owners.
 */
function isOwn({ parentAsk }: InboxThings['suggestion'], targetUser?: User | null) {
  const owner = parentAsk?.owner;
  const id = idOf(owner);
  return !id || id === targetUser?._id;
}

function suggestionAdded({ sourceObject, targetUser }: MessageOf<'ask.SUGGESTION_ADDED'>, targets: Targets): RowSlots {
  const { parentAsk, itemInfo } = sourceObject;
  const { image, title, subcategories, categories } = itemInfo ?? {};
  const category = categories?.[0];
  const club = clubOf(parentAsk?.club);
  const canThank = isOwn(sourceObject, targetUser);
  const about = category ? `${club?.isPrivate ? ' about' : ' for'} ${category}` : '';
  const others = category ? `suggested a ${singularOf(category)} on a post` : 'suggested an item';
  return {
    text: (canThank ? `added a recommendation to your ${nounOf(parentAsk)}${about}` : others) + inClub(club),
    club,
    card: {
      image,
      title,
      subline: subcategories?.join(' | '),
      placeholder: <CategoryPlaceholderImage category={category} />,
    },
    canThank,
    open: () => parentAsk && targets.ask(parentAsk, sourceObject._id),
  };
}

const commented = (
  { sourceObject: { ask, comment }, additionalContent }: MessageOf<'ask.COMMENT_ON_ASK'>,
  targets: Targets,
): RowSlots => {
  const club = clubOf(ask?.club);
  return {
    text: `${additionalContent ?? 'commented'}${inClub(club)}`,
    club,
    bubble: comment.comment,
    open: () => targets.comment(comment),
  };
};

export const asks: Kinds = {
  [ASK_EVENTS.ASK_CREATED]({ sourceObject: ask }, targets) {
    const club = clubOf(ask.club);
    const text = ask.poll
      ? 'created a poll'
      : (club?.isPrivate ? 'started a conversation' : 'created an ask') + inClub(club);
    return { text, club, bubble: askTextOf(ask), open: () => targets.ask(ask) };
  },
  [ASK_EVENTS.ASK_ENDED_FOR_CONTRIBUTOR]({ sourceObject: ask }, targets) {
    const club = clubOf(ask.club);
    const text = ask.poll
      ? 'Thank you for voting on my poll. See the results!'
      : `Thank you for your recommendations on my Ask${inClub(club)}. See what others recommended.`;
    return { text, club, bubble: askTextOf(ask), open: () => targets.ask(ask) };
  },
  [ASK_EVENTS.ASK_SUGGESTION_ADDED]: suggestionAdded,
  [ASK_EVENTS.ASK_SUGGESTION_LIKED]: ({ sourceObject: { _id, parentAsk }, additionalContent }, targets) => ({
    text: `${additionalContent ?? 'liked your recommendation'}${inClubName(clubOf(parentAsk!.club))}`,
    link: VIEW,
    open: () => targets.ask(parentAsk!, _id),
  }),
  [ASK_EVENTS.ASK_COMMENT_ON_ASK]: commented,
  [ASK_EVENTS.ASK_COMMENT_ON_SUGGESTION]: commented,
  [ASK_EVENTS.ASK_SENT_TO_FOLLOWER]({ sourceObject: ask }, targets) {
    const category = ask.categories?.[0];
    const wanted = category ? ` for a ${Constants.SINGULAR_CATEGORY[category] ?? singularOf(category)}` : '';
    return {
      text: `shared ${getShortName(ask.owner)}'s ask with you.`,
      bubble: `I am ${ask.poll ? 'polling' : 'looking'}${wanted}. ${askTextOf(ask)}`,
      open: () => targets.ask(ask),
    };
  },
  [MISC_EVENTS.SAY_THANKS]({ sourceObject: { ask, suggestion } }, targets) {
    const club = clubOf(ask.club);
    const [category] = ask.categories ?? [];
    const about = category ? ` for ${checks.getProperCategory(category)}` : '';
    return {
      text: `thanks you for your recommendation${suggestion?.title ? ` of${quoted(suggestion.title)}` : ''} to their ${nounOf(ask)}${about}${inClub(club)}.`,
      club,
      link: VIEW,
      open: () => targets.ask(ask, suggestionsOf(ask).find((one) => one.itemInfo?._id === suggestion?._id)?._id),
    };
  },
};
