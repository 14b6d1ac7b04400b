import { together } from '../catalogue/categories';
import type { ListRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import type { Fields } from '../http/Call';
import { ids, list, needed, record, text, texts } from '../http/read';
import { enterClub } from './clubs';
import { anyItem } from './items';
import { keepItem, ownOrNew } from './itemWrites';
import { putInList } from './listItems';
import { newList } from './newList';

/** What the owner may change, each with its form. Whole records that come back populated are cut down to this. */
const FIELDS: Record<string, (value: unknown) => unknown> = {
  title: (value) => needed(value, 'The title', 200),
  description: text,
  imageURL: text,
  url: text,
  isPrivate: (value) => value === true,
  archived: (value) => value === true,
  autoRecommendItems: (value) => value === true,
  annotation: text,
  hashtags: (value) => list(value).map((tag) => text(tag) || text(record(tag).name)),
  mentions: list,
  appCollaborators: ids,
  excludedUsers: ids,
  categories: texts,
};

export function changeList(world: World, target: ListRecord, sent: Fields) {
  for (const [field, read] of Object.entries(FIELDS))
    if (sent[field] !== undefined && sent[field] !== null) target[field] = read(sent[field]);
  // The order of the items can change; what is not there can't be put in this way.
  if (sent.items !== undefined) target.items = ids(sent.items).filter((id) => anyItem(world, id));
  target.lastUpdateDate = new Date().toISOString();
  return target;
}

export function makeList(world: World, owner: UserRecord, sent: Fields, items: unknown[]) {
  const [club] = ids([sent.club]);
  if (club) enterClub(world, club, owner);
  const categories = texts(sent.categories).flatMap(together);
  const made = newList({ owner: owner._id, categories, ...(club && { club }) });
  const { items: _, categories: __, ...rest } = sent;
  changeList(world, made, { ...rest, title: sent.title });
  needed(made.title, 'The title');
  world.lists.add(made);
  // Each goes to the front, so the last one first keeps the order.
  for (const item of [...items].reverse())
    putInList(
      world,
      made,
      typeof item === 'string' ? ownOrNew(world, owner, item) : keepItem(world, owner, record(item)),
    );
  return made;
}
