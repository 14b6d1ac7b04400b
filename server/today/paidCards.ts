import type { CardFields, PromoLinkCard } from '@/core/cardTypes';
import { catalog } from '../catalog/catalog';
import { idFor } from '../data/ids';
import type { CatalogItem, UserRecord } from '../data/types';
import { recordsBy } from '../records/items';
import { isActedOn } from '../records/itemState';
import { wantsTitle } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';
import { daysAgo, hoursAgo } from '../seed/time';
import { ofTheDay, sponsoredLists } from './curatedCards';
import type { Make } from './extraCards';
import type { TodayCard } from './itemCards';

const visit: CardFields['sponsoredCta'] = { href: '/pages/film-night', text: 'Plan a film night' };

/** Sponsored titles: two with a rank among the sponsored cards, and one that is promoted as trending. */
const PAID: [category: string, title: string, paid: CardFields][] = [
  ['Shows', 'Shōgun', { trending: { prioritize: true, timing: { startDate: hoursAgo(48) } } }],
  ['Movies', 'Poor Things', { sponsoredRank: 1, sponsoredCta: visit }],
  ['Books', 'Klara and the Sun', { sponsoredRank: 2 }],
];

const paid = PAID.map(([category, title, terms]) => ({ item: catalog.named(category, title), terms }));

export const isPaid = (item: CatalogItem) => paid.some((one) => one.item === item);

const titles = (world: VisibleWorld, user: UserRecord): TodayCard[] =>
  paid
    .filter(({ item }) => wantsTitle(world, user, item))
    .filter(({ item }) => !recordsBy(world, [user._id], item.categories[0]!, item.thirdPartyId).some(isActedOn))
    .map(({ item, terms }): TodayCard => ({
      ...item,
      ...terms,
      sponsored: true,
      thirdPartyTrackingPixel: `/pixels/${idFor('pixel', item._id)}.gif`,
      type: 'item',
      reasonType: 'sponsored',
      reasonText: 'Presented by **Lantern House**',
    }));

const promotion = (name: string, fields: Partial<PromoLinkCard>): TodayCard => {
  const id = idFor('promo', name);
  const categories = ['Movies', 'Shows', 'Books', 'Podcasts'];
  return { _id: id, id, imageType: 'square', categories, archived: false, type: 'promoLinkCard', ...fields };
};

/** Returns two cards: one that links to a page, and a prize drawing that the user enters with a button. */
const links = (category: string): TodayCard[] => [
  promotion('guidelines', {
    title: 'How Korvanta works best',
    description: 'Recommend what you **love**, and say why.',
    image: '/pictures/cover/Korvanta.png',
    cta: 'Read more',
    link: '/pages/community-guidelines',
    category,
  }),
  promotion('film night', {
    title: 'Win a film night',
    description: 'Two tickets, **two very large popcorns**. We draw on Friday.',
    image: '/pictures/cover/Film%20night.png',
    video: catalog.in('Movies').find((item) => item.kvTrailerUrl)?.kvTrailerUrl,
    cta: 'Enter the draw',
    completeText: "You're in. Good luck!",
    event: 'Viewed Film Night Card',
    sponsoredRank: 3,
    category,
  }),
];

/**
 * Returns the day's sponsored card and the app's own promotions, for users who signed up between an hour and a day ago.
 * Of the sample users, only Cleo and Dora did.
 */
export const paidCards: Make = (world, user, category, taste) =>
  user.createDate > daysAgo(1) && user.createDate < hoursAgo(1)
    ? [...ofTheDay([...titles(world, user), ...sponsoredLists(world, user, category, taste)], user), ...links(category)]
    : [];
