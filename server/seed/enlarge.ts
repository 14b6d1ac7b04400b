import { catalogue } from '../catalogue/catalogue';
import { idFor } from '../data/ids';
import type { CatalogueItem } from '../data/types';
import type { World } from '../data/World';
import { seedItem, STATES } from './taste';

const OWN_ITEMS = 10_000;
const CARDS = 500;

/** The same title again, under a name and an id of its own. */
function copy(title: CatalogueItem, number: number): CatalogueItem {
  const thirdPartyId = `${2_000_000 + number}`;
  const _id = idFor('copy', thirdPartyId);
  return { ...title, _id, id: _id, thirdPartyId, title: `${title.title} ${number}` };
}

/** Makes ann's collection as large as the largest, and her day's stack longer than anybody swipes. */
export function enlarge(world: World) {
  const titles = catalogue.in();
  const make = (number: number) => copy(titles[number % titles.length] as CatalogueItem, number);
  const known = world.items.where((item) => item.userId === idFor('user', 'ann')).length;
  for (let at = known; at < OWN_ITEMS; at += 1) {
    const title = make(at);
    const { description, image, subcategories, tags, releaseDate } = title;
    const item = seedItem(world, 'ann', title, 1 + (at % 2000), STATES[at % STATES.length] ?? {});
    Object.assign(item, { title: title.title, description, image, subcategories, tags, releaseDate });
  }
  const films = catalogue.in('Movies');
  const spare = (at: number) => copy(films[at % films.length] as CatalogueItem, OWN_ITEMS + at);
  world.invented = Array.from({ length: CARDS }, (_, at) => spare(at));
}
