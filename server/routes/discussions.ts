import { identity } from '@/core/items/identity';
import { catalogue } from '../catalogue/catalogue';
import { newId } from '../data/ids';
import type { DiscussionRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, me, type Routes } from '../http/Call';
import { Problem } from '../http/Problem';
import { ids, needed, record, text } from '../http/read';
import { enterClub, mayEnter } from '../records/clubs';
import { discussionView } from '../records/discussions';
import { anyItem } from '../records/items';
import { notify, tellMembers, tellMentioned } from '../records/messages';

function found(call: Call) {
  const { world } = call.service;
  const discussion = world.discussions.get(call.params.discussionId ?? '');
  if (!discussion || discussion.archived) throw new Problem('This discussion does not exist.');
  if (discussion.club) enterClub(world, discussion.club, me(call));
  return discussion;
}

const view = (call: Call, one: DiscussionRecord) => discussionView(call.service.world, one);

const like = (on: boolean) => (call: Call) => {
  const one = found(call);
  const { _id } = me(call);
  if (on && !one.likes.includes(_id))
    notify(call.service.world, {
      from: _id,
      to: one.owner,
      action: 'discussion.LIKE_DISCUSSION',
      about: `discussion/${one._id}`,
    });
  one.likes = withMember(one.likes, _id, on);
  return { item: view(call, one) };
};

/** Posts in free words. */
export const discussions: Routes = {
  'POST createDiscussionPath': (call) => {
    const { world } = call.service;
    const sent = record(call.body.discussion);
    const [club] = ids([sent.club]);
    const group = club ? enterClub(world, club, me(call)) : undefined;
    const [attachment] = ids([sent.attachment]);
    const now = new Date().toISOString();
    const made = world.discussions.add({
      _id: newId(),
      text: needed(sent.text, 'The text', 500),
      owner: me(call)._id,
      ...(group && { club: group._id }),
      category: group?.category ?? text(sent.category).slice(0, 100),
      ...(attachment &&
        anyItem(world, attachment) && { attachment, attachmentType: text(sent.attachmentType) || 'item' }),
      mentions: ids(sent.mentions),
      likes: [],
      createDate: now,
      lastUpdateDate: now,
      archived: false,
    });
    const about = `discussion/${made._id}`;
    if (group) {
      const news = {
        from: made.owner,
        action: 'discussion.CREATED',
        about: { discussion: about, club: `club/${group._id}` },
      };
      tellMembers(world, group._id, news);
    }
    tellMentioned(
      world,
      made.mentions,
      { from: made.owner, action: 'mention.ON_DISCUSSION', about },
      (user) => !group || mayEnter(world, group._id, user),
    );
    return { discussion: view(call, made) };
  },
  'GET getDiscussionPath': (call) => ({ discussion: view(call, found(call)) }),
  'DELETE archiveDiscussionPath': (call) => {
    const one = found(call);
    if (one.owner !== me(call)._id) throw new Problem('Only its author can delete this discussion.');
    one.archived = true;
    return { discussion: view(call, one) };
  },
  'PUT likeDiscussionPath': like(true),
  'PUT unlikeDiscussionPath': like(false),
  'GET discussionsForItemPath': (call) => {
    const { world } = call.service;
    const title = catalogue.find(call.params.category ?? '', call.params.thirdPartyId ?? '')?.item;
    const about = (one: DiscussionRecord) =>
      !!one.attachment && identity.isSameItem(anyItem(world, one.attachment), title);
    const open = (one: DiscussionRecord) =>
      !one.archived && (!one.club || !world.clubs.get(one.club)?.isPrivate || me(call).clubs.includes(one.club));
    return {
      discussions: {
        title: 'Discussions',
        data: world.discussions.where((one) => about(one) && open(one)).map((one) => view(call, one)),
      },
    };
  },
};
