import type { Item } from '@/core/types';
import { catalog } from '../catalog/catalog';
import type { CatalogItem, ItemRecord } from '../data/types';
import type { World } from '../data/World';

/** Fields that describe an item that isn't in the catalog. */
export const DESCRIPTION = [
  'title',
  'description',
  'image',
  'url',
  'geoLocation',
  'displayLocation',
  'subcategories',
  'tags',
  'releaseDate',
] as const satisfies (keyof ItemRecord & keyof Item)[];
const FACTS = ['categories', 'thirdPartyId', 'thirdPartyProvider', ...DESCRIPTION] as const;

/** Returns only the named fields of a record, without undefined ones. */
export function chosen<T extends object, Name extends keyof T>(record: T, names: readonly Name[]) {
  const found = {} as Pick<T, Name>;
  for (const name of names) {
    const value = record[name];
    if (value !== undefined) found[name] = value;
  }
  return found;
}

export const without = <T extends object, Name extends keyof T>(record: T, names: readonly Name[]) => {
  const rest = { ...record };
  for (const name of names) delete rest[name];
  return rest as Omit<T, Name>;
};

/** Returns the title's data from a user's record, without the user's own data. */
export function titleOf(record: ItemRecord) {
  const title = catalog.find(record.categories[0] ?? '', record.thirdPartyId ?? '')?.item;
  const id = record.categories[0] === 'Books' && title ? title.id : record._id;
  return { ...title, ...chosen(record, FACTS), _id: record._id, id, itemInfoId: title?._id ?? record._id };
}

/** Returns the title behind an id in a list, ask or post, which may be a user's record or a catalog title. */
export function titleIn(world: Pick<World, 'items'>, id: string): CatalogItem | ReturnType<typeof titleOf> | undefined {
  const record = world.items.get(id);
  return record ? titleOf(record) : catalog.get(id);
}
