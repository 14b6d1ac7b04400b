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
          .map((record): Row => ({ kind, id: record._id, json: JSON.stringify(record) })),
  );
}
