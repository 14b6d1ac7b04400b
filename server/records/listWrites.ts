import { catalog } from '../catalog/catalog';
import { together } from '../catalog/categories';
import { assign } from '../data/assign';
import { filled, some } from '../data/shapes';
import { type ListRecord, listRecord, type UserRecord } from '../data/types';
import type { World } from '../data/World';
import type { Fields } from '../http/Call';
import { checked, hashtagsIn, ids, needed, record, texts } from '../http/read';
import { enterClub } from './clubs';
import { keepTitle, ownOrNew } from './itemWrites';
import { checkLength, leaveDeletedList, putInList } from './listItems';
import { mentionedIn } from './mentioned';
import { newList } from './newList';
import { visibleTo } from './visible';

/** Fields that the owner may change. Requests may contain the whole record. */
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
/** Fields that requests send either as ids or as whole records. */
const REFERENCES = ['appCollaborators', 'excludedUsers'] as const;

export function changeList(world: World, target: ListRecord, sent: Fields) {
  const before = JSON.stringify(target);
  const { isPrivate: wasPrivate, lastUpdateDate, actionDate = lastUpdateDate } = target;
  assign(target, checked(sent, WRITABLE));
  for (const field of REFERENCES) if (sent[field]) target[field] = ids(sent[field]);
  target.mentions = mentionedIn(world, target.description);
  target.hashtags = hashtagsIn(`${target.title} ${target.description}`);
  // Don't let owners add items that they can't see, because the list would reveal them.
  const { items } = visibleTo(world, world.users.get(target.owner) ?? null);
  const known = new Set(target.items);
  const mayStand = (id: string) => known.has(id) || !!catalog.get(id) || items.has(id);
  if (sent.items !== undefined) {
    const wanted = ids(sent.items).filter(mayStand);
    if (wanted.length > known.size) checkLength(wanted);
    target.items = wanted;
  }
  // The app also sends a form that the user hasn't changed. The list must keep its position in My Stuff.
  if (JSON.stringify(target) === before) return target;
  if (target.archived) leaveDeletedList(world, target);
  target.lastUpdateDate = new Date().toISOString();
  // Correcting the title of an old list must not show the list to friends as news.
  const isNews = (wasPrivate && !target.isPrivate) || target.items.some((id) => !known.has(id));
  target.actionDate = isNews ? undefined : actionDate;
  delete target.beforeAddition;
  return target;
}

export function makeList(world: World, owner: UserRecord, sent: Fields, items: unknown[]) {
  const [club] = ids([sent.club]);
  if (club) enterClub(visibleTo(world, owner), club);
  const categories = [...new Set(texts(sent.categories).flatMap(together))];
  const made = newList({ owner: owner._id, categories, live: sent.live === true, ...(club && { club }) });
  const { items: _, categories: __, ...rest } = sent;
  changeList(world, made, { ...rest, title: needed(sent.title, 'The title', 200) });
  const added = world.lists.add(made);
  const own = items.map((item) =>
    typeof item === 'string' ? ownOrNew(world, owner, item) : keepTitle(world, owner, record(item)),
  );
  putInList(world, added, own);
  return added;
}
