import { ClubsService } from '@/api/ClubsService';
import { DiscussionService } from '@/api/DiscussionService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { idOf } from '@/core/refs';
import type { Discussion, Done, GroupPost, Insight, Item, User } from '@/core/types';
import { askSharing } from '@/features/sharing/askSharing';
import { itemSharing } from '@/features/sharing/itemSharing';
import { listSharing } from '@/features/sharing/listSharing';
import { globalRootStore } from '@/features/stores/RootStore';
import { push } from '@/nav/navigationRef';
import type { RouteParams } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { discussions, groupPosts } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { reviewOf } from '../../modals/rating/reviewOf';
import { buttons } from './buttons';
import { createReport, hasContent, type Content } from './createReport';
import { shareDiscussion } from './shareDiscussion';
import { confirm, openReport, showMenu, showMenuError } from './showMenu';

interface PersonalMenu extends Content {
  category?: string;
  /** The owner or author. */
  user?: User | null;
  origin?: string;
  /** The user's review of the item. */
  insight?: Insight | object | null;
  /** Whether the item is displayed in one of the standard My Stuff lists, such as "Want to Watch". */
  fromMasterList?: boolean;
  /** Leaves out "Delete", which would delete the user's rating instead of removing the item from the live list. */
  isInLiveList?: boolean;
}

const isCurrentUser = (person?: string | User | null) => !!person && ownership.isOwner(idOf(person));

/**
 * Returns whether the item is the user's own. Stored items may not include their owner, so this also compares the ids.
 */
const isOwnItem = (item?: Item | null) =>
  !!item &&
  (isCurrentUser(item.sourceUser) ||
    (!!item._id && itemRecords.getItem(item)?._id === item._id && itemRecords.hasItem(item)));

function optionsFor({ user, list, item, post, discussion, insight, fromMasterList, isInLiveList }: PersonalMenu) {
  const hasReview = !!item && !!reviewOf(item);
  if (fromMasterList)
    return hasReview ? buttons.getPersonalMasterListButtonsWithReview() : buttons.getPersonalMasterListButtons();
  if (discussion) return isCurrentUser(user) ? ['Share', 'Delete', 'Cancel'] : buttons.getFeedbackButtons();
  if (list && isCurrentUser(list.owner))
    return hasReview ? buttons.getPersonalListButtonsWithReview() : buttons.getPersonalListButtons();
  // Deleting the post keeps the review, which is also displayed with the item.
  if (isCurrentUser(post?.sourceUser) && insight)
    return ['Edit review', 'Delete review', 'Delete post', 'Share', 'Cancel'];
  if (isCurrentUser(post?.sourceUser) || isOwnItem(item))
    return insight || (isInLiveList && hasReview) ? buttons.getPersonalReviewButtons() : buttons.getPersonalButtons();
  return buttons.getFeedbackButtons();
}

function deleteDiscussion({ _id }: Discussion) {
  const send = (done: Done<Discussion>) => DiscussionService.archive(_id, done);
  discussions.change<Discussion>({ _id }, { show: { archived: true }, send, callerShowsError: true }, (error) => {
    if (error) return showMenuError('deleting this discussion', error);
    void CacheManager.clearPostCache();
    EventEmitterManager.emit(null, Constants.DISCUSSION_EVENTS.ARCHIVED, _id);
  });
}

export function deletePost(postId: string) {
  const send = (done: Done<GroupPost>) => ClubsService.deletePost(postId, done);
  groupPosts.change<GroupPost>({ _id: postId }, { show: { archived: true }, send, callerShowsError: true }, (error) => {
    if (error) return showMenuError('deleting this post', error);
    void CacheManager.clearPostCache();
    EventEmitterManager.emit(null, 'Groups.postDeleted', postId);
  });
}

const review = (item: Item, origin?: string, post?: RouteParams['StarRatingModal']['post']) =>
  push('StarRatingModal', {
    item: itemRecords.getItem(item) ?? item,
    post,
    origin,
    focusReview: true,
    onItemActedOn() {},
  });

const ask = (title: string, onYes: () => void) =>
  confirm({ title, message: 'Are you sure?', yes: 'Yes', no: 'No', startsWithNo: true, onYes });

export function shareContent({ discussion, item, ask: question, list }: Content, origin?: string) {
  if (discussion) {
    shareDiscussion({ discussion, itemName: discussion.attachment?.title });
  } else if (item) itemSharing.showItemSharePreviewTray({ item, origin });
  else if (question) void askSharing.shareAskRichActionSheet({ ask: question, origin });
  else if (list) void listSharing.shareListRichActionSheet({ list, origin });
}

/** Returns the action for each option. Options without an action aren't displayed. */
function actionsFor(menu: PersonalMenu): Record<string, (() => void) | false | undefined> {
  const { category, user, origin, discussion, fromMasterList, list, post } = menu;
  const item = menu.item ?? post?.itemInfo;
  const postId = post?._id;
  const removePost = () => ask('Delete Post', () => deletePost(postId!));
  const { itemStore, listStore } = globalRootStore;
  const report = createReport(category, user, list, menu.item, menu.ask, discussion, post);
  return {
    'Report content': () => openReport(report),
    Share: hasContent({ ...menu, item, post: null }) && (() => shareContent({ ...menu, item }, origin)),
    'Add review': !!item && (() => review(item, origin, post?._id ? { _id: post._id, club: post.club } : undefined)),
    'Edit review': !!item && (() => review(item, origin)),
    Delete: discussion
      ? () => ask('Delete Discussion', () => deleteDiscussion(discussion))
      : postId
        ? removePost
        : !!menu.item && !menu.isInLiveList && (() => ask('Delete Item', () => itemStore.clearItem(menu.item!))),
    'Delete post': !!postId && removePost,
    'Delete review': !!item && (() => ask('Delete Review', () => itemStore.clearItemInsight(item))),
    'Remove from list':
      !!item &&
      (() => (fromMasterList || !list ? itemStore.removeFromMyStuff(item) : listStore.removeItemFromList(item, list))),
  };
}

/** Shows the menu for the user's own content. For other people's content, offers only to report or share it. */
export function showPersonalFeedbackOptions(menu: PersonalMenu) {
  if (!menu.category || !menu.user || !hasContent(menu)) return;
  const actions = actionsFor(menu);
  const options = optionsFor(menu).filter((title) => title === 'Cancel' || actions[title]);
  showMenu(options, (title) => {
    const act = actions[title];
    if (act) act();
  });
}
