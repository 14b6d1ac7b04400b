import { isDay } from '@/core/days';
import type { RouteName } from './params';

type Params = Record<string, unknown>;

const text = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : undefined);

const by = (record: string, id: string) => (params: Params) =>
  text((params[record] as Params | undefined)?._id) ?? text(params[id]);

function byItem(params: Params) {
  const item = params.item as { categories?: string[]; thirdPartyId?: unknown; _id?: unknown } | undefined;
  const id = text(item?.thirdPartyId) ?? text(params.thirdPartyId);
  const kind = item?.categories?.[0] ?? text(params.type) ?? '';
  return id === undefined ? text(item?._id) : `${kind.toLowerCase()}/${id}`;
}

const byDay = ({ date }: Params) => (isDay(date) ? date : undefined);

const byBand = ({ band, bandKey, category }: Params) =>
  `${text((band as Params | undefined)?.key) ?? text(bandKey)} ${text(category)}`;

const list = by('list', 'listId');
const ask = by('ask', 'askId');
const user = by('user', 'userId');
const group = by('club', 'clubId');

/**
 * The subject of each page, based on its parameters. If `navigate` is called with parameters, it returns to an open
 * page only if the subject is the same.
 */
const SUBJECTS: Partial<Record<RouteName, (params: Params) => string | undefined>> = {
  ItemDetail: byItem,
  ItemDetailTray: byItem,
  ItemComments: byItem,
  ItemCommentsTray: byItem,
  SingleFeedItemView: by('item', 'itemId'),
  BundledItemsView: ({ imdbId }) => text(imdbId),
  BandDeeplink: byBand,
  ListDetail: list,
  ListComments: list,
  ListDetailTray: list,
  SingleFeedListView: list,
  AskDetail: ask,
  AskComments: ask,
  AskEnding: ask,
  AskDetailTray: ask,
  PrivatePostDetail: ask,
  ProfileDetail: user,
  Profiles: user,
  Followers: user,
  Following: user,
  RecentlyLikedScreen: (params) => `${user(params)} ${text(params.category)}`,
  VeskResponseDetail: ({ ellistration, transactionId }) =>
    text((ellistration as Params | undefined)?.transactionId) ?? text(transactionId),
  PersonalInvite: by('user', 'handle'),
  PersonalInviteAVariant: by('user', 'handle'),
  AutoFollowProfileDetail: by('user', 'handle'),
  // Lists of events pass only the event's id.
  ClubDetail: (params) => group(params) ?? text(params.eventId),
  GroupDetail: by('club', 'groupId'),
  ClubDetailDeeplink: by('event', 'eventId'),
  ClubItem: by('post', 'postId'),
  ClubDiscussion: by('discussion', 'discussionId'),
  LiveEventDetail: by('clubEvent', 'eventId'),
  QuizSelection: by('quiz', 'quizId'),
  SharedBundle: by('bundle', 'shareKey'),
  Cinequip: byDay,
  Framequip: byDay,
  Streamquip: byDay,
  Pagequip: byDay,
  // Alerts with different texts have different subjects. If two requests fail at the same time, the second alert must
  // not be ignored as a double tap.
  ZephrinAlert: ({ title, message }) => `${text(title)} ${text(message)}`,
};

export const subjectOf = (name: string, params: object = {}) => SUBJECTS[name as RouteName]?.(params as Params);
