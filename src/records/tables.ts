import type { Ask, Club, ClubEvent, Discussion, GroupPost, Suggestion } from '@/core/communityTypes';
import type { ShownItem } from '@/core/ShownItem';
import type { Comment, List, User } from '@/core/types';
import { newsOf } from './newsOf';
import { Table } from './Table';

const keyOf = ({ _id }: { _id?: string }) => _id;

/** The service's copy of an ask can be behind by so many suggestions that came live. */
const FEW = 4;

function newsOfAsk(known: Ask, copy: Ask): Partial<Ask> {
  const { suggestions: found, ...news } = newsOf(known, copy);
  const ahead = found ? (known.suggestions?.length ?? 0) - found.length : 0;
  return found && (ahead <= 0 || ahead > FEW) ? { ...news, suggestions: found } : news;
}

/** Feeds bring only the first items of a long list: they take nothing away from what is known of it. */
function newsOfList(known: List, copy: List): Partial<List> {
  const { items: found, ...news } = newsOf(known, copy);
  const isPart = Array.isArray(found) && found.length < Math.min(copy.itemsCount ?? 0, known.items?.length ?? 0);
  return found === undefined || isPart ? news : { ...news, items: found };
}

/** What the app holds of each kind. The user's items have a table of their own, `items/records`. */
export const lists = new Table<List>({ keyOf, merge: newsOfList });
export const asks = new Table<Ask>({ keyOf, merge: newsOfAsk });
/** What people have posted of items: who likes it, and what they wrote. */
export const posts = new Table<ShownItem>({ keyOf });
/** Reviews that members share with their group. */
export const groupPosts = new Table<GroupPost>({ keyOf });
export const suggestions = new Table<Suggestion>({ keyOf });
export const comments = new Table<Comment>({ keyOf });
export const discussions = new Table<Discussion>({ keyOf });
export const clubs = new Table<Club>({ keyOf });
export const events = new Table<ClubEvent>({ keyOf });
/** Everybody but the signed-in user, who is `session.user`. */
export const people = new Table<User>({ keyOf });

/** The next user begins with nothing. */
export const resetRecords = () =>
  [lists, posts, groupPosts, asks, suggestions, comments, discussions, clubs, events, people].forEach((table) =>
    table.reset(),
  );
