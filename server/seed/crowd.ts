import { newUser } from '../accounts/newUser';
import { catalog } from '../catalog/catalog';
import { together } from '../catalog/categories';
import { assign } from '../data/assign';
import { idFor, pick } from '../data/ids';
import type { World } from '../data/World';
import { link } from '../records/following';
import { newList } from '../records/newList';
import { copy } from './enlarge';
import { addReview, seedItem, STATES } from './taste';
import { daysAgo, hoursAgo } from './time';

const PEOPLE = 1000;
/** The number of items, reviews and lists per user, and of people whom each user follows. */
const [ITEMS, REVIEWS, LISTS, FOLLOWED] = [100, 8, 5, 30];
/** The number of items in a normal list, and in the one very long list. */
const [LIST_ITEMS, MAX_LIST_ITEMS] = [15, 2000];
const [ASKS, POSTS, DISCUSSIONS] = [150, 600, 150];
const KINDS = ['Movies', 'Shows', 'Books', 'Podcasts'];

/** Returns the id of a user in the crowd. For example, `idInCrowd(1)` returns the id of `guest1`. */
export const idInCrowd = (number: number) => idFor('user', `guest${number}`);
const someone = (of: string) => idInCrowd(1 + pick(of, PEOPLE));

function seedPeople(world: World) {
  const names = world.users.all().filter(({ firstName }) => firstName);
  for (let number = 1; number <= PEOPLE; number += 1) {
    const [one, other] = [names[number % names.length]!, names[pick(`${number}`, names.length)]!];
    const interests = KINDS.filter((kind) => pick(`${kind} ${number}`, 3) > 0);
    world.users.add(
      newUser({
        _id: idInCrowd(number),
        handle: `guest${number}`,
        email: `guest${number}@korvanta.example`,
        firstName: one.firstName,
        lastName: other.lastName,
        createDate: daysAgo(30 + (number % 700)),
        interests,
        interestProfile: Object.fromEntries(interests.map((kind) => [kind, ['Drama', 'Comedy']])),
      }),
    );
  }
  for (let number = 1; number <= PEOPLE; number += 1)
    for (let at = 0; at < FOLLOWED; at += 1) {
      const other = someone(`${number} follows ${at}`);
      if (other !== idInCrowd(number)) link(world.users.get(idInCrowd(number))!, world.users.get(other)!);
    }
}

/**
 * Adds items, reviews and lists. Half of the items are titles from the catalog, so that several users have the same
 * ones.
 */
function seedThings(world: World) {
  const titles = catalog.in();
  for (let number = 1; number <= PEOPLE; number += 1) {
    const own = Array.from({ length: ITEMS }, (_, at) => {
      const known = titles[(number * 7 + at) % titles.length]!;
      const title = at % 2 ? known : copy(known, 1_000_000 + number * ITEMS + at);
      const days = at * 3 + pick(`${number}/${at}`, 72) / 24;
      const item = seedItem(world, `guest${number}`, title, days, STATES[at % STATES.length]!);
      const { description, image, subcategories, tags } = title;
      if (title !== known) assign(item, { title: title.title, description, image, subcategories, tags });
      if (at < REVIEWS) addReview(world, item, `I would see it again with whoever has time (${number}).`);
      return item;
    });
    for (let at = 0; at < LISTS; at += 1) {
      const items = own.filter((_, place) => place % LISTS === at).slice(0, LIST_ITEMS);
      seedList(
        world,
        number,
        `Evenings ${at + 1} of ${number}`,
        items.map(({ _id }) => _id),
      );
    }
  }
  const everything = [...world.items.keys()].slice(0, MAX_LIST_ITEMS);
  seedList(world, 1, 'Everything that I have heard of', everything, 0);
}

function seedList(world: World, number: number, title: string, items: string[], hours = 1 + pick(title, 5000)) {
  const _id = idFor('list', title);
  const date = hoursAgo(hours);
  const dates = { createDate: date, lastUpdateDate: date };
  const fans = [...new Set(Array.from({ length: pick(title, 4) }, (_, at) => someone(`${title} ${at}`)))];
  const categories = together(KINDS[pick(_id, KINDS.length)]);
  world.lists.add(
    newList({ _id, owner: idInCrowd(number), title, categories, items, likes: fans, followers: fans, ...dates }),
  );
}

function seedTalk(world: World) {
  const titles = catalog.in();
  const shared = { mentions: [], hashtags: [], networkUsers: [], networkType: 'korvanta', open: true };
  for (let at = 0; at < ASKS; at += 1) {
    const [_id, date] = [idFor('ask', `crowd ${at}`), hoursAgo(at * 2)];
    const categories = together(KINDS[at % KINDS.length]);
    const dates = { createDate: date, lastUpdateDate: date };
    const askText = `What do we see on evening ${at + 1}?`;
    world.asks.add({ _id, askText, categories, owner: someone(_id), ...shared, ...dates });
    for (let answer = 0; answer < 3; answer += 1) {
      const by = someone(`${_id} ${answer}`);
      const item = titles[(at * 3 + answer) % titles.length]!._id;
      const suggestion = { _id: idFor(_id, answer), parentAsk: _id, item, suggestedBy: by };
      world.suggestions.add({ ...suggestion, likes: [by], dislikes: [], createDate: date });
    }
  }
  const clubs = world.clubs.where(({ isPrivate, archived }) => !isPrivate && !archived);
  for (const user of world.users.all().slice(-PEOPLE)) {
    const club = clubs[pick(`club of ${user._id}`, clubs.length)]!;
    club.members.push(user._id);
    user.clubs.push(club._id);
  }
  const reviewed = world.items.where((item) => !!item.latestInsight && item.userId !== idFor('user', 'ann'));
  for (let at = 0; at < POSTS; at += 1) {
    const { _id: item, userId: owner, latestInsight, createDate, lastUpdateDate } = reviewed.at(-1 - at * 13)!;
    const club = world.users.get(owner)!.clubs[0]!;
    const post = { item, owner, club, review: latestInsight!.commentId, likes: [], archived: false };
    world.posts.add({ _id: idFor('post', item, club), ...post, createDate, lastUpdateDate });
  }
  for (let at = 0; at < DISCUSSIONS; at += 1) {
    const [_id, date, club] = [idFor('discussion', at), hoursAgo(at * 3), clubs[at % clubs.length]!];
    const text = `Who comes along on evening ${at + 1}?`;
    const about = {
      owner: club.members[at % club.members.length]!,
      club: club._id,
      category: club.category,
      archived: false,
    };
    world.discussions.add({ _id, text, ...about, mentions: [], likes: [], createDate: date, lastUpdateDate: date });
  }
}

function seedNews(world: World) {
  const tell = (sourceUser: string, targetUser: string, action: string, about: string) => {
    const _id = idFor('news', action, sourceUser, targetUser, about);
    const date = hoursAgo(pick(_id, 3000));
    world.messages.add({
      _id,
      sourceUser,
      targetUser,
      action,
      about,
      createDate: date,
      lastUpdateDate: date,
      unread: false,
    });
  };
  for (const user of world.users.all().slice(-PEOPLE))
    for (const id of user.followers) tell(id, user._id, 'user.FOLLOW_USER', `user/${id}`);
  for (const { _id, owner, likes } of world.lists.all().slice(-PEOPLE * LISTS))
    for (const id of likes) tell(id, owner, 'list.LIKE_LIST', `list/${_id}`);
}

/** Creates a large number of users with items, lists and posts, for benchmarks. */
export function seedCrowd(world: World) {
  seedPeople(world);
  seedThings(world);
  seedTalk(world);
  seedNews(world);
}
