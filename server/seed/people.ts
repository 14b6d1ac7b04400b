import { newUser } from '../accounts/newUser';
import { hashPassword } from '../accounts/passwords';
import { idFor, pick } from '../data/ids';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { link } from '../records/following';
import { preferencesOf } from '../records/preferences';
import { readTable, several } from './readTable';
import { daysAgo, hoursAgo } from './time';

export const userId = (handle: string) => idFor('user', handle);

const COLORS = ['#F26B4E', '#4E8FF2', '#37A87B', '#8A63D2', '#D9539A', '#C98B1B'];
const PRIVATE = new Set(['oona']);
/** Users whose account is linked to Facebook. */
const CONNECTED = new Set(['hugo', 'quinn']);

const AT_HOME = { interestProfile: { Movies: [], Shows: [], Books: [] }, interests: ['Movies', 'Shows', 'Books'] };

/** Test accounts for special cases. They follow nobody. */
const SPECIAL: (Partial<UserRecord> & Pick<UserRecord, 'handle' | 'firstName'>)[] = [
  // a new account
  { handle: 'dora', firstName: 'Dora', lastName: 'Ekström' },
  {
    handle: 'emil',
    firstName: 'Emil',
    lastName: 'Fontaine',
    suspended: true,
    interestProfile: AT_HOME.interestProfile,
  },
  // private, with more than a page of followers
  { handle: 'runa', firstName: 'Runa', lastName: 'Solberg', isPrivate: true, ...AT_HOME },
  // many lists, the newest of them very short
  { handle: 'tove', firstName: 'Tove', lastName: 'Brandt', ...AT_HOME },
  // no first name, and streaming services set
  {
    handle: 'lee',
    firstName: '',
    lastName: 'Lee',
    streamingServices: ['Netflix', 'Hulu'],
    streamingDevices: ['Roku', 'MyBox', 'Den'],
    ...AT_HOME,
  },
  // linked to an Apple or Google account
  { handle: 'agnes', firstName: 'Agnes', lastName: 'Pohl', appleId: 'apple-agnes', appleToken: 'seeded', ...AT_HOME },
  { handle: 'gil', firstName: 'Gil', lastName: 'Navarro', googleId: 'google-gil', googleToken: 'seeded', ...AT_HOME },
];

/** Adds the sample users. All have the same password and the email address HANDLE@korvanta.example. */
export async function seedPeople(world: World, password: string) {
  const hash = await hashPassword(password);
  const rows = readTable('people');
  for (const [at, row] of rows.entries()) {
    const { handle = '' } = row;
    const genres = several(row.genres);
    const interests = several(row.interests);
    world.users.add(
      newUser({
        _id: userId(handle),
        handle,
        email: `${handle}@korvanta.example`,
        firstName: row.firstName ?? '',
        lastName: row.lastName ?? '',
        createDate: row.days === '0' ? hoursAgo(2) : daysAgo(Number(row.days)),
        userCreatedVia: 'email',
        interestProfile: Object.fromEntries(interests.map((category) => [category, genres])),
        interests,
        phoneNumber: `+1 (503) 555-${String(100 + at).padStart(4, '0')}`,
        profileImageURL: `/pictures/avatar/${handle}.png`,
        coverImageURL: `/pictures/cover/${handle}.png`,
        defaultCoinColor: COLORS[pick(handle, COLORS.length)],
        birthYear: 1965 + pick(`born ${handle}`, 35),
        description: row.description,
        cityState: row.city,
        isPrivate: PRIVATE.has(handle),
        verified: row.status === 'VIP',
        ...(row.status && { status: row.status }),
        ...(CONNECTED.has(handle) && { facebookId: `facebook-${handle}` }),
        streamingServices: handle === 'ann' ? ['Netflix', 'Hulu', 'Max'] : [],
      }),
    );
  }
  for (const person of SPECIAL) {
    const { handle } = person;
    const email = `${handle}@korvanta.example`;
    const createDate = person.interestProfile ? daysAgo(400) : hoursAgo(1);
    const defaultCoinColor = COLORS[pick(handle, COLORS.length)];
    world.users.add(
      newUser({ _id: userId(handle), email, createDate, userCreatedVia: 'email', defaultCoinColor, ...person }),
    );
  }
  for (const { _id } of world.users.all()) world.secrets.add({ _id, password: hash });
  muteSome(world);
  followEachOther(
    world,
    rows.map((row) => row.handle ?? ''),
  );
}

const FIRST_NAMES = ['Wanda', 'Viktor', 'Ulla', 'Tariq', 'Selma', 'Rafael', 'Petra', 'Olek', 'Noor'];
const LAST_NAMES = ['Ames', 'Baptiste', 'Cho', 'Dahl', 'Eriksen'];

/** Adds followers for Runa. They follow nobody else. */
export function seedFollowers(world: World) {
  const runa = world.users.get(userId('runa'));
  for (const lastName of LAST_NAMES) {
    for (const firstName of FIRST_NAMES) {
      const handle = `${firstName}.${lastName}`.toLowerCase();
      const about = { email: '', createDate: daysAgo(300), defaultCoinColor: COLORS[pick(handle, COLORS.length)] };
      const follower = world.users.add(newUser({ _id: userId(handle), handle, firstName, lastName, ...about }));
      if (runa) link(follower, runa);
    }
  }
}

function muteSome(world: World) {
  const hugo = world.users.get(userId('hugo'));
  if (!hugo) return;
  hugo.contentPreferences = {
    ...preferencesOf(hugo),
    mutedUsers: [userId('liam'), userId('quinn')],
    mutedCategories: ['Misc'],
    mutedUsersByCategory: [
      { category: 'Books', user: userId('iris') },
      { category: 'Podcasts', user: userId('nils') },
      { category: 'Books', user: userId('priya') },
    ],
  };
}

function followEachOther(world: World, handles: string[]) {
  for (const one of handles) {
    for (const other of handles) {
      const follows = one === 'ann' ? pick(other, 3) > 0 : pick(`${one} follows ${other}`, 5) < 2;
      if (one === other || one === 'cleo' || !follows) continue;
      world.users.get(userId(one))?.following.push(userId(other));
      world.users.get(userId(other))?.followers.push(userId(one));
    }
  }
}
