import type { ProductCard } from '@/core/cardTypes';
import { catalog } from '../catalog/catalog';
import { groupName, together } from '../catalog/categories';
import { idFor } from '../data/ids';
import { firstOf } from '../records/pages';
import { strangers } from '../records/strangers';
import { sharedInterest } from '../records/suggestedPeople';
import { card } from '../records/users';
import { curatedCards, ofTheDay } from './curatedCards';
import { type Make, unlockedGroups } from './extraCards';
import type { TodayCard } from './itemCards';
import { paidCards } from './paidCards';
import { mayReturn } from './seen';
import { chosenGenres } from './taste';

const COMPLETE_GROUP_SIZE = 6;

/**
 * Returns a card that promotes a feature of the app. Its id is the same in all categories, because the app shows cards
 * with the same id only once. Set `about` if there are several cards with the same reason, such as one for each
 * suggested person.
 */
const product = (
  category: string,
  reasonType: string,
  more: Partial<ProductCard> = {},
  about: string = '',
): TodayCard => {
  const _id = idFor('product', reasonType, about);
  return {
    _id,
    id: _id,
    category,
    categories: together(category),
    type: 'product',
    reasonType,
    reasonText: '',
    ...more,
  };
};

/** The number of people with similar taste who take turns on the card. */
const MAX_SUGGESTED = 7;

const PICK_COUNT = 6;

/**
 * Suggests making a list of favorites in one of the user's genres, or in the whole category if they chose none. Skips
 * lists that they already have.
 */
const pickMore: Make = (world, user, category) => {
  const own = world.listsByOwner.get(user._id).map(({ title }) => title);
  const genres = chosenGenres(user, category).filter((one) => catalog.tagged(one, category).length > PICK_COUNT);
  const things = category === 'Screenplay' ? 'shows and movies' : category.toLowerCase();
  /** The title that the app gives such a list. */
  const titleFor = (genre?: string) => ['My Favorite', genre, things].filter(Boolean).join(' ');
  const left = (genres.length ? genres : [undefined]).filter((one) => !own.includes(titleFor(one)));
  if (!left.length) return [];
  const [tag] = ofTheDay(left, user);
  const words: Partial<ProductCard> = {
    introHeadline: 'Six favorites',
    introBody: 'make a list',
    reasonText: 'Pick them, we **do the rest**',
  };
  return [product(category, 'pickMore', { ...words, tag }, category)];
};

/** The suggested person changes daily, because "Maybe later" often means no. */
const suggestedPerson: Make = (world, user, category) => {
  const isLeft = mayReturn(user);
  const people = firstOf(strangers(world, user), MAX_SUGGESTED, (person) =>
    isLeft({ _id: idFor('product', 'contact', person._id) }),
  );
  return ofTheDay(people, user).map((person) => {
    const shared = sharedInterest(user, person);
    const reasonText = shared ? `You both like **${shared}**` : '';
    const more: Partial<ProductCard> = { user: card(world, person._id), commonInterest: true, reasonText };
    return product(category, 'contact', more, person._id);
  });
};

/** Suggests inviting people to the private group with the fewest members, which is the one that the app opens. */
const completeGroup: Make = (world, user, category) => {
  const [own] = world.clubs
    .where(
      (club) =>
        club.isPrivate && !club.archived && club.owner === user._id && club.members.length < COMPLETE_GROUP_SIZE,
    )
    .sort((one, other) => one.members.length - other.members.length);
  return own ? [product(category, 'completeGroup', { image: own.backgroundImage ?? undefined })] : [];
};

const streamingServices: Make = (_, user): TodayCard[] => {
  const kind = 'setStreamingServices';
  const [category, categories] = ['Screenplay', together('Screenplay')];
  if (user.streamingServices?.length) return [];
  return [{ id: idFor(kind), category, categories, type: kind, reasonType: kind, reasonText: '' }];
};

/**
 * Returns cards from the app and from advertisers. The app requests them for only one category, which the user may not
 * have unlocked.
 */
export const appCards: Make = (world, user, category, taste) => {
  const requested = groupName(category);
  const own = unlockedGroups(user);
  const group = own.includes(requested) ? requested : (own[0] ?? requested);
  const cards = [
    ...paidCards(world, user, group, taste),
    ...curatedCards(world, user, 'Screenplay', taste).slice(0, 1),
    ...pickMore(world, user, group, taste),
    ...curatedCards(world, user, group, taste),
    ...suggestedPerson(world, user, group, taste),
    ...streamingServices(world, user, group, taste),
    ...completeGroup(world, user, group, taste),
    // The text of this card is about films and shows.
    product('Screenplay', 'saveMore'),
    product(group, 'invite'),
  ];
  return cards.filter(mayReturn(user));
};
