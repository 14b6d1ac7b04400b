import { newUser } from '../accounts/newUser';
import { catalog } from '../catalog/catalog';
import { assign } from '../data/assign';
import { idFor } from '../data/ids';
import type { CatalogItem } from '../data/types';
import type { World } from '../data/World';
import { link } from '../records/following';
import { newList } from '../records/newList';
import { tell } from './inbox';
import { addReview, seedItem, STATES } from './taste';

const OWN_ITEMS = 10_000;
const CARDS = 500;
/** The number of items in Ann's longest list. */
const LIST_ITEMS = 1000;
/** Ann follows four users with this many posts in each of three categories. */
const POSTS = 100;
const FOLLOWERS = 1000;
const MEMBERS = 1234;
/** The number of posts added to the largest group. */
const GROUP_POSTS = 500;

export function copy(title: CatalogItem, number: number): CatalogItem {
  const thirdPartyId = `${2_000_000 + number}`;
  const _id = idFor('copy', thirdPartyId);
  return { ...title, _id, id: _id, thirdPartyId, title: `${title.title} ${number}` };
}

/** Adds over a thousand posts by users whom Ann follows. */
function seedPosts(world: World) {
  const friends = world.users.get(idFor('user', 'ann'))?.following.slice(0, 4) ?? [];
  friends.forEach((id, who) => {
    const handle = world.users.get(id)?.handle ?? '';
    ['Movies', 'Books', 'Podcasts'].forEach((category, kind) => {
      const titles = catalog.in(category);
      for (let at = 0; at < POSTS; at += 1) {
        const title = copy(titles[at % titles.length] as CatalogItem, 20_000 + (who * 3 + kind) * POSTS + at);
        const { description, image, subcategories, tags } = title;
        const state = { doneIt: true, recommended: true, rating: 4 };
        const item = seedItem(world, handle, title, 1 + at / 7 + (who * 3 + kind) / 100, state);
        assign(item, { title: title.title, description, image, subcategories, tags });
        addReview(world, item, `Number ${at + 1} of what I would see again.`);
      }
    });
  });
}

/** Adds users, most of whom follow Ann, and a message in her inbox about each new follower. */
function seedReaders(world: World) {
  const ann = world.users.get(idFor('user', 'ann'));
  const names = world.users.all();
  if (!ann) return;
  for (let at = 0; at < MEMBERS; at += 1) {
    const handle = `reader${at + 1}`;
    const firstName = names[at % names.length]?.firstName || 'Kim';
    const lastName = `${names[Math.floor(at / names.length) % names.length]?.lastName} ${at + 1}`;
    const _id = idFor('user', handle);
    const reader = newUser({ _id, handle, email: `${handle}@korvanta.example`, firstName, lastName });
    world.users.add(reader);
    if (at >= FOLLOWERS) continue;
    link(reader, ann);
    tell(world, { from: _id, to: ann._id, action: 'user.FOLLOW_USER', about: `user/${_id}` }, 1001 + at);
  }
}

/** Adds users to two groups, until one has 999 members and the other 1,234. Also adds posts to the larger group. */
function seedGroups(world: World) {
  const readers = Array.from({ length: MEMBERS }, (_, at) => idFor('user', `reader${at + 1}`));
  const fill = (name: string, most: number) => {
    const club = world.clubs.first((one) => one.name === name)!;
    club.members = [...club.members, ...readers].slice(0, most);
    for (const id of club.members) {
      const user = world.users.get(id)!;
      if (!user.clubs.includes(club._id)) user.clubs.push(club._id);
    }
    return club._id;
  };
  fill('Docs on Friday', 999);
  const club = fill('Heist Night', MEMBERS);
  const films = catalog.in('Movies');
  for (let at = 0; at < GROUP_POSTS; at += 1) {
    const title = copy(films[at % films.length] as CatalogItem, 30_000 + at);
    const { description, image, subcategories, tags } = title;
    const item = seedItem(world, `reader${(at % 40) + 1}`, title, 60 + at / 7, { doneIt: true });
    assign(item, { title: title.title, description, image, subcategories, tags });
    const { _id, userId: owner, createDate, lastUpdateDate } = item;
    addReview(world, item, `Number ${at + 1} of what we should see together.`);
    const review = item.latestInsight?.commentId;
    const post = { item: _id, owner, club, review, likes: [], createDate, lastUpdateDate, archived: false };
    world.posts.add({ _id: idFor('post', _id), ...post });
  }
}

/** Gives Ann thousands of items and fills her cards, feeds and inbox, for benchmarks and tests. */
export function enlarge(world: World, ownItems = OWN_ITEMS) {
  const titles = catalog.in();
  // Each generated title needs its own number. Ann's first items get the numbers below 10,000. The numbers after that
  // are used for her cards and for other users' items, so the rest of her items start at 110,000.
  const make = (at: number) => copy(titles[at % titles.length] as CatalogItem, at < OWN_ITEMS ? at : 100_000 + at);
  const known = world.items.where((item) => item.userId === idFor('user', 'ann')).length;
  const listed: string[] = [];
  for (let at = known; at < ownItems; at += 1) {
    const title = make(at);
    const { description, image, subcategories, tags, releaseDate } = title;
    const item = seedItem(world, 'ann', title, 1 + (at % 2000), STATES[at % STATES.length] ?? {});
    assign(item, { title: title.title, description, image, subcategories, tags, releaseDate });
    if (listed.length < LIST_ITEMS && title.categories.includes('Movies')) listed.push(item._id);
  }
  const owner = idFor('user', 'ann');
  world.lists.add(newList({ owner, title: 'A thousand evenings', categories: ['Shows', 'Movies'], items: listed }));
  const films = catalog.in('Movies');
  const spare = (at: number) => copy(films[at % films.length] as CatalogItem, OWN_ITEMS + at);
  world.invented = Array.from({ length: CARDS }, (_, at) => spare(at));
  seedPosts(world);
  seedReaders(world);
  seedGroups(world);
}
