import { newUser } from '../accounts/newUser';
import { catalog } from '../catalog/catalog';
import { together } from '../catalog/categories';
import { assign } from '../data/assign';
import { idFor } from '../data/ids';
import type { ListRecord } from '../data/types';
import type { World } from '../data/World';
import { newList } from '../records/newList';
import { readTable, several } from './readTable';
import { daysAgo, hoursAgo } from './time';

/**
 * Both ids are derived from the handles. Don't rename "korvanta", because the app has its id in
 * src/core/constants/identities.ts. The id of "vesk" is passed to the app in its settings.
 */
export const KORVANTA = idFor('user', 'korvanta');
export const COMPANION = idFor('user', 'vesk');

const PUBLISHER = { status: 'PUBLISHER', verified: true };

/** Accounts of the app's makers and of publishers. They have no password. */
const ACCOUNTS = [
  { handle: 'korvanta', firstName: 'Korvanta', ...PUBLISHER, description: 'Lists by the people who make the app.' },
  { handle: 'vesk', firstName: 'Vesk', hidden: true, phoneNumber: '+12025550143', description: 'Ask me anything.' },
  {
    handle: 'harbour',
    firstName: 'Harbour & Pine',
    ...PUBLISHER,
    logo: '/pictures/logo/Harbour%20%26%20Pine.png',
    description: 'A bookshop with a view of the ferries.',
  },
  {
    handle: 'lantern',
    firstName: 'Lantern House',
    ...PUBLISHER,
    description: 'One screen, ninety seats, real butter.',
  },
];

export function seedOfficialAccounts(world: World) {
  for (const { handle, ...rest } of ACCOUNTS) {
    const profileImageURL = `/pictures/avatar/${handle}.png`;
    const _id = idFor('user', handle);
    world.users.add(newUser({ _id, handle, email: '', createDate: daysAgo(1200), profileImageURL, ...rest }));
  }
}

const curated = (owner: string, title: string, items: string[], rest: Partial<ListRecord>) =>
  newList({
    _id: idFor('curated', owner, title),
    title,
    owner: idFor('user', owner),
    items,
    createDate: daysAgo(4),
    lastUpdateDate: hoursAgo(30),
    curated: 'picks',
    ...rest,
  });

const MIN_LIST_ITEMS = 2;
const MAX_LIST_ITEMS = 10;
/** A service has at most this many lists of new titles, one for each month. With more, some titles would be too old. */
const MAX_NEW_LISTS = 3;

/**
 * Returns lists of films and of shows for each streaming service: some of the latest as new, and some of the others as
 * leaving soon. They change monthly, although the catalog rarely does.
 */
function streamingLists() {
  const month = new Date(Date.now()).getMonth();
  const services = new Set(catalog.in('Screenplay').flatMap((item) => (item.watchAvailability ?? []).map(String)));
  return [...services].flatMap((streamingService) =>
    ['Movies', 'Shows'].flatMap((category) => {
      const there = catalog
        .in(category)
        .filter((item) => item.watchAvailability?.includes(streamingService))
        .sort((a, b) => String(b.releaseDate).localeCompare(String(a.releaseDate)))
        .map((item) => item._id);
      const fullLists = Math.floor(there.length / MAX_LIST_ITEMS);
      const later = Math.min(Math.max(Math.ceil(fullLists / 2), 1), MAX_NEW_LISTS);
      const earlier = Math.max(fullLists - later, 1);
      const places = [month % later, later + (month % earlier)];
      const rest = { categories: together(category), streamingService };
      const [added, leaving] = places.map((at) => there.slice(at * MAX_LIST_ITEMS, (at + 1) * MAX_LIST_ITEMS));
      return [
        curated('korvanta', `${category} new on ${streamingService}`, added!, { ...rest, curated: 'new' }),
        curated('korvanta', `${category} leaving ${streamingService} soon`, leaving!, { ...rest, curated: 'leaving' }),
      ].filter(({ items }) => items.length >= MIN_LIST_ITEMS);
    }),
  );
}

/**
 * Updates the titles in the streaming lists. Some lists change monthly, and those that users have saved come from the
 * database.
 */
export function renewStreamingLists({ lists }: World) {
  for (const { _id, items } of streamingLists()) {
    const list = lists.get(_id);
    if (list && String(list.items) !== String(items))
      assign(list, { items, lastUpdateDate: new Date(Date.now()).toISOString() });
  }
}

/** Adds lists by the app's team and by publishers. The app displays them separately from users' lists. */
export function seedCuratedLists(world: World) {
  for (const list of streamingLists()) world.lists.add(list);
  for (const { by = '', category = '', title = '', group, titles, description } of readTable('curated')) {
    const items = several(titles, ';').map((name) => catalog.named(category, name)._id);
    const sponsored = group === 'sponsored';
    const shop = { href: '/pages/harbour-and-pine', text: 'Visit the shop' };
    const rest = { description, categories: together(category), curated: group || 'picks', sponsored };
    const isAdvert = by === 'harbour' && sponsored;
    world.lists.add(curated(by, title, items, { ...rest, ...(isAdvert && { sponsoredCta: shop }) }));
  }
}
