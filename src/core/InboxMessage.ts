import type { Ask, Club, ClubEvent, Comment, Discussion, GroupPost, Item, List, Suggestion, User } from './types';

/** What a comment was posted on: a record such as an item or list or, for a reply, another comment. */
export interface CommentSubject {
  _id?: string;
  title?: string;
  text?: string;
  comment?: string;
  commentType?: string;
  itemInfo?: { title?: string } | null;
  club?: string | Club | null;
  commentedOnObject?: CommentSubject | null;
}

export interface InboxThings {
  user: User;
  club: Club;
  item: Item & { _id: string };
  /** An item with its review as the first comment. */
  review: Item & { _id: string; comments: Comment[] };
  post: GroupPost;
  event: ClubEvent;
  ask: Ask & { owner: User };
  list: List;
  comment: Omit<Comment, 'commentedOnObject'> & { commentedOnObject?: CommentSubject | null };
  discussion: Discussion;
  suggestion: Omit<Suggestion, 'parentAsk'> & { parentAsk?: Ask | null };
  note: { title?: string; body?: string };
}

/**
 * What `sourceObject` contains for each message action: a record, an object with one or more named records, or null.
 */
export interface InboxSubjects {
  'user.FOLLOW_USER': 'user';
  'user.FOLLOW_USER_REQUEST': 'user';
  'user.FOLLOW_USER_REQUEST_APPROVED': 'user';
  'user.UNFOLLOW': 'user';
  'user.SENT_TO_FOLLOWER': 'user';
  'user.REWARD_EARNED': null;
  'misc.NOTIFY_FB_FRIENDS': null;
  'misc.YEAR_IN_REVIEW': null;
  'misc.YEAR_IN_REVIEW_2023': null;
  'misc.KORVANTA_REPLAY': null;
  'misc.BROADCAST_MESSAGE': 'note';
  'misc.SAY_THANKS': { ask: 'ask'; suggestion: 'item' };
  'mention.ON_ASK': 'ask';
  'mention.ON_LIST': 'list';
  'mention.ON_COMMENT': 'comment';
  'mention.ON_PROFILE': 'user';
  'mention.ON_DISCUSSION': 'discussion';
  'mention.ON_POST': 'post';
  'comment.CREATE': 'comment';
  'comment.REPLY': 'comment';
  'comment.LIKE': 'comment';
  'item.LIKE_ITEM': 'item';
  'item.RECOMMEND': 'review';
  'item.REPOST_ITEM': { item: 'item' };
  'item.DIRECT_MESSAGE': 'item';
  'global.promoPushNoteFromBraze': 'item';
  'list.LIKE_LIST': 'list';
  'list.FOLLOW_LIST': 'list';
  'list.SENT_TO_FOLLOWER': 'list';
  'list.ASK_TO_SHARE': 'list';
  'list.REPOST_LIST': { list: 'list' };
  'list.NEW_COMMENT_ON_LIST': { list: 'list'; comment: 'comment' };
  'list.ITEM_ADDED_TO_LIST': { list: 'list'; item: 'item' };
  /** Created on the device from several "list.ITEM_ADDED_TO_LIST" messages. */
  'list.MULTI_ITEM_ADDED_TO_LIST': { list: 'list'; item: 'item' };
  'global.notifyUserListFromEvent': 'list';
  'ask.CREATED': 'ask';
  'ask.ENDED_FOR_CONTRIBUTOR': 'ask';
  'ask.ASK_SENT_TO_FOLLOWER': 'ask';
  'ask.SUGGESTION_ADDED': 'suggestion';
  'ask.SUGGESTION_LIKED': 'suggestion';
  'ask.COMMENT_ON_ASK': { ask: 'ask'; comment: 'comment' };
  'ask.COMMENT_ON_SUGGESTION': { ask: 'ask'; comment: 'comment' };
  'discussion.CREATED': { discussion: 'discussion'; club: 'club' };
  'discussion.LIKE_DISCUSSION': 'discussion';
  'post.CREATE_ITEM': 'post';
  'post.LIKE_POST': 'post';
  'club.CREATED_EVENT': 'event';
  'club.EVENT_STARTED': 'event';
  'club.FOLLOWER_INVITED': 'club';
  'club.JOINED_CLUB_FROM_INVITE': 'club';
  'club.CLUB_REC_UPVOTED': { item: 'item'; club: 'club' };
}
export type InboxAction = keyof InboxSubjects;

type Thing<Name> = Name extends keyof InboxThings ? InboxThings[Name] : null;
export type MessageOf<Action extends InboxAction> = InboxMessage<
  InboxSubjects[Action] extends object
    ? { [Name in keyof InboxSubjects[Action]]: Thing<InboxSubjects[Action][Name]> }
    : Thing<InboxSubjects[Action]>
>;

export interface InboxMessage<About = unknown> {
  _id: string;
  action: string;
  sourceUser?: User | null;
  targetUser?: User | null;
  sourceObject: About;
  additionalContent?: string;
  createDate?: string;
  lastUpdateDate?: string;
  unread?: boolean;
  muted?: boolean;
  /** Whether the user has thanked the sender. */
  acted?: boolean;
  meta?: { club?: Club | null; message?: string; advertiser?: string; advertiserImage?: string; link?: string };
  /** The messages that this one combines. */
  data?: InboxMessage[];
  addFollowRequestsPageLink?: boolean;
}
