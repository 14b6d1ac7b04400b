import { together } from '../catalogue/categories';
import { filled, some } from '../data/shapes';
import { type ListRecord, listRecord, type UserRecord } from '../data/types';
import type { World } from '../data/World';
import type { Fields } from '../http/Call';
import { checked, hashtagsIn, ids, needed, record, texts } from '../http/read';
import { enterClub } from './clubs';
import { anyItem } from './items';
import { keepItem, ownOrNew } from './itemWrites';
import { putInList } from './listItems';
import { newList } from './newList';

/** What the owner may change. Whole records that come back populated are cut down to this. */
const WRITABLE = some({ ...listRecord.entries, title: filled(200) }, [
  'title',
  'description',
  'imageURL',
  'url',
  'isPrivate',
  'archived',
  'autoRecommendItems',
  'annotation',
  'categories',
]);
/** These come as ids or as whole records. */
const REFERENCES = ['mentions', 'appCollaborators', 'excludedUsers'] as const;

export function changeList(world: World, target: ListRecord, sent: Fields) {
  Object.assign(target, checked(sent, WRITABLE));
  for (const field of REFERENCES) if (sent[field]) target[field] = ids(sent[field]);
  target.hashtags = hashtagsIn(`${target.title} ${target.description}`);
  // The order of the items can change; what is not there can't be put in this way.
  if (sent.items !== undefined) target.items = ids(sent.items).filter((id) => anyItem(world, id));
  target.lastUpdateDate = new Date().toISOString();
  return target;
}

export function makeList(world: World, owner: UserRecord, sent: Fields, items: unknown[]) {
  const [club] = ids([sent.club]);
  if (club) enterClub(world, club, owner);
  const categories = [...new Set(texts(sent.categories).flatMap(together))];
  const made = newList({ owner: owner._id, categories, ...(club && { club }) });
  const { items: _, categories: __, ...rest } = sent;
  changeList(world, made, { ...rest, title: needed(sent.title, 'The title', 200) });
  const added = world.lists.add(made);
  for (const item of items)
    putInList(
      world,
      added,
      typeof item === 'string' ? ownOrNew(world, owner, item) : keepItem(world, owner, record(item)),
    );
  return added;
}
