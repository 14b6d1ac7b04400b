/*
 * Serves the posts of a club: members submit items, the other post routes open, like and unlike
 * them, and what members recommend becomes a list of titles for the user. A post has no record
 * type of its own. It is an item whose club is set, so create writes it through keepItem and the
 * later routes get it back through found, which passes enterClub before it hands the item over.
 */
import type { ItemRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, type Fields, me, type Routes } from '../http/Call';
import { Problem } from '../http/Problem';
import { ids, record, text } from '../http/read';
import { clubPostView } from '../records/clubPosts';
import { enterClub, isMember } from '../records/clubs';
import { keepItem } from '../records/itemWrites';
import { notify, tellMembers } from '../records/messages';
import { addComment } from '../records/reviews';
import { freshTitles } from '../today/itemCards';

const answer = (call: Call, item: ItemRecord) => ({ post: clubPostView(call.service.world, item) });

function found(call: Call) {
  const { world } = call.service;
  const item = world.items.get(call.params.postId ?? '');
  // An item that belongs to no club gets the same answer as an unknown id, so personal items
  // cannot be opened or liked through these routes.
  if (!item?.club) throw new Problem('This post does not exist.');
  enterClub(world, item.club, me(call));
  return item;
}

const like = (on: boolean) => (call: Call) => {
  const item = found(call);
  const { _id } = me(call);
  // This compares with the likes as they were, so it must run before the assignment below. Liking
  // a post twice notifies its author once, and unliking notifies nobody.
  if (on && !item.likes.includes(_id))
    notify(call.service.world, { from: _id, to: item.userId, action: 'post.LIKE_POST', about: `post/${item._id}` });
  item.likes = withMember(item.likes, _id, on);
  return answer(call, item);
};

function create(call: Call) {
  const { world } = call.service;
  const sent = record(call.body.postData);
  const [clubId = ''] = ids([sent.club]);
  const club = enterClub(world, clubId, me(call));
  if (!isMember(club, me(call)._id)) throw new Problem('Only members can post here.');
  // The club stands last in the spread, so a club named among the item's own fields cannot replace
  // the one whose membership was just checked.
  const item = keepItem(world, me(call), { ...record(sent.itemInfo ?? sent.item), club: club._id } as Fields);
  const comment = text(sent.comment) || text(sent.text);
  if (comment) addComment(world, me(call), 'item', item._id, { comment, isInsight: true });
  tellMembers(world, club._id, { from: me(call)._id, action: 'post.CREATE_ITEM', about: `post/${item._id}` });
  return answer(call, item);
}

/** Titles that the group's members like and the user does not know yet. */
function recommendations(call: Call) {
  const { world } = call.service;
  const { members } = enterClub(world, call.params.clubId ?? '', me(call));
  const liked = world.items.where((item) => Boolean(item.recommended) && members.includes(item.userId));
  // Different users hold different items for one title, so titles are matched by first category
  // and third-party id, as in "Movies/1", and not by item id.
  const keys = new Set(liked.map((item) => `${item.categories[0]}/${item.thirdPartyId}`));
  // The app spells the name of the category's parameter this way.
  const fresh = freshTitles(world, me(call), call.query.cateogry ?? call.query.category);
  return { result: fresh.filter((item) => keys.has(`${item.categories[0]}/${item.thirdPartyId}`)).slice(0, 20) };
}

/** Reviews that members share with their group. */
export const clubPosts: Routes = {
  'POST submitClubPost': create,
  'GET clubsPostDetailPath': (call) => answer(call, found(call)),
  'PUT likeClubPostPath': like(true),
  'PUT unlikeClubPostPath': like(false),
  'GET /api/clubrecs/recommendations/:clubId': recommendations,
  'PUT /api/clubrecs/upvote/:recommendationId': (call) => {
    const item = keepItem(call.service.world, me(call), upvoted(call));
    return { success: Boolean(item.recommended) };
  },
};

/** An upvote says that the user likes the title as well. */
function upvoted(call: Call) {
  // The id must be among the caller's own fresh titles. Only the fields that identify the title go
  // on to keepItem, together with the recommendation.
  const title = freshTitles(call.service.world, me(call)).find(({ _id }) => _id === call.params.recommendationId);
  if (!title) throw new Problem('This recommendation does not exist.');
  return { categories: title.categories, thirdPartyId: title.thirdPartyId, recommended: true };
}
