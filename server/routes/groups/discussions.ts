import { identity } from '@/core/items/identity';
import { catalog } from '../../catalog/catalog';
import { newId } from '../../data/ids';
import type { DiscussionRecord } from '../../data/types';
import { withMember } from '../../data/withMember';
import { type Call, me } from '../../http/Call';
import { family } from '../../http/family';
import { Problem } from '../../http/Problem';
import { ids, needed, record, text } from '../../http/read';
import { enterClub } from '../../records/clubs';
import { discussionView } from '../../records/discussions';
import { anyItem } from '../../records/items';
import { newestFirst } from '../../records/lists';
import { mentionedIn } from '../../records/mentioned';
import { notifyAll, notifyMembers, notifyOfChange, type News } from '../../records/messages';
import { wantsOnPage } from '../../records/preferences';

function found(call: Call) {
  const discussion = call.visible.discussions.get(call.params.discussionId);
  if (!discussion) throw new Problem('This discussion does not exist, or it is private.');
  return discussion;
}

const view = (call: Call, one: DiscussionRecord) => discussionView(call.visible, one);

const like = (on: boolean) => (call: Call) => {
  const one = found(call);
  const { _id } = me(call);
  notifyOfChange(call.service.world, one.likes.includes(_id), on, {
    from: _id,
    to: one.owner,
    action: 'discussion.LIKE_DISCUSSION',
    about: `discussion/${one._id}`,
  });
  one.likes = withMember(one.likes, _id, on);
  return { item: view(call, one) };
};

export const discussions = family({
  'POST createDiscussionPath': (call) => {
    const { world } = call.service;
    const sent = record(call.body.discussion);
    const [club] = ids([sent.club]);
    const group = club ? enterClub(call.visible, club) : undefined;
    const [attachment] = ids([sent.attachment]);
    const words = needed(sent.text, 'The text', 500);
    const now = new Date().toISOString();
    const made = world.discussions.add({
      _id: newId(),
      text: words,
      owner: me(call)._id,
      ...(group && { club: group._id }),
      category: group?.category ?? text(sent.category).slice(0, 100),
      ...(attachment &&
        anyItem(call.visible, attachment) && { attachment, attachmentType: text(sent.attachmentType) || 'item' }),
      mentions: mentionedIn(world, words),
      likes: [],
      createDate: now,
      lastUpdateDate: now,
      archived: false,
    });
    const about = `discussion/${made._id}` as const;
    if (group) {
      const news: News = {
        from: made.owner,
        action: 'discussion.CREATED',
        about: { discussion: about, club: `club/${group._id}` },
      };
      notifyMembers(world, group._id, news, made.mentions);
    }
    notifyAll(world, made.mentions, { from: made.owner, action: 'mention.ON_DISCUSSION', about });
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
    const title = catalog.find(call.params.category ?? '', call.params.thirdPartyId ?? '')?.item;
    const isAbout = ({ attachment }: DiscussionRecord) =>
      !!attachment && identity.isSameItem(call.visible.titleIn(attachment), title);
    const found = call.visible.discussions.where(
      (one) => isAbout(one) && wantsOnPage(call.visible, me(call), { ...one, categories: [one.category] }),
    );
    const data = newestFirst(found).map((one) => view(call, one));
    return { discussions: { title: 'Discussions', data } };
  },
});
