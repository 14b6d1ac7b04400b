import { newUser } from '../accounts/newUser';
import { catalogue } from '../catalogue/catalogue';
import { idFor } from '../data/ids';
import type { CatalogueItem } from '../data/types';
import type { World } from '../data/World';
import { link } from '../records/following';
import { newList } from '../records/newList';
import { tell } from './inbox';
import { addReview, seedItem, STATES } from './taste';

const OWN_ITEMS = 10_000;
const CARDS = 500;
/** In the longest of ann's lists. */
const LISTED = 1000;
/** Of each person whom ann follows, in each category. */
const POSTS = 100;
const FOLLOWERS = 1000;

/** The same title again, under a name and an id of its own. */
function copy(title: CatalogueItem, number: number): CatalogueItem {
  const thirdPartyId = `${2_000_000 + number}`;
  const _id = idFor('copy', thirdPartyId);
  return { ...title, _id, id: _id, thirdPartyId, title: `${title.title} ${number}` };
}

/** Fills both feeds with more posts than anybody scrolls past. */
function seedPosts(world: World) {
  const friends = world.users.get(idFor('user', 'ann'))?.following.slice(0, 4) ?? [];
  friends.forEach((id, who) => {
    const handle = world.users.get(id)?.handle ?? '';
    ['Movies', 'Books', 'Podcasts'].forEach((category, kind) => {
      const titles = catalogue.in(category);
      for (let at = 0; at < POSTS; at += 1) {
        const title = copy(titles[at % titles.length] as CatalogueItem, 20_000 + (who * 3 + kind) * POSTS + at);
        const { description, image, subcategories, tags } = title;
        const state = { doneIt: true, recommended: true, rating: 4 };
        const item = seedItem(world, handle, title, 1 + at / 7 + (who * 3 + kind) / 100, state);
        Object.assign(item, { title: title.title, description, image, subcategories, tags });
        addReview(world, item, `Number ${at + 1} of what I would see again.`);
      }
    });
  });
}

/** Lets more people follow ann than anybody knows, and tell her of it. */
function seedFollowers(world: World) {
  const ann = world.users.get(idFor('user', 'ann'));
  const names = world.users.all();
  if (!ann) return;
  for (let at = 0; at < FOLLOWERS; at += 1) {
    const handle = `reader${at + 1}`;
    const firstName = names[at % names.length]?.firstName || 'Kim';
    const lastName = `${names[Math.floor(at / names.length) % names.length]?.lastName} ${at + 1}`;
    const _id = idFor('user', handle);
    const reader = newUser({ _id, handle, email: `${handle}@korvanta.example`, firstName, lastName });
    world.users.add(reader);
    link(reader, ann);
    tell(world, { from: _id, to: ann._id, action: 'user.FOLLOW_USER', about: `user/${_id}` }, 1001 + at);
  }
}

/** Makes ann's collection as large as the largest, her day's stack, feeds and inbox longer than anybody scrolls. */
export function enlarge(world: World) {
  const titles = catalogue.in();
  const make = (number: number) => copy(titles[number % titles.length] as CatalogueItem, number);
  const known = world.items.where((item) => item.userId === idFor('user', 'ann')).length;
  const listed: string[] = [];
  for (let at = known; at < OWN_ITEMS; at += 1) {
    const title = make(at);
    const { description, image, subcategories, tags, releaseDate } = title;
    const item = seedItem(world, 'ann', title, 1 + (at % 2000), STATES[at % STATES.length] ?? {});
    Object.assign(item, { title: title.title, description, image, subcategories, tags, releaseDate });
    if (listed.length < LISTED && title.categories.includes('Movies')) listed.push(item._id);
  }
  const owner = idFor('user', 'ann');
  world.lists.add(newList({ owner, title: 'A thousand evenings', categories: ['Shows', 'Movies'], items: listed }));
  const films = catalogue.in('Movies');
  const spare = (at: number) => copy(films[at % films.length] as CatalogueItem, OWN_ITEMS + at);
  world.invented = Array.from({ length: CARDS }, (_, at) => spare(at));
  seedPosts(world);
  seedFollowers(world);
}
