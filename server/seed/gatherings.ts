import { catalog } from '../catalog/catalog';
import { together } from '../catalog/categories';
import { assign } from '../data/assign';
import { idFor, pick } from '../data/ids';
import { titleKey, type World } from '../data/World';
import { newList } from '../records/newList';
import { STEPS } from '../today/quizzes';
import { userId } from './people';
import { readTable, several } from './readTable';
import { daysAgo, hoursAgo } from './time';

/** Picks about one in `oneIn` users, to like or follow a post. Only members can like posts in a private group. */
function fans(world: World, of: string, owner: string, oneIn: number, clubId = '') {
  const club = world.clubs.get(clubId);
  const maySee = (id: string) => !club?.isPrivate || club.members.includes(id);
  return world.users
    .where(({ _id, handle }) => handle !== owner && maySee(_id) && pick(handle + of, oneIn) === 0)
    .map(({ _id }) => _id);
}

/** The title of the list that becomes a live list and ends in two days. */
const LIVE = 'Which film for Friday?';

export function seedLists(world: World) {
  for (const row of readTable('lists')) {
    const { handle = '', category = '', title = '', description = '' } = row;
    const _id = idFor('list', handle, title);
    const items = several(row.titles, ';').map((name) => catalog.named(category, name)._id);
    const date = daysAgo(Number(row.days));
    const club = row.club && idFor('club', row.club);
    const list = newList({
      _id,
      title,
      description,
      categories: together(category),
      owner: userId(handle),
      items,
      createDate: date,
      lastUpdateDate: date,
      likes: fans(world, _id, handle, 3, club),
      followers: fans(world, `follow ${_id}`, handle, 4, club),
      views: pick(`views of ${_id}`, 8) ? pick(_id, 90) : 1200 + pick(_id, 90),
      ...(club && { club }),
    });
    if (title === LIVE) assign(list, { live: true, meta: { liveListTiming: { endDate: hoursAgo(-48) } } });
    world.lists.add(list);
    for (const id of list.followers) {
      const user = world.users.get(id)!;
      user.followedLists = [...(user.followedLists ?? []), { id: _id, date }];
    }
  }
}

/** Sets `belongsToLists` on each item. Call it after adding all items and lists. */
export function seedMemberships(world: World) {
  for (const { _id, owner, items } of world.lists.where((list) => !list.archived))
    for (const id of items) {
      const title = catalog.get(id);
      const own = title ? world.itemsByUserAndKey.get(`${owner} ${titleKey(title)}`) : [];
      for (const item of own) item.belongsToLists = [...new Set([...item.belongsToLists, _id])];
    }
}

/** Finds the title for a name such as "Books: Piranesi". */
function titleOf(name: string) {
  const [category = '', ...title] = name.split(': ');
  return catalog.named(category, title.join(': '));
}

export function seedAsks(world: World) {
  for (const row of readTable('asks')) {
    const { handle = '', category = '', text = '' } = row;
    const hours = Number(row.hours);
    const ask = world.asks.add({
      _id: idFor('ask', handle, text),
      askText: text,
      categories: together(category),
      owner: userId(handle),
      open: hours < 7 * 24,
      createDate: hoursAgo(hours),
      lastUpdateDate: hoursAgo(hours / 2),
      networkType: 'korvanta',
      networkUsers: [],
      mentions: [],
      hashtags: [],
      ...(row.club && { club: idFor('club', row.club) }),
      ...(row.kind === 'poll' && { poll: true }),
      // Makes the app show the group instead of the owner.
      ...(row.kind === 'starter' && { seedy: true }),
      ...(row.attachment && { attachment: { ...titleOf(row.attachment) } }),
    });
    for (const [at, suggestion] of several(row.suggestions, ';').entries()) {
      const [by = '', ...name] = suggestion.split(': ');
      const _id = idFor('suggestion', ask._id, suggestion);
      const likes = [userId(by), ...fans(world, _id, by, 4, ask.club)];
      const item = catalog.named(category, name.join(': '))._id;
      world.suggestions.add({
        _id,
        parentAsk: ask._id,
        item,
        suggestedBy: userId(by),
        likes,
        dislikes: [],
        createDate: hoursAgo(hours * (0.9 - at / 20)),
      });
    }
    // Users see an ask before they vote, so there can't be more votes than views.
    const votes = world.suggestionsByAsk.get(ask._id).reduce((sum, { likes }) => sum + likes.length, 0);
    ask.views = votes + pick(ask._id, 60);
  }
}

export function seedClubs(world: World) {
  for (const row of readTable('clubs')) {
    const { owner = '', name = '', category = '', description = '' } = row;
    const club = world.clubs.add({
      _id: idFor('club', name),
      name,
      description,
      category,
      owner: userId(owner),
      members: [owner, ...several(row.members)].map(userId),
      isPrivate: row.private === 'yes',
      archived: row.private === 'archived',
      createDate: daysAgo(200),
      ...(row.gradientName
        ? { gradientName: row.gradientName }
        : { backgroundImage: `/pictures/cover/${encodeURIComponent(name)}.png`, defaultGradientColor: '#3B4A6B' }),
      ...(row.streaming && { streamingService: row.streaming }),
      hashtags: several(row.hashtags),
      left: [],
      removed: [],
      invited: several(row.invited).map((handle) => ({ user: userId(handle), by: userId(owner) })),
      shareName: `${name.toLowerCase().replaceAll(' ', '-')}-${idFor('invitation', name).slice(0, 16)}`,
    });
    for (const member of club.members) world.users.get(member)?.clubs.push(club._id);
  }
  for (const row of readTable('discussions')) {
    const { handle = '', text = '' } = row;
    const club = idFor('club', row.club ?? '');
    const date = hoursAgo(Number(row.hours));
    world.discussions.add({
      _id: idFor('discussion', handle, text),
      text,
      owner: userId(handle),
      club,
      category: world.clubs.get(club)?.category ?? '',
      ...(row.attachment && { attachment: titleOf(row.attachment)._id, attachmentType: 'item' }),
      mentions: [],
      likes: fans(world, text, handle, 3, club),
      createDate: date,
      lastUpdateDate: date,
      archived: false,
    });
  }
}

export function seedQuizResults(world: World) {
  for (const row of readTable('quizzes')) {
    const results = several(row.tiers, ';').map((tier) => tier.split(': ')[0] ?? '');
    for (const user of world.users.all()) {
      if (!user.interests || user.handle === 'ann' || user.handle === 'cleo') continue;
      const _id = idFor('quiz result', row.title ?? '', user._id);
      const at = pick(_id, results.length);
      const picks = STEPS[at]! + pick(`picks ${_id}`, 3);
      const content = { quiz: idFor('quiz', row.title ?? ''), result: results[at], picks };
      world.notes.add({ _id, kind: 'quiz', from: user._id, content, createDate: daysAgo(20) });
    }
  }
}
