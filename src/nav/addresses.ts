import { idOf, type Ref } from '@/core/refs';
import { session } from '@/session/session';
import type { RouteName, RouteParams } from './params';

type Text = string | number | undefined;

export interface Address {
  name: RouteName;
  params: Record<string, Text>;
}

type AddressOf<Params> = (params: Params) => Address | undefined;

/** Creates the page name and parameters for a URL. The compiler checks that the page has these parameters. */
const at = <N extends RouteName>(name: N, params: { [P in keyof RouteParams[N]]?: Text } = {}): Address => ({
  name,
  params,
});

const itemParams = ({ item, type, thirdPartyId }: RouteParams['ItemUsers']) => ({
  type: item?.categories?.[0] ?? type,
  thirdPartyId: item?.thirdPartyId ?? thirdPartyId,
});
const item: AddressOf<RouteParams['ItemDetail']> = (params) => at('ItemDetail', itemParams(params));
const reviews: AddressOf<RouteParams['ItemComments']> = ({ commentId, ...params }) =>
  at('ItemComments', { ...itemParams(params), commentId });

const listParams = ({ list, listId, userId }: RouteParams['ListDetail']) => ({
  userId: idOf(list?.owner as Ref) ?? userId ?? session.userId,
  listId: idOf(list) ?? listId,
});
const list: AddressOf<RouteParams['ListDetail']> = (params) => at('ListDetail', listParams(params));

const ask: AddressOf<RouteParams['AskDetail']> = (params) =>
  at('AskDetail', { askId: idOf(params.ask) ?? params.askId });
const profile: AddressOf<RouteParams['ProfileDetail']> = ({ user, userId, handle }) =>
  at('ProfileDetail', { userId: idOf(user) ?? userId ?? handle ?? session.userId });
const event: AddressOf<RouteParams['EventDetailTray']> = (params) =>
  at('ClubDetailDeeplink', { eventId: idOf(params.event) });

const find: AddressOf<RouteParams['Find']> = ({ defaultCategory, searchValue, currentTab, currentText }) =>
  at('Find', {
    defaultCategory: currentTab ?? defaultCategory,
    searchValue: (currentText ?? searchValue) || undefined,
  });

const FIND_BAND = /^discoverBands\./;

/** Returns the address of the page for a band, a row of cards. Only bands on the Find page can be loaded by name. */
const band = (key = '', category?: string) =>
  at('BandDeeplink', { bandKey: FIND_BAND.test(key) ? key.replace(FIND_BAND, '') : undefined, category });

/** Returns the address of a page with comments. Links from notifications use the same addresses. */
const thread: AddressOf<RouteParams['ClubItem']> = ({ commentId, ...on }) => {
  const { discussion, discussionId, post, postId } = on;
  if (discussion || discussionId) return at('ClubDiscussion', { discussionId: idOf(discussion) ?? discussionId });
  if (post || postId) {
    const clubId = on.clubId ?? idOf(on.club as Ref) ?? idOf((post as { club?: Ref } | undefined)?.club);
    return at('ClubItem', { clubId, postId: idOf(post) ?? postId });
  }
  if (on.list) return at('ListComments', { ...listParams({ list: { ...on.list } }), commentId });
  if (on.ask) return at('AskComments', { askId: on.ask._id, commentId });
  // An item with a `sourceUser` is a user's post. Any other item is from the catalog.
  if (on.item?.sourceUser) return at('SingleFeedItemView', { itemId: on.item._id });
  return on.item && at('ItemComments', itemParams({ item: on.item }));
};

/**
 * The page name and text parameters to use in the URLs of pages that are opened with records, such as an item. Pages
 * need no entry if their parameters are all text.
 */
const ADDRESSES: { [N in RouteName]?: AddressOf<RouteParams[N]> } = {
  ItemDetail: item,
  ItemDetailTray: item,
  ItemComments: reviews,
  ItemCommentsTray: reviews,
  ItemCommentsSlideUpModal: reviews,
  ItemUsers: (params) => at('ItemUsers', itemParams(params)),
  ListDetail: list,
  ListDetailTray: list,
  ListComments: ({ commentId, ...params }) => at('ListComments', { ...listParams(params), commentId }),
  AskDetail: ask,
  AskDetailTray: ask,
  AskComments: (params) => at('AskComments', { ...ask(params)?.params, commentId: params.commentId }),
  PrivatePostDetail: (params) => at('PrivatePostDetail', ask(params)?.params),
  Comments: thread,
  ClubItem: thread,
  ClubDiscussion: thread,
  ClubDetail: ({ club, clubId = idOf(club), eventId, tab = 'all', userId, invitation }) =>
    // Event cards pass only the event's id.
    eventId && !clubId ? at('ClubDetailDeeplink', { eventId }) : at('ClubDetail', { tab, clubId, userId, invitation }),
  ClubMembers: ({ clubId }) => at('ClubMembers', { clubId }),
  ClubDetailDeeplink: ({ eventId, clubId }) =>
    clubId ? at('ClubDetail', { tab: 'all', clubId }) : at('ClubDetailDeeplink', { eventId }),
  EventDetailScreen: event,
  EventDetailTray: event,
  LiveEventDetail: ({ clubEvent }) => event({ event: clubEvent }),
  ListOfAsks: ({ categoryTab, category, genre }) =>
    at('ListOfAsks', { category: categoryTab?.title ?? category, genre }),
  BundledItemsView: ({ imdbId, role, title }) => at('BundledItemsView', { role, imdbId, title }),
  ListOfLists: ({ bandKey, category }) => band(bandKey, category),
  BandDeeplink: ({ band: given, bandKey, category }) =>
    given ? band(given.key, category) : at('BandDeeplink', { bandKey, category }),
  ListOfDiscussions: ({ category }) => at('ListOfDiscussions', { category }),
  ListOfClubs: ({ bandkey = 'mygroups', category }) => at('ListOfClubs', { bandkey, category }),
  ProfileDetail: profile,
  PersonalInvite: profile,
  RecentlyLikedScreen: ({ user, userId, category }) =>
    at('RecentlyLikedScreen', { userId: idOf(user) ?? userId, category }),
  Followers: ({ user, userId }) => at('Followers', { userId: idOf(user) ?? userId }),
  Following: ({ user, userId }) => at('Following', { userId: idOf(user) ?? userId ?? session.userId }),
  FollowingSection: () => at('FollowingSection'),
  Invite: ({ tab }) => at('Invite', { tab }),
  Find: find,
  SearchModal: find,
  NewFind: ({ term, category = 'Global' }) => at('NewFind', term ? { category, term } : {}),
  QuizSelection: ({ quiz, quizId }) => at('QuizSelection', { quizId: idOf(quiz) ?? quizId }),
  VeskResponseDetail: ({ ellistration, transactionId }) =>
    at('VeskResponseDetail', { transactionId: ellistration?.transactionId ?? transactionId }),
  ArcadeArchive: ({ game, gameId }) => at('ArcadeArchive', { gameId: game?.id ?? gameId }),
};

export const addressOf = (name: string, params: object = {}): Address | undefined =>
  (ADDRESSES[name as RouteName] as AddressOf<object> | undefined)?.(params);
