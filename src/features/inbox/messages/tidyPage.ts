import { Constants } from '@/core/Constants';
import { ASK_EVENTS, LIST_EVENTS, MISC_EVENTS, USER_EVENTS } from '@/core/constants/domainEvents';
import type { InboxMessage } from '@/core/InboxMessage';
import { withNoun } from '@/core/withNoun';
import { session } from '@/session/session';

type Ids = { [name in 'list' | 'parentAsk']?: { _id?: string } | null } | null | undefined;

/**
 * Merges messages from the same person that have the given action and are about the same record into one, which `join`
 * creates. Keeps all others.
 */
function gather(
  messages: InboxMessage[],
  action: string,
  about: 'list' | 'parentAsk',
  join: (first: InboxMessage, all: InboxMessage[]) => InboxMessage,
) {
  const groups = new Map<string, InboxMessage[]>();
  for (const message of messages) {
    const id = message.action === action && (message.sourceObject as Ids)?.[about]?._id;
    const key = id ? `${message.sourceUser?._id} about ${id}` : message._id;
    groups.set(key, [...(groups.get(key) ?? []), message]);
  }
  return Array.from(groups.values(), (all) => (all.length > 1 ? join(all[0]!, all) : all[0]!));
}

/** Moves all follow requests to the position of the newest one. */
function gatherRequests(messages: InboxMessage[]) {
  const isRequest = ({ action }: InboxMessage) => action === USER_EVENTS.FOLLOW_REQUEST;
  const requests = messages.filter(isRequest);
  const first = messages.findIndex(isRequest);
  const last = requests.pop();
  if (!last) return messages;
  const addFollowRequestsPageLink = !!session.user.followRequestsReceived?.length;
  const others = messages.filter((message) => !isRequest(message));
  return [...others.slice(0, first), ...requests, { ...last, addFollowRequestsPageLink }, ...others.slice(first)];
}

/** Users who joined after this date have no recap of 2022. */
const SINCE_2022 = Date.parse('2022-11-01T00:00:00Z');

const isShown = ({ action, sourceUser }: InboxMessage) =>
  action !== USER_EVENTS.UNFOLLOW &&
  sourceUser?._id !== Constants.VESK_ID &&
  (action !== MISC_EVENTS.YEAR_IN_REVIEW_2022 || Date.parse(session.user.createDate ?? '') <= SINCE_2022);

/** Merges, filters and sorts a page of messages for display. */
export function tidyPage(page: InboxMessage[]) {
  const { ITEM_ADDED_TO_LIST, MULTI_ITEM_ADDED_TO_LIST } = LIST_EVENTS;
  let messages = gather(page, ITEM_ADDED_TO_LIST, 'list', (first, data) => ({
    ...first,
    action: MULTI_ITEM_ADDED_TO_LIST,
    data,
  }));
  messages = gather(messages, ASK_EVENTS.ASK_SUGGESTION_LIKED, 'parentAsk', (first, all) => ({
    ...first,
    additionalContent: `${first.additionalContent ?? ''} and ${withNoun(all.length - 1, 'other item')}`,
  }));
  const date = ({ lastUpdateDate }: InboxMessage) => lastUpdateDate ?? '';
  const sorted = messages.filter(isShown).sort((one, other) => date(other).localeCompare(date(one)));
  return gatherRequests(sorted);
}
