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
const since = (items: ItemRecord[], days: number) => items.filter((item) => actionDateOf(item) > daysAgo(days));

function ownRecap(world: VisibleWorld, user: UserRecord, days: number) {
  const liked = since(itemsOf(world, user._id), days).filter((item) => item.recommended);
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
  const items = world.items.where((item) => actionDateOf(item) > from);
  const liked = items.filter((item) => item.recommended);
  const popular = counted(liked.flatMap((item) => titleOf(item)?._id ?? [])).slice(0, 3);
  const isHelp = ({ parentAsk, suggestedBy }: SuggestionRecord) =>
    suggestedBy !== COMPANION && suggestedBy !== world.asks.get(parentAsk)?.owner;
  const helpful = world.suggestions.where((one) => one.createDate > from && isHelp(one));
  return {
    totalLikes: liked.length,
    totalSaves: items.filter((item) => item.bookmarked).length,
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
