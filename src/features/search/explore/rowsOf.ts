import type { BandLayout } from '@/api/feeds/BandCall';
import type { Curated, Found } from '@/api/routes/find';
import { identity } from '@/core/items/identity';
import type { Ask, Discussion, Hashtag, Item, List, User } from '@/core/types';
import { isByBlocked, isGone } from '@/records/isGone';
import { UserManager } from '@/records/UserManager';
import type { SearchQuery } from '../core/buildRequest';
import type { FindResults } from '../core/CatalogSearch';
import { countFilters } from '../core/filters';
import { isTitle } from '../core/finds';

export type Row = { key: string } & (
  | { kind: 'item'; item: Item }
  | { kind: 'person'; person: User }
  | { kind: 'tag'; tag: Hashtag }
  | { kind: 'curated'; curated: Curated }
  | { kind: 'asks'; asks: Ask[]; title: string }
  | { kind: 'discussion'; discussion: Discussion }
  | { kind: 'lists'; lists: List[]; title: string }
  | { kind: 'people'; people: User[]; title: string; origin: string }
  | { kind: 'title'; title: string }
  | { kind: 'band'; band: BandLayout }
);

const rowOf = (found: Found, isPerson: boolean): Row => {
  if (isPerson) return { kind: 'person', key: String(found._id), person: found as User };
  if (isTitle(found)) return { kind: 'item', key: identity.getItemKey(found), item: found };
  return { kind: 'curated', key: `${found.rowType} ${found._id}`, curated: found };
};

/** Whether the result can be rendered. A newer server may send kinds of cards that this version doesn't know. */
function isWhole(found: Found) {
  if (isTitle(found)) return true;
  if (found.rowType === 'list') return !!found.wrappedList?.list;
  return found.rowType === 'stacked_list' ? !!found.wrappedStackedLists : !!found.wrappedItems?.length;
}

export const tagRow = (tag: Hashtag): Row => ({ kind: 'tag', key: `#${tag.name}`, tag });

/** Converts results to rows: tags, an exact match, asks, lists, discussions, then everything else. */
export function rowsOf(
  { items, lists, asks, hashtags, discussions = [] }: FindResults,
  { category, text, filters }: SearchQuery,
  tab: string,
): Row[] {
  const isBrowsing = !text && !countFilters(filters);
  const titled = (count: number, things: string) =>
    isBrowsing ? `${count} trending ${things}` : `${count} ${things} matching ${text || 'your filters'}`;
  const found = items.filter(isWhole).map((entry) => rowOf(entry, category === 'People'));
  const first = items[0]?.exactMatch ? 1 : 0;
  return [
    ...hashtags.filter(({ name }) => name).map(tagRow),
    ...found.slice(0, first),
    ...(asks.length ? [{ kind: 'asks', key: 'asks', asks, title: titled(asks.length, 'asks') } as const] : []),
    ...(lists.length ? [{ kind: 'lists', key: 'lists', lists, title: titled(lists.length, 'lists') } as const] : []),
    ...discussions.map((discussion) => ({ kind: 'discussion', key: discussion._id, discussion }) as const),
    ...(isBrowsing && found.length ? [{ kind: 'title', key: 'title', title: `Trending ${tab}` } as const] : []),
    ...found.slice(first),
  ];
}

/**
 * Removes people whom the user has blocked since the search, along with their lists and asks. Also removes deleted
 * lists. Call it in an `observer`.
 */
export const withoutGone = (rows: readonly Row[]): Row[] =>
  rows.flatMap((row): Row | [] => {
    if (row.kind === 'person') return UserManager.hasBlocked(row.person._id) ? [] : row;
    if (row.kind === 'discussion') return isByBlocked(row.discussion) ? [] : row;
    if (row.kind === 'curated' && row.curated.rowType === 'list')
      return isGone(row.curated.wrappedList.list) ? [] : row;
    if (row.kind !== 'asks' && row.kind !== 'lists') return row;
    const all: (Ask | List)[] = row.kind === 'asks' ? row.asks : row.lists;
    const left = all.filter((one) => !isGone(one));
    if (left.length === all.length) return row;
    const title = row.title.replace(String(all.length), String(left.length));
    return left.length ? { ...row, [row.kind]: left, title } : [];
  });
