import type { Commented, CommentRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { maySeeAsk } from './asks';
import { mayEnter } from './clubs';
import { anyItem } from './items';
import { maySeeList } from './lists';
import { mayLook } from './users';

interface Subject {
  owner: string;
  club?: string;
}

/** Whose the thing is that comments are on, and in which group. Nothing when there is none that the viewer may see. */
export function commentedOn(world: World, kind: Commented, id: string, viewer: UserRecord): Subject | undefined {
  const { lists, asks, suggestions, discussions, comments, items, posts } = world;
  const shown = (subject?: Subject, isOpen = true) => {
    const owner = world.users.get(subject?.owner ?? '');
    const enters = !subject?.club || mayEnter(world, subject.club, viewer);
    return subject && isOpen && owner && enters && mayLook(viewer, owner) ? subject : undefined;
  };
  switch (kind) {
    case 'list': {
      const list = lists.get(id);
      return list && maySeeList(world, list, viewer) ? list : undefined;
    }
    case 'ask': {
      const ask = asks.get(id);
      return ask && maySeeAsk(world, ask, viewer) ? ask : undefined;
    }
    case 'suggestion': {
      const suggestion = suggestions.get(id);
      const ask = suggestion && commentedOn(world, 'ask', suggestion.parentAsk, viewer);
      return ask && { owner: suggestion.suggestedBy, club: ask.club };
    }
    case 'discussion':
      return shown(discussions.get(id), !discussions.get(id)?.archived);
    case 'reply': {
      const comment = comments.get(id);
      return comment && seenComment(world, comment, viewer);
    }
    case 'post': {
      const post = posts.get(id);
      return shown(post, !post?.archived);
    }
    default: {
      const item = items.get(id);
      // A title as it stands in somebody's list is nobody's: whoever sees it may talk about it.
      if (!item) return anyItem(world, id) && { owner: viewer._id };
      return shown({ owner: item.userId, club: item.club });
    }
  }
}

/** The group in which a thing stands, whoever asks. */
export function groupOf(world: World, kind: string, id: string): string | undefined {
  const { lists, asks, suggestions, discussions, comments, items, posts, events } = world;
  switch (kind) {
    case 'suggestion':
      return asks.get(suggestions.get(id)?.parentAsk ?? '')?.club;
    case 'reply':
    case 'comment': {
      const comment = comments.get(id);
      return comment && (lists.get(comment.listId ?? '')?.club ?? groupOf(world, comment.commentType, comment.on));
    }
    default:
      return [lists, asks, discussions, posts, events, items].map((table) => table.get(id)?.club).find(Boolean);
  }
}

/** The same for a comment itself: who sees what it is on, sees it too. */
export function seenComment(world: World, comment: CommentRecord, viewer: UserRecord): Subject | undefined {
  const about = comment.listId
    ? commentedOn(world, 'list', comment.listId, viewer)
    : commentedOn(world, comment.commentType, comment.on, viewer);
  return about && { owner: comment.author, club: about.club };
}
