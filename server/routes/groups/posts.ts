import { assign } from '../../data/assign';
import type { CatalogItem, PostRecord } from '../../data/types';
import { withMember } from '../../data/withMember';
import { titleKey } from '../../data/World';
import { type Call, type Fields, me, type CallTo } from '../../http/Call';
import { family } from '../../http/family';
import { Problem } from '../../http/Problem';
import { ids, record, text } from '../../http/read';
import { clubPostView } from '../../records/clubPosts';
import { postInClub, reviewInClub } from '../../records/clubPostWrites';
import { enterClub } from '../../records/clubs';
import { keepItem } from '../../records/itemWrites';
import { notifyOfChange } from '../../records/messages';
import { contentOf } from '../../records/reviews';
import { freshTitles } from '../../today/itemCards';

const answer = (call: Call, post: PostRecord) => ({ post: clubPostView(call.visible, post) });

function found(call: Call) {
  const post = call.visible.posts.get(call.params.postId);
  if (!post) throw new Problem('This post does not exist, or it is private.');
  return post;
}

const like = (on: boolean) => (call: Call) => {
  const post = found(call);
  const { _id } = me(call);
  notifyOfChange(call.service.world, post.likes.includes(_id), on, {
    from: _id,
    to: post.owner,
    action: 'post.LIKE_POST',
    about: `post/${post._id}`,
  });
  post.likes = withMember(post.likes, _id, on);
  return answer(call, post);
};

function create(call: CallTo<'POST submitClubPost'>) {
  const { world } = call.service;
  const sent = record(call.body.postData);
  const [clubId = ''] = ids([sent.club]);
  const comment = text(sent.comment) || text(sent.text);
  if (comment) contentOf(world, { comment }); // throws if the review is invalid, before the item is shared
  const item = keepItem(world, me(call), { ...record(sent.itemInfo ?? sent.item), club: clubId } as Fields);
  if (comment) reviewInClub(world, me(call), item, clubId, { comment });
  return answer(call, postInClub(world, me(call), item, clubId));
}

/** Returns titles that members like and the user doesn't have yet. */
function recommendations(call: CallTo<'GET clubRecommendationsPath'>) {
  const members = new Set(enterClub(call.visible, call.params.clubId ?? '').members);
  const isLiked = (title: CatalogItem) =>
    call.visible.fansByKey.get(titleKey(title), ({ userId }) => members.has(userId)).length > 0;
  // The API misspells this parameter.
  const fresh = freshTitles(call.visible, me(call), call.query.cateogry);
  return { result: fresh.filter(isLiked).slice(0, 20) };
}

export const clubPosts = family({
  'POST submitClubPost': create,
  'GET clubsPostDetailPath': (call) => answer(call, found(call)),
  'DELETE clubsPostDetailPath': (call) => {
    const post = found(call);
    if (post.owner !== me(call)._id) throw new Problem('Only its author can delete this post.');
    return answer(call, assign(post, { archived: true }));
  },
  'PUT likeClubPostPath': like(true),
  'PUT unlikeClubPostPath': like(false),
  'GET clubRecommendationsPath': recommendations,
  'PUT upvoteRecommendationPath': (call) => {
    const item = keepItem(call.service.world, me(call), upvoted(call));
    return { success: Boolean(item.recommended) };
  },
});

/** Returns the fields to set in the user's record of a recommended title. A vote for it also counts as a like. */
function upvoted(call: Call) {
  const title = freshTitles(call.visible, me(call)).find(({ _id }) => _id === call.params.recommendationId);
  if (!title) throw new Problem('This recommendation does not exist.');
  return { categories: title.categories, thirdPartyId: title.thirdPartyId, recommended: true };
}
