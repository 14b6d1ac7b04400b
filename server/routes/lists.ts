import { belongs } from '../catalog/categories';
import { assign } from '../data/assign';
import { idFor, newId } from '../data/ids';
import type { ListRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { ids, list, record, text } from '../http/read';
import { countView } from '../records/countView';
import { keepTitle } from '../records/itemWrites';
import { findList, fullList, listView, ownList } from '../records/lists';
import { changeList, makeList } from '../records/listWrites';
import { notify, notifyOfChange, notifyOfMentions } from '../records/messages';
import { page } from '../records/pages';
import { card } from '../records/users';

type ListCall = Call<{ listId: string }>;

/** Maximum number of titles in a shared link. Users can share everything that they have ever watched. */
const MAX_SHARED = 10_000;

const found = (call: ListCall) => findList(call.visible, call.params.listId);
const owned = (call: ListCall) => ownList(call.visible, call.params.listId, me(call));
const answer = (call: Call<object>, one: ListRecord) => ({ list: listView(call.visible, one) });

const send = (call: ListCall, { _id }: ListRecord, to: string) =>
  notify(call.service.world, { from: me(call)._id, to, action: 'list.SENT_TO_FOLLOWER', about: `list/${_id}` });

const notifyMentioned = ({ service: { world } }: Call, one: ListRecord, before: string[] = []) =>
  notifyOfMentions(world, one.mentions, before, {
    from: one.owner,
    action: 'mention.ON_LIST',
    about: `list/${one._id}`,
  });

/**
 * Lets users remove their like or follow from a list that they can no longer see. The response reveals nothing else
 * about it.
 */
function removeHiddenMark(call: ListCall, marks: 'likes' | 'followers') {
  const user = me(call);
  const target = call.service.world.lists.get(call.params.listId);
  if (!target?.[marks].includes(user._id) || call.visible.lists.has(target._id)) return undefined;
  target[marks] = withMember(target[marks], user._id, false);
  if (marks === 'followers') user.followedLists = user.followedLists?.filter(({ id }) => id !== target._id);
  return { list: { _id: target._id, ...(marks === 'likes' ? { likes: [] } : { followers: [] }) } };
}

const like = (on: boolean) => (call: ListCall) => {
  const gone = !on && removeHiddenMark(call, 'likes');
  if (gone) return gone;
  const target = found(call);
  const { _id } = me(call);
  notifyOfChange(call.service.world, target.likes.includes(_id), on, {
    from: _id,
    to: target.owner,
    action: 'list.LIKE_LIST',
    about: `list/${target._id}`,
  });
  target.likes = withMember(target.likes, _id, on);
  return answer(call, target);
};

const follow = (on: boolean) => (call: ListCall) => {
  const gone = !on && removeHiddenMark(call, 'followers');
  if (gone) return gone;
  const target = found(call);
  const user = me(call);
  const known = target.followers.includes(user._id);
  if (on && target.owner === user._id) throw new Problem('This list is your own.');
  notifyOfChange(call.service.world, known, on, {
    from: user._id,
    to: target.owner,
    action: 'list.FOLLOW_LIST',
    about: `list/${target._id}`,
  });
  if (on !== known) {
    target.followers = withMember(target.followers, user._id, on);
    const others = (user.followedLists ?? []).filter(({ id }) => id !== target._id);
    user.followedLists = on ? [...others, { id: target._id, date: new Date().toISOString() }] : others;
  }
  return { list: { ...listView(call.visible, target), updatedAt: new Date().toISOString() } };
};

/**
 * Returns the user's own and saved lists with the date to sort by: when the list last changed, or when the user saved
 * it.
 */
function shelf(call: Call) {
  const user = me(call);
  const saved = new Map((user.followedLists ?? []).map(({ id, date }) => [id, date]));
  const { listsByOwner, listsByFollower } = call.visible;
  const lists = new Set([...listsByOwner.get(user._id), ...listsByFollower.get(user._id)]);
  return [...lists].map((one) => ({
    list: one,
    date: one.owner === user._id ? one.lastUpdateDate : (saved.get(one._id) ?? one.createDate),
  }));
}

const views = (call: Call) => {
  const id = call.params.listId ?? call.params.askId ?? '';
  const { lists, asks } = call.visible;
  const post = lists.get(id) ?? asks.get(id);
  return { views: post ? Number(post.views ?? 0) : 0 };
};

export const lists = family({
  'GET listByIdPath': (call) => {
    const target = found(call);
    countView(target, me(call));
    return { list: fullList(call.visible, target) };
  },
  'GET listViewsPath': views,
  'POST listsPath': (call) => {
    const made = makeList(call.service.world, me(call), record(call.body.list), list(call.body.items));
    notifyMentioned(call, made);
    return { list: listView(call.visible, made, true) };
  },
  'PUT listByIdPath': (call) => {
    const target = owned(call);
    const { mentions, isPrivate } = target;
    changeList(call.service.world, target, record(call.body.list));
    // While the list was private, the mentioned users weren't notified.
    notifyMentioned(call, target, isPrivate && !target.isPrivate ? [] : mentions);
    return answer(call, target);
  },
  'PUT listLikePath': like(true),
  'PUT listUnlikePath': like(false),
  'PUT listFollowList': follow(true),
  'PUT listUnfollowList': follow(false),
  'PUT listIncludeUsersPath': (call) => {
    const target = owned(call);
    const included = ids(call.body.includedUsers);
    const excludedUsers = target.excludedUsers.filter((id) => !included.includes(id));
    return answer(
      call,
      assign(target, {
        excludedUsers,
        appCollaborators: [...new Set([...target.appCollaborators, ...included])],
      }),
    );
  },
  'PUT listExcludeUsersPath': (call) => {
    const target = owned(call);
    const excluded = ids(call.body.excludedUsers);
    const appCollaborators = target.appCollaborators.filter((id) => !excluded.includes(id));
    return answer(
      call,
      assign(target, { appCollaborators, excludedUsers: [...new Set([...target.excludedUsers, ...excluded])] }),
    );
  },
  'PUT listInviteUserToCustomPath': (call) => {
    const target = owned(call);
    const invited = call.query.userId ?? '';
    if (!call.visible.users.has(invited)) throw new Problem('This person does not exist.');
    target.appCollaborators = withMember(target.appCollaborators, invited, true);
    target.excludedUsers = withMember(target.excludedUsers, invited, false);
    send(call, target, invited);
    return answer(call, target);
  },
  'POST listSendToFollowerPath': (call) => {
    const target = found(call);
    for (const to of ids(call.body.followerIds)) send(call, target, to);
    return answer(call, target);
  },

  'GET userListsPath': (call) => {
    const filed = shelf(call).filter(({ list: one }) => belongs(one.categories, call.params.category));
    const { rows, next } = page(filed, ({ date }) => date, call.query.before, call.query.limit, 15);
    const views = rows.map(({ list: one, date }) =>
      one.owner === me(call)._id
        ? // The app checks whether the user's own lists contain an item, so send all items.
          listView(call.visible, one, true)
        : { ...listView(call.visible, one), savedDate: date },
    );
    const known = new Set(call.query.known?.split(','));
    const revisions = new Map(views.map((view) => [view, idFor(JSON.stringify(view)).slice(0, 12)]));
    const changed = views.filter((view) => !known.has(revisions.get(view)!));
    return {
      lists: changed,
      before: next ?? rows.at(-1)?.date ?? null,
      unchanged: views.filter((view) => !changed.includes(view)).map(({ _id }) => _id),
      revisions: Object.fromEntries(changed.map((view) => [view._id, revisions.get(view)!])),
    };
  },
  'GET getMyListsFollowedPath': (call) => ({
    listsFollowed: shelf(call)
      .filter(({ list: one }) => one.owner !== me(call)._id)
      .map(({ list: one }) => listView(call.visible, one)),
  }),

  'POST getBundleShareKey': (call) => {
    const { world } = call.service;
    const titles = list(call.body.items, MAX_SHARED).map((sent) => ({
      categories: [text(record(sent).category)],
      thirdPartyId: record(sent).thirdPartyId,
      title: record(sent).title,
    }));
    const items = titles.map((sent) => keepTitle(world, me(call), sent)._id);
    const share = world.shares.add({ _id: newId(), title: text(call.body.title), owner: me(call)._id, items });
    return { shareKey: share._id };
  },
  'GET getSharedBundle': (call) => {
    const share = call.visible.shares.get(call.params.shareKey);
    if (!share) throw new Problem('This list does not exist.');
    const items = share.items.flatMap((id) => call.visible.titleIn(id) ?? []);
    return { list: { title: share.title, items, owner: card(call.visible, share.owner) } };
  },
});
