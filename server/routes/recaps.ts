import { catalog, genresOf } from '../catalog/catalog';
import { groupName } from '../catalog/categories';
import type { ItemRecord, SuggestionRecord, UserRecord } from '../data/types';
import { self } from '../http/Call';
import { family } from '../http/family';
import { actionDateOf, itemsOf } from '../records/items';
import type { VisibleWorld } from '../records/visible';
import { COMPANION } from '../seed/official';
import { daysAgo } from '../seed/time';

const NAMES: Record<string, string> = { Screenplay: 'TV & Movies' };

function counted(values: string[]) {
  const counts = new Map<string, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  return [...counts].sort(([, one], [, other]) => other - one);
}

const titleOf = (item: ItemRecord) => catalog.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item;
/** Returns a test for titles that a user has liked after this date. A new review of an old favorite doesn't count. */
const likedSince = (date: string) => (item: ItemRecord) =>
  Boolean(item.recommended) && (item.likedDate ?? item.doneItDate ?? actionDateOf(item)) > date;

function ownRecap(world: VisibleWorld, user: UserRecord, days: number) {
  const liked = itemsOf(world, user._id).filter(likedSince(daysAgo(days)));
  const [[favCategory = ''] = []] = counted(liked.map((item) => groupName(item.categories[0] ?? '')));
  const genres = counted(liked.flatMap((item) => titleOf(item) ?? []).flatMap(genresOf));
  return {
    totalLikes: liked.length,
    favCategory: NAMES[favCategory] ?? favCategory,
    genresLiked: genres.length,
    favGenre: genres.slice(0, 3).map(([name]) => name),
  };
}

/** Counts what users did in the last month, as far as the viewer can see it. */
function communityRecap(world: VisibleWorld) {
  const from = daysAgo(31);
  const liked = world.items.where(likedSince(from));
  const popular = counted(liked.flatMap((item) => titleOf(item)?._id ?? [])).slice(0, 3);
  const isHelp = ({ parentAsk, suggestedBy }: SuggestionRecord) =>
    suggestedBy !== COMPANION && suggestedBy !== world.asks.get(parentAsk)?.owner;
  const helpful = world.suggestions.where((one) => one.createDate > from && isHelp(one));
  return {
    totalLikes: liked.length,
    totalSaves: world.items.where((item) => Boolean(item.bookmarked) && actionDateOf(item) > from).length,
    popularItems: popular.map(([id]) => ({ title: catalog.get(id)?.title, image: catalog.get(id)?.image })),
    // The service posts conversation starters itself.
    totalAsks: world.asks.where((ask) => ask.createDate > from && !ask.seedy).length,
    totalSuggestors: new Set(helpful.map((one) => one.suggestedBy)).size,
  };
}

export const recaps = family({
  'GET yearInReview': (call) => ({ userData: ownRecap(call.visible, self(call), 365) }),
  'GET korvantaReplayUser': (call) => ({ userData: ownRecap(call.visible, self(call), 31) }),
  'GET korvantaReplay': ({ visible }) => ({ korvantaData: communityRecap(visible) }),
});
