import { discussionEvents } from '@/analytics/events/discussions';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import { ClubsService } from '@/api/ClubsService';
import { DiscussionService } from '@/api/DiscussionService';
import { ItemService } from '@/api/ItemService';
import { ListService } from '@/api/ListService';
import type { Discussion, Done, Item, List, User } from '@/core/types';
import { buttons } from './buttons';
import type { Post } from './createReport';
import { shareContent } from './personalMenu';
import { showMenu, showMenuError } from './showMenu';

/** Liked content of any kind. `LikeMenu.type` says which. */
type Liked = Item & List & Discussion & Post;

interface Unlike {
  send(id: string, done: Done): void;
  track(liked: Liked, origin?: string): void;
}

const UNLIKE: Record<string, Unlike> = {
  item: {
    send: (id, done) => ItemService.unlike(id, done),
    track: (item, origin) =>
      itemEvents.unlikedItem({ item, origin, addTipContext: origin === 'Feed' || origin === 'Profile-Feed' }),
  },
  post: {
    send: (id, done) => ClubsService.unlikePost(id, done),
    track: (post, origin) => discussionEvents.unlikedPost({ post: { ...post, ...post.itemInfo }, origin }),
  },
  list: {
    send: (id, done) => ListService.unlike(id, done),
    track: (list, origin) => listEvents.unlikedList({ list, origin }),
  },
  discussion: {
    send: (id, done) => DiscussionService.unlikeDiscussion(id, done),
    track: (discussion, origin) => discussionEvents.unlikedDiscussion({ discussion, origin }),
  },
};

interface LikeMenu {
  /** "item", "post", "list" or "discussion", in upper or lower case. */
  type: string;
  item?: object | null;
  user?: User | null;
  origin?: string;
  /** Called after the server's response. */
  callback?: () => void;
}

export function showLikeFeedOptions({ type: given, item, user, origin, callback }: LikeMenu) {
  if (!user || !item) return;
  const type = given.toLowerCase();
  const liked = item as Liked;
  const unlike = UNLIKE[type];
  showMenu(buttons.getPersonalLikeButtons(type), (title) => {
    if (title === 'Share') return shareContent(type === 'post' ? { item: liked.itemInfo } : { [type]: liked }, origin);
    unlike?.send(liked._id, (error, reply) => {
      if (!error && reply) unlike.track(liked, origin);
      showMenuError(`taking back your like`, error);
      callback?.();
    });
  });
}
