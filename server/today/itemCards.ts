import type { ShownCard } from '@/core/cardTypes';
import { getShortName } from '@/core/personNames';
import { catalogue } from '../catalogue/catalogue';
import { belongs } from '../catalogue/categories';
import { pick } from '../data/ids';
import type { CatalogueItem, UserRecord } from '../data/types';
import { hasReview, isActedOn, itemsOf, ownRecord, recordsBy } from '../records/items';
import { isDismissed, wants } from '../records/preferences';
import { themesOf } from '../records/sparks';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';

export type TodayCard = ShownCard & { categories: string[] };

/** The title's genres that the user has chosen. */
function likedGenres(user: UserRecord, item: CatalogueItem) {
  const chosen = Object.values(user.interestProfile ?? {}).flat();
  return [...item.subcategories, ...item.tags].filter((genre) => chosen.includes(genre));
}

/** Titles that the user has neither touched nor dismissed, those with the user's genres first and another order each day. */
export function freshTitles(world: VisibleWorld, user: UserRecord, category?: string): CatalogueItem[] {
  const known = new Set(
    itemsOf(world, user._id)
      .filter(isActedOn)
      .map((item) => `${item.categories[0]}/${item.thirdPartyId}`),
  );
  const day = new Date().toISOString().slice(0, 10);
  const rank = (item: CatalogueItem) =>
    pick(`${day}/${user._id}/${item._id}`, 100) - 40 * likedGenres(user, item).length;
  return catalogue
    .in(category)
    .filter(
      (item) =>
        !known.has(`${item.categories[0]}/${item.thirdPartyId}`) &&
        !isDismissed(user, item) &&
        wants(world, user, item),
    )
    .map((item) => ({ item, at: rank(item) }))
    .sort((a, b) => a.at - b.at)
    .map(({ item }) => item);
}

/** Why this title: somebody whom the user follows reviewed it, many saved it, or it fits the user's genres. */
function reason(world: VisibleWorld, user: UserRecord, item: CatalogueItem) {
  const [category = ''] = item.categories;
  const review = recordsBy(world, user.following, category, item.thirdPartyId).find(hasReview);
  if (review?.latestInsight) {
    const sourceUser = card(world, review.userId);
    const { commentId, comment } = review.latestInsight;
    const reasonText = `**${getShortName(sourceUser)}** recommends this`;
    return { reasonType: 'socialPersonalizedWithTip', reasonText, sourceUser, commentId, tip: comment };
  }
  const others = world.savesOf(item) - (ownRecord(world, user._id, category, item.thirdPartyId) ? 1 : 0);
  if (others > 1) return { reasonType: 'mostSaved', reasonText: `Saved by **${others} people** on Korvanta` };
  const [liked] = likedGenres(user, item);
  const reasonText = liked
    ? `Because you like **${liked}**`
    : `Today's pick in **${themesOf(item)[0] ?? item.tags[0] ?? item.categories[0]}**`;
  return { reasonType: 'fullPersonalized', reasonText };
}

export const itemCard = (world: VisibleWorld, user: UserRecord, item: CatalogueItem): TodayCard => ({
  ...item,
  type: 'item',
  ...reason(world, user, item),
});

/** A title to go with one that the user liked in another category: the book after the film. */
export function crossingCards(
  world: VisibleWorld,
  user: UserRecord,
  category: string,
  dealt: CatalogueItem[],
): TodayCard[] {
  const liked = itemsOf(world, user._id)
    .filter((item) => item.recommended && !belongs(item.categories, category))
    .flatMap((item) => catalogue.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item ?? []);
  const rest = freshTitles(world, user, category).filter((title) => !dealt.includes(title));
  for (const known of liked) {
    const themes = new Set(themesOf(known));
    const next = rest.find((title) => themesOf(title).some((theme) => themes.has(theme)));
    const reasonText = `You liked **${known.title}**. Try this`;
    if (next) return [{ ...next, type: 'item', reasonType: 'crossCatRecCards', reasonText }];
  }
  return [];
}
