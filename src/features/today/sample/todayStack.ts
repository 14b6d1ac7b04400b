import { sampleItems } from './sampleItems';
import { before, people, sampleAsk, sampleDiscussion, sampleLists } from './sampleRecords';

type Entry = { type: string; [field: string]: unknown };

const ALL = ['Movies', 'Shows', 'Books', 'Podcasts'];
const SCREENPLAY = ['Movies', 'Shows'];
const [, , film, book] = sampleItems;
const [films, austen, train, single] = sampleLists;
/** Age of an ask that will close soon. */
const ALMOST_A_WEEK_MS = 596_160_000;

const anyItem = () => sampleItems[Math.floor(Math.random() * sampleItems.length)];

/** Returns a card for an item, which is random by default. The fields of `record` override those of `own`. */
const item = (reasonType: string, own: object = {}, record: object | undefined = anyItem()): Entry => ({
  reasonType,
  ...own,
  ...record,
  type: 'item',
});
const because = (reasonText: string, categories = ['Movies']) => ({ categories, reasonText });
const noOwner = { categories: ['Books'], title: '', club: '', owner: '' };
const targeted = (list: object): Entry => ({
  ...list,
  ...noOwner,
  type: 'list',
  reasonType: 'targetedListCard',
  reasonText: 'For people who **read at night**',
});
const product = (id: string, type: string, reasonType: string, texts: object = {}): Entry => ({
  id,
  type,
  reasonType,
  categories: ['Books'],
  category: 'Books',
  ...texts,
});
const texts = { title: 'More of what you love', description: 'Tell us a few.', cta: 'Start', secondaryCta: 'Later' };
const unlock = (id: string, categories: string[]): Entry => ({
  id,
  type: 'unlockCat',
  reasonType: 'unlockCat',
  categories,
});

/**
 * Sample cards for testing. The Today tab shows them if `processState.useTodayDemoCards` is set, but skips kinds of
 * cards that it doesn't support.
 */
export const todayStack: Entry[] = [
  { id: 'askId1', reasonText: '**Mara** asks', ...sampleAsk, type: 'ask', reasonType: '' },
  {
    id: 'askId2',
    reasonText: 'Closes soon',
    ...sampleAsk,
    type: 'ask',
    reasonType: 'universal',
    askText: 'A film for six people who agree on nothing?',
    createDate: before(ALMOST_A_WEEK_MS),
  },
  {
    id: 'discussionId',
    reasonText: 'New in **Slow Cinema**',
    categories: 'Books',
    ...sampleDiscussion,
    type: 'discussion',
    reasonType: 'discussion',
  },
  item('referralPersonalized', { id: 'referrerRecForToday', reasonText: '**{name}** likes this' }),
  {
    id: 'streamingListCards',
    type: 'list',
    reasonType: 'streaming',
    reasonText: 'New on **Netflix**',
    streamingService: 'Netflix',
    title: 'Just in',
    categories: ['Movies'],
    items: sampleItems.slice(1),
  },
  {
    _id: 'pickMoreId',
    type: 'pickMore',
    reasonType: 'pickRecs',
    introHeadline: 'Pick a few',
    introBody: 'We take it from there.',
    categories: ['Books'],
    tag: 'Classics',
    reasonText: 'Because you like **classics**',
  },
  {
    id: 'promoLinkCard',
    type: 'promoLinkCard',
    archived: false,
    universal: true,
    keywords: null,
    title: 'Film nights in your town',
    image: sampleItems[0]?.image,
    imageType: 'square',
    description: 'Meet others who **stay for the credits**.',
    cta: 'See dates',
    link: 'https://korvanta.example/nights',
    category: 'Books',
    categories: ['Movies', 'Shows', 'Podcasts', 'Books'],
  },
  {
    ...austen,
    _id: 'sparkId3',
    type: 'spark',
    reasonType: 'autoList',
    reasonText: 'Made from what you saved',
    ...noOwner,
  },
  item('crossCategoryRec', { id: 'crossCategoryRecId', crossCategory: true, reasonText: 'From page to screen' }),
  item('followedTagPersonalized', { id: 'hashTagId' }),
  {
    _id: 'saveMore',
    type: 'saveMore',
    reasonType: 'saveMore',
    categories: SCREENPLAY,
    category: 'Screenplay',
    reasonText: 'Save a few more',
  },
  { _id: 'pushNote', type: 'pushNote', categories: SCREENPLAY, category: 'Screenplay' },
  {
    id: 'quizId',
    _id: '000000000000000000000091',
    type: 'quiz',
    reasonType: 'quiz',
    categories: SCREENPLAY,
    category: 'Screenplay',
    items: [{ title: film?.title, image: film?.image }, '000000000000000000000092', '000000000000000000000093'],
    doppelgangers: [
      { _id: '000000000000000000000094', title: 'The Regular', description: 'You know your way.', rightAnswers: 1 },
    ],
    autoLikeItems: true,
    meta: { averageSelected: 4, averageReleaseYear: 1999, totalPeople: 1200 },
    reasonText: 'Daily quiz',
    title: 'How many have you seen?',
    description: 'Pick all that you know.',
  },
  item('someReason'),
  item('someReasonBooks', {}, film),
  item('someReasonPodcasts', {}, book),
  item('socialPersonalizedWithTip', because('"Stay for the last scene."', ALL)),
  {
    id: 'contactId',
    type: 'contact',
    reasonType: 'followUser',
    categories: ALL,
    reasonText: 'In your contacts',
    user: people.theo,
  },
  { id: 'inviteFriends', type: 'invite', reasonType: 'inviteFriends', categories: ALL, reasonText: '' },
  {
    id: 'discussionCard',
    reasonText: 'People talk about this',
    categories: ['Books'],
    ...sampleDiscussion,
    type: 'discussion',
    reasonType: 'feature',
  },
  item('upcomingMovie', { id: 'upcomingItemId' }),
  {
    ...films,
    type: 'list',
    reasonType: 'streaming',
    reasonText: 'Streaming now',
    streamingService: 'netflix',
  },
  { ...films, type: 'list', title: 'The same ten, by another name' },
  item('crossCategoryTarget|promoname', { crossCategory: true, reasonText: 'For readers of thrillers' }, film),
  { id: 'completeGroup', type: 'completeGroup', reasonType: 'completeGroup', categories: ALL, category: 'Books' },
  targeted(austen),
  targeted(single),
  targeted(train),
  {
    id: 'discoverList',
    type: 'discoverList',
    reasonType: 'discoverPersonalizedList',
    ...because('You may also like', ['Books']),
    items: sampleItems,
  },
  {
    id: 'mostSavedListCard',
    type: 'savesList',
    reasonType: 'mostSavedListCard',
    ...because('Saved most this week', ['Movies', 'Books', 'Podcasts']),
    items: sampleItems,
  },
  item('crossCatRecCards', { id: 'crossCategoryCardsId' }),
  {
    ...films,
    _id: '0000000000000000000000f9',
    type: 'livelist',
    reasonType: 'liveListCard',
    live: true,
    meta: { liveListTiming: { endDate: '2030-01-01T00:00:00.000Z' } },
  },
  {
    id: 'setStreamingServices',
    type: 'setStreamingServices',
    reasonType: 'setStreamingServices',
    categories: ['Books'],
    category: 'Screenplay',
  },
  item('fullPersonalized', because('Because you like **{genre}**')),
  item('socialPersonalized', because('**{name}** saved this')),
  item('keywordPersonalized', because('More about **{keyword}**')),
  item('castsPersonalized', because('With **{actor}**')),
  item('authorPersonalized', because('By **{author}**', ['Books']), film),
  item('mostSaved', because('Saved by **{count}** people')),
  item('mostTalkedAboutbySubgenre', because('Talked about in **{genre}**')),
  item('alsoStarring', because('Also starring **{actor}**')),
  item('newToStreaming', because('New on **{service}**')),
  item('alsoBy', because('Also by **{author}**')),
  item('alsoPopularWith', because('Popular with fans of **{title}**')),
  item('rankAnalysis', because('Rising in **{category}**')),
  item('popularWithUsersWhoLikedYourSave', because('Liked by people who saved **{title}**')),
  item('mostLikedNewReleasebySubGenre', because('The best new **{genre}**')),
  item('mostLikedNewReleaseByGenre', because('Liked most this month')),
  item('fromYourSaves', because('From your saves')),
  item('crossCatRecCards', because('You saw **{title}**; read this')),
  item('crossCatRecCards', because('From **#{tag}**')),
  product('productCardRec', 'productDisabled', 'pickMore', texts),
  product('productCardSave', 'productDisabled', 'saveMore', texts),
  product('productCard2', 'productDisabled', 'invite', texts),
  product('productCardGroup', 'productDisabled', 'completeGroup', texts),
  product('productInviteFriends', 'productDisabled', 'invite'),
  unlock('unlockCat', SCREENPLAY),
  unlock('unlockCatBook', ['Books']),
  unlock('unlockCatPodcasts', ['Podcasts']),
  { id: 'productUnlockCat', type: 'product', reasonType: 'unlockCat', categories: SCREENPLAY },
  product('productCardGeneric', 'product', 'subType', texts),
];
