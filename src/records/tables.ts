import type { Ask, Club, ClubEvent, Discussion, Suggestion } from '@/core/communityTypes';
import type { ShownItem } from '@/core/ShownItem';
import type { Comment, List, User } from '@/core/types';
import { Table } from './Table';

const keyOf = ({ _id }: { _id?: string }) => _id;

/** What the app holds of each kind. The user's items have a table of their own, `items/records`. */
export const lists = new Table<List>({ keyOf });
export const asks = new Table<Ask>({ keyOf });
/** What people have posted of items: who likes it, and what they wrote. */
export const posts = new Table<ShownItem>({ keyOf });
export const suggestions = new Table<Suggestion>({ keyOf });
export const comments = new Table<Comment>({ keyOf });
export const discussions = new Table<Discussion>({ keyOf });
export const clubs = new Table<Club>({ keyOf });
export const events = new Table<ClubEvent>({ keyOf });
/** Everybody but the signed-in user, who is `session.user`. */
export const people = new Table<User>({ keyOf });

/** The next user begins with nothing. */
export const resetRecords = () =>
  [lists, posts, asks, suggestions, comments, discussions, clubs, events, people].forEach((table) => table.reset());
