import { catalogue } from '../catalogue/catalogue';
import { belongs, groupName } from '../catalogue/categories';
import { idFor } from '../data/ids';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { listView, maySeeList } from '../records/lists';
import { sparksOf, TOO_WIDE } from '../records/sparks';
import { freshTitles, type TodayCard } from './itemCards';
import { quizzesOf } from './quizzes';

type Make = (world: World, user: UserRecord, category: string) => TodayCard[];

const quizCards: Make = (world, _, category) =>
  quizzesOf(world, category).map((quiz) => ({
    ...quiz,
    type: 'quiz',
    reasonType: 'quiz',
    reasonText: 'A question of **taste**',
  }));

const sparkCards: Make = (world, user, category) =>
  sparksOf(world, user)
    .filter((spark) => belongs(spark.categories, category))
    .slice(0, 1)
    .map((spark) => ({ ...spark, type: 'spark', reasonType: 'autoList', reasonText: 'Made from what you **liked**' }));

const liveCards: Make = (world, user, category) =>
  world.lists
    .where((list) => Boolean(list.live) && belongs(list.categories, category) && maySeeList(world, list, user))
    .map((list) => ({
      ...listView(world, list),
      type: 'livelist',
      reasonType: 'liveListCard',
      reasonText: 'Rate with **everybody**',
    }));

/** Titles with one tag that the user has not touched, to be saved in one go. */
const discoverCards: Make = (_world, user, category) => {
  const fresh = freshTitles(_world, user, category);
  const tag = fresh
    .flatMap((title) => title.tags.filter((one) => !TOO_WIDE.has(one)))
    .find((one) => catalogue.tagged(one, category).filter((title) => fresh.includes(title)).length >= 4);
  const items = tag
    ? catalogue
        .tagged(tag, category)
        .filter((title) => fresh.includes(title))
        .slice(0, 6)
    : [];
  const card = {
    id: idFor('discover', user._id, category),
    categories: [category],
    category,
    items,
    title: tag,
    type: 'discoverList',
  };
  return items.length
    ? [{ ...card, reasonType: 'discoverPersonalizedList', reasonText: `For your **${tag}** evenings` }]
    : [];
};

const product = (category: string, reasonType: string, more: object = {}): TodayCard => {
  const _id = idFor('product', category, reasonType);
  return { _id, id: _id, category, categories: [category], type: 'product', reasonType, reasonText: '', ...more };
};

/** What the app itself has to offer; it comes once a day, with one of the categories. */
const appCards: Make = (_, user, category) => [
  product(category, 'saveMore'),
  product(category, 'invite'),
  ...(user.streamingServices?.length
    ? []
    : [
        {
          id: idFor('services'),
          categories: ['Screenplay'],
          category: 'Screenplay',
          type: 'setStreamingServices',
          reasonType: 'setStreamingServices',
        },
      ]),
];

const promoCards: Make = (_, __, category) => {
  const id = idFor('promo', 'guidelines');
  const words = {
    title: 'How Korvanta works best',
    description: 'Recommend what you **love**, and say why.',
    cta: 'Read more',
  };
  const picture = { image: '/pictures/cover/Korvanta.png', imageType: 'square', link: '/pages/community-guidelines' };
  return [
    { _id: id, id, ...words, ...picture, category, categories: [category], archived: false, type: 'promoLinkCard' },
  ];
};

/** Cards of which a few are mixed into the day's stack. */
export const extraCards: Make = (world, user, category) =>
  [quizCards, sparkCards, liveCards, discoverCards].flatMap((make) => make(world, user, groupName(category)));

/** Cards that only one category's stack brings. */
export const appOwnCards: Make = (world, user, category) => [
  ...appCards(world, user, groupName(category)),
  ...promoCards(world, user, groupName(category)),
];
