import type { Uploads } from './Uploads';
import type { World } from './World';

const ADDRESS = /\/files\/[\da-f]{24}\.\w+/g;

interface Owned {
  _id: string;
  owner?: string;
  author?: string;
  userId?: string;
}

/**
 * Assigns uploaded pictures without an owner to the first user whose records contain them. Earlier versions didn't
 * store owners, so pictures outlived their owner's account.
 */
export function adoptPictures(world: World, uploads: Uploads) {
  const unowned = new Set(uploads.addresses().filter((address) => !world.pictures.has(address)));
  if (!unowned.size) return;
  const adopt = (address: string, owner: string) =>
    unowned.delete(address) && world.pictures.add({ _id: address, owner });
  const { users, items, lists, comments, discussions, clubs, events, chats } = world;
  for (const table of [users, items, lists, comments, discussions, clubs, events, chats])
    for (const record of table.all() as Owned[])
      for (const [address] of JSON.stringify(record).matchAll(ADDRESS))
        adopt(address, record.owner ?? record.author ?? record.userId ?? record._id);
  for (const address of unowned) adopt(address, '');
}
