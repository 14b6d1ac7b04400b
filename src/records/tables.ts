import type { Ask, Club, ClubEvent, Discussion, GroupPost, Suggestion } from '@/core/communityTypes';
import { idOf } from '@/core/refs';
import type { ShownItem } from '@/core/ShownItem';
import type { Comment, List, User } from '@/core/types';
import { fieldsToMerge } from './fieldsToMerge';
import { recent } from './recent';
import { Table } from './Table';

const keyOf = ({ _id }: { _id?: string }) => _id;

/**
 * New suggestions also arrive over the socket, so an ask from a slow response may have fewer suggestions than the
 * stored one. If no more than this many are missing, the stored suggestions stay, except for withdrawn ones.
 */
const MAX_LAG = 4;

/**
 * Whether a suggestion that is missing from the copy was withdrawn. It was if the copy is at least as new as the
 * suggestion.
 */
const isWithdrawn = ({ lastUpdateDate = '' }: Ask, one: Suggestion | string) =>
  typeof one === 'object' && !!one.createdAt && one.createdAt <= lastUpdateDate;

function askFieldsToMerge(known: Ask, copy: Ask): Partial<Ask> {
  const { suggestions: found, ...news } = fieldsToMerge(known, copy);
  const stored = known.suggestions ?? [];
  const ahead = found ? stored.length - found.length : 0;
  if (!found || ahead <= 0 || ahead > MAX_LAG) return found ? { ...news, suggestions: found } : news;
  const [ids, storedIds] = [new Set(found.map(idOf)), new Set(stored.map(idOf))];
  const left = stored.filter((one) => ids.has(idOf(one)) || !isWithdrawn(copy, one));
  // If the copy isn't newer, the suggestions that only it contains have been withdrawn since.
  const isNewer = (copy.lastUpdateDate ?? '') > (known.lastUpdateDate ?? '');
  const added = isNewer ? found.filter((one) => !storedIds.has(idOf(one))) : [];
  return left.length < stored.length || added.length ? { ...news, suggestions: [...left, ...added] } : news;
}

/** Feeds include only the first items of a long list. Don't let them truncate a fully loaded one. */
function listFieldsToMerge(known: List, copy: List): Partial<List> {
  const { items: found, ...news } = fieldsToMerge(known, copy);
  const isPart = Array.isArray(found) && found.length < Math.min(copy.itemsCount ?? 0, known.items?.length ?? 0);
  return found === undefined || isPart ? news : { ...news, items: found };
}

export const lists = new Table<List>({ keyOf, merge: listFieldsToMerge });
export const asks = new Table<Ask>({ keyOf, merge: askFieldsToMerge });
/** Posts about items, including likes and comments. */
export const posts = new Table<ShownItem>({ keyOf });
/** Items that members have shared with a group. */
export const groupPosts = new Table<GroupPost>({ keyOf });
export const suggestions = new Table<Suggestion>({ keyOf });
export const comments = new Table<Comment>({ keyOf });
export const discussions = new Table<Discussion>({ keyOf });
export const clubs = new Table<Club>({ keyOf });
export const events = new Table<ClubEvent>({ keyOf });
/** For the signed-in user, use `session.user`. */
export const people = new Table<User>({ keyOf });

export const resetRecords = () =>
  [lists, posts, groupPosts, asks, suggestions, comments, discussions, clubs, events, people, recent].forEach((table) =>
    table.reset(),
  );
