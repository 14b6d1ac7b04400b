import { withDependents } from './forget';
import type { Row } from './salvage';
import type { World } from './World';

const POSTS = ['items', 'lists', 'asks', 'suggestions', 'comments', 'posts', 'discussions'] as const;

const parentOf = ({ comments, suggestions, posts }: World, id: string) =>
  comments.get(id)?.on ?? suggestions.get(id)?.parentAsk ?? posts.get(id)?.item;

/** Returns "kind/id" of a record and of those that it belongs to, such as a reply, its comment and their ask. */
export function threadOf(world: World, id = ''): string[] {
  const kind = POSTS.find((one) => world[one].has(id));
  return kind ? [`${kind}/${id}`, ...threadOf(world, parentOf(world, id))] : [];
}

const rowOf = (kind: string, record: { _id: string }): Row => ({ kind, id: record._id, json: JSON.stringify(record) });

/**
 * Returns rows for these posts ("kind/id") and what others have said about them: suggestions, comments, replies and
 * group posts. Uses indexes, because every write calls this.
 */
export function conversationsOf(world: World, posts: string[], isWanted: (key: string) => boolean): Row[] {
  const known = new Set<string>();
  const rows: Row[] = [];
  const add = (kind: string, record: { _id: string }) => {
    const key = `${kind}/${record._id}`;
    if (known.has(key)) return;
    known.add(key);
    if (isWanted(key)) rows.push(rowOf(kind, record));
    for (const one of world.suggestionsByAsk.get(record._id)) add('suggestions', one);
    for (const one of world.commentsBySubject.get(record._id)) add('comments', one);
    for (const one of world.postsByItem.get(record._id)) add('posts', one);
  };
  for (const post of posts) {
    const [kind, id = ''] = post.split('/');
    const record = world[kind as (typeof POSTS)[number]].get(id);
    if (record) add(kind!, record);
  }
  return rows;
}

/** Chats are left out, because the other person's messages would still get new dates. */
const LEFT_OUT = ['users', 'secrets', 'chats'];

/** Returns rows for these records and all that depend on them, such as an ask's suggestions. */
export function rowsWith(world: World, ids: string[], isWanted: (key: string) => boolean): Row[] {
  const found = withDependents(world, ids);
  return world.tables().flatMap(([kind, table]) =>
    LEFT_OUT.includes(kind)
      ? []
      : table
          .all()
          .filter(({ _id }) => found.has(_id) && isWanted(`${kind}/${_id}`))
          .map((record) => rowOf(kind, record)),
  );
}
