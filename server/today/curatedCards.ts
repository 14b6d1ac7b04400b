import { belongs } from '../catalog/categories';
import { localDay } from '../data/localDay';
import type { ListRecord, UserRecord } from '../data/types';
import { listView } from '../records/lists';
import { wants } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';
import type { Make } from './extraCards';
import type { TodayCard } from './itemCards';

/**
 * Returns the lists of a kind, except those that the viewer has hidden or muted. Lists of the kind "live" are live
 * lists by any user. All other kinds ("new", "leaving", "voices", "sponsored" and "picks") are by the app's team and by
 * publishers.
 */
export const curatedLists = (world: VisibleWorld, kind: string, category?: string) =>
  world.listsByKind.get(
    kind,
    (list) => belongs(list.categories, category) && (!world.viewer || wants(world, world.viewer, list)),
  );

const DAY_MS = 86_400_000;

/** Returns an array with the element of the day: one from `all`, a different one each day. Empty if `all` is empty. */
export const ofTheDay = <T>(all: T[], user: UserRecord) => {
  const start = (Date.parse(localDay(user)) / DAY_MS) % all.length;
  return all.slice(start, start + 1);
};

const cards =
  (kind: string, reasonType: string, reasonText: string, fits = (_list: ListRecord, _user: UserRecord) => true): Make =>
  (world, user, category) =>
    ofTheDay(
      curatedLists(world, kind, category).filter((list) => !list.followers.includes(user._id) && fits(list, user)),
      user,
    ).map((list): TodayCard => ({
      ...listView(world, list),
      type: 'list',
      reasonType,
      reasonText: reasonText.replace('%', String(list.streamingService)),
    }));

/** The names of streaming services in the settings for Today, where they differ from those in the catalog. */
const SWITCHES: Record<string, string> = { max: 'hbo', amazon: 'prime', 'paramount plus': 'paramount+' };

export function isSwitchedOff({ streamingService }: ListRecord, { todaySettings }: UserRecord) {
  const name = String(streamingService).toLowerCase();
  return !!todaySettings?.excludedStreamingServices?.some((off) => (SWITCHES[name] ?? name).startsWith(off));
}

function isOwnService(list: ListRecord, user: UserRecord) {
  const { streamingServices = [] } = user;
  const isOwn = streamingServices.length === 0 || streamingServices.includes(String(list.streamingService));
  return isOwn && !isSwitchedOff(list, user);
}

export const sponsoredLists = cards('sponsored', 'other', 'Picked by people who **sell what they love**');

/**
 * Returns two cards that change daily: a list of new titles on a streaming service, and a "voices" list, which features
 * Black artists and authors.
 */
export const curatedCards: Make = (world, user, category, taste) =>
  [cards('new', 'streaming', 'New on **%**', isOwnService), cards('voices', 'blmList', '**Voices** to know')].flatMap(
    (make) => make(world, user, category, taste),
  );
