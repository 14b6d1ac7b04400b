import type { Commented, CommentRecord } from '../data/types';
import type { VisibleWorld } from './visible';

interface Subject {
  owner: string;
  club?: string;
}

/** Returns the owner and group of a comment's subject. Undefined if the viewer can't see the subject. */
export function commentedOn(world: VisibleWorld, kind: Commented, id: string): Subject | undefined {
  switch (kind) {
    case 'list':
      return world.lists.get(id);
    case 'ask':
      return world.asks.get(id);
    case 'suggestion': {
      const suggestion = world.suggestions.get(id);
      return suggestion && { owner: suggestion.suggestedBy, club: world.asks.get(suggestion.parentAsk)?.club };
    }
    case 'discussion':
      return world.discussions.get(id);
    case 'post':
      return world.posts.get(id);
    case 'reply': {
      const comment = world.comments.get(id);
      return comment && { owner: comment.author, club: clubOf(world, comment) };
    }
    default: {
      if (world.items.hides(id)) return undefined;
      const item = world.items.get(id);
      // Owners can review an item that they haven't saved or rated.
      if (item && item.userId !== world.viewer?._id && world.isPostDeleted(item)) return undefined;
      // Catalog titles have no owner. The viewer is returned instead, so that nobody is notified.
      return item ? { owner: item.userId, club: item.club } : world.titleIn(id) && { owner: world.viewer?._id ?? '' };
    }
  }
}

export const clubOf = (world: VisibleWorld, { commentType, on, listId }: CommentRecord) =>
  (listId ? world.lists.get(listId) : commentedOn(world, commentType, on))?.club;
