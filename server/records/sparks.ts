import type { Spark } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { groupName, together } from '../catalog/categories';
import { idFor } from '../data/ids';
import type { CatalogItem, UserRecord } from '../data/types';
import { itemsOf } from './items';
import type { VisibleWorld } from './visible';

const MIN_TITLES = 3;
/** Themes that are too general to say anything about taste. */
const BROAD_THEMES = new Set(['Fiction', 'Nonfiction', 'Drama', 'Documentary', 'Culture']);

const themes = new WeakMap<CatalogItem, string[]>();

/** Returns a title's themes. Leaves out the subcategories of books, because they are author names. */
export function themesOf(item: CatalogItem) {
  let found = themes.get(item);
  if (!found) {
    const { categories, subcategories, tags } = item;
    const all = new Set(categories[0] === 'Books' ? tags : [...tags, ...subcategories]);
    themes.set(item, (found = [...all].filter((one) => !BROAD_THEMES.has(one))));
  }
  return found;
}

/**
 * Suggests a list for each tag that several of the user's liked titles share. Leaves out lists that the user has
 * already saved or dismissed.
 */
export function sparksOf(world: VisibleWorld, user: UserRecord): Spark[] {
  const liked = itemsOf(world, user._id)
    .filter((item) => item.recommended)
    .flatMap((item) => catalog.find(item.categories[0] ?? '', item.thirdPartyId ?? '')?.item ?? []);
  const byTag = new Map<string, typeof liked>();
  for (const item of liked)
    for (const tag of themesOf(item)) {
      const key = `${groupName(item.categories[0] ?? '')}/${tag}`;
      byTag.set(key, [...(byTag.get(key) ?? []), item]);
    }
  const done = new Set(user.doneSparks);
  return [...byTag]
    .filter(([, items]) => items.length >= MIN_TITLES)
    .map(([key, items]): Spark => {
      const [category = '', tag = ''] = key.split('/');
      return {
        _id: idFor('spark', user._id, key),
        title: `My ${tag} favorites`,
        description: '',
        tag,
        categories: together(category),
        items,
      };
    })
    .filter(({ _id }) => !done.has(_id))
    .sort((a, b) => b.items.length - a.items.length);
}
